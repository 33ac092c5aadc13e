namespace ZyQ;

/// <summary>Small helpers that battle, account and screens share.</summary>
public static partial class Common
{
    /// <summary>The lowest user id of a person; those below are bots.</summary>
    public static readonly int PlayerUserIDBase = UserIds.FirstHuman;

    /// <summary>Out of sight: hidden widgets and parked effects stay active there.</summary>
    public static readonly FixVector2 InvisiblePos = new(-10000, -10000);

    public static bool IsHuman(int userId) => userId >= PlayerUserIDBase;
    public static bool IsRobot(int userId) => !IsHuman(userId);

    /// <summary>4:09.</summary>
    public static string ClockText(int seconds) => $"{seconds / 60}:{seconds % 60:D2}";

    public static FixVector2 Position2Vector(Position position) => new(position.x, position.y);

    public static void ShowUI(Transform tmUI, bool isShow) => tmUI.LocalPosition = isShow ? Vec3.Zero : InvisiblePos.ToVector3;
    public static void ShowUI(UiRect tmUI, bool isShow) => tmUI.Anchored = isShow ? Vec2.Zero : InvisiblePos.ToVector2;
}
