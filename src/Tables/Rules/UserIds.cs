namespace ZyQ;

public static class UserIds
{
    /// <summary>The lowest id of a person. Those below are bots.</summary>
    public const int FirstHuman = 100001;
}
