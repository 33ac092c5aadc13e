namespace ZyQ;

/// <summary>What the battle's stick does: it walks the hero, or pans the camera while he is dead.</summary>
public partial class UIManager
{
    private const float SameDirection = 0.00001f;

    /// <summary>The direction sent last.</summary>
    public Vec2 olddir;

    protected bool walking;
    protected bool cameraMoving;

    private static Player Steered =>
        GameManager.Ins.Alive() is { isRoundProcessing: true, dragMove: true } root ? root.mainPlayer.Alive() : null;

    public void ActorWalk(Vec2 direction, Vec2 delta)
    {
        if (Steered is not { } player)
            return;
        bool steers = direction.Length >= SameDirection;
        cameraMoving = player.IsDead && (UIBattle.Ins.Alive()?.IsResurrectInfoShow() ?? false);
        if (!steers)
            return;
        if (cameraMoving)
        {
            PanCamera(GameManager.Ins, delta);
            return;
        }
        // The stick's directions are those of the screen, the hero's those of the map.
        float side = GameLogicProcess.isMirror ? -1 : 1;
        var way = player.WayPast(new FixVector2(direction.X * side, direction.Y));
        player.FaceOrderedWay(way);
        GameLogicProcess.AutoMoveStart(new Vec2((float)way.x * side, (float)way.y));
        olddir = direction;
        walking = true;
    }

    public void ActorIdle()
    {
        cameraMoving = false;
        if (!walking || Steered is not { IsDead: false })
            return;
        GameLogicProcess.AutoMoveStop();
        walking = false;
        olddir = Vec2.Zero;
    }

    /// <summary>
    /// Orders given while a line was down are lost: without a word more, a hero whose stick was let go would walk on for ever. A stick that
    /// is held gives his way anew.
    /// </summary>
    public void EndOldWalk()
    {
        if (Steered is { hasAIComp: false } player && player.pendingMoveDir != FixVector2.zero)
            GameLogicProcess.AutoMoveStop();
    }

    private static void PanCamera(GameManager root, Vec2 delta)
    {
        if (!root.isMoveCameraAfterDead || root.ghost.Alive() is not { } anchor)
            return;
        var place = anchor.Transform.Position;
        var range = root.moveCameraAfterDeadRange;
        float x = place.X + (GameLogicProcess.isMirror ? -delta.X : delta.X) * root.isMoveCameraAfterDeadSpeed;
        float y = place.Y + delta.Y * root.isMoveCameraAfterDeadSpeed;
        anchor.Transform.Position = new Vec3(
            MathF.Min(MathF.Max(x, range.minX), range.maxX),
            MathF.Min(MathF.Max(y, range.minY), range.maxY),
            0);
    }
}
