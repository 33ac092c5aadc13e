namespace ZyQ;

/// <summary>Where the server thinks that the player is, from the widest name to the closest.</summary>
public static class IPCountry
{
    public static string Country1;
    public static string Country2;
    public static string Country3;
}
