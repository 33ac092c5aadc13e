namespace ZyQ;

public static partial class Login
{
    /// <summary>Praise given in the current battle, by user.</summary>
    public static Dictionary<int, int> userIdAndPraiseCount = new();
}
