using ZyQBase;

namespace ZyQ;

/// <summary>The main player's hero turns through the facings between the old and the new one.</summary>
public partial class Player
{
    public static readonly DIRECTION[] SixteenDirs =
    [
        DIRECTION.Bottom, DIRECTION.BottomBLeft, DIRECTION.BottomLeft, DIRECTION.BottomTLeft,
        DIRECTION.Left, DIRECTION.TopBLeft, DIRECTION.TopLeft, DIRECTION.TopTLeft,
        DIRECTION.Top, DIRECTION.TopTRight, DIRECTION.TopRight, DIRECTION.TopBRight,
        DIRECTION.Right, DIRECTION.BottomTRight, DIRECTION.BottomRight, DIRECTION.BottomBRight,
    ];

    public static readonly DIRECTION[] EightDirs =
    [
        DIRECTION.Bottom, DIRECTION.BottomLeft, DIRECTION.Left, DIRECTION.TopLeft,
        DIRECTION.Top, DIRECTION.TopRight, DIRECTION.Right, DIRECTION.BottomRight,
    ];

    /// <summary>Duration of the running turn, 0 for none, and how long it has run.</summary>
    protected float rotateAmountTime, curRotateTime;
    protected string[,] rotateAnimationNames, rotateAnimationNames_m;

    public override void UpdateRender() { /*shape*/ }

    public override void OnStop() { /*shape*/ }

    /// <summary>Sets the direction and begins the turn to it.</summary>
    public void BeginWalk(FixVector2 dir) { /*shape*/ }

    public void PlayWalkAnim(bool forcePlay) { /*shape*/ }
}
