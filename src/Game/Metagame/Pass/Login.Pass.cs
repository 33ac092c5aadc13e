namespace ZyQ;

public static partial class Login
{
    public static SForceInfo forceinfo = new();
}
