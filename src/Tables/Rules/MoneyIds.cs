namespace ZyQ;

/// <summary>Money among the goods: under which ids prices and prizes name it.</summary>
public static class MoneyIds
{
    public const int Gold = 21000000;
    public const int Diamond = 22000000;
    public const int Ruby = 23000000;
    public const int Original = 26000000;
}
