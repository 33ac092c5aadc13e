using ZyQBase;

namespace ZyQ;

/// <summary>What the battle's stick does: it walks the hero, or pans the camera while he is dead.</summary>
public partial class UIManager
{
    /// <summary>The direction sent last.</summary>
    public Vec2 olddir;

    protected bool walking;
    protected bool cameraMoving;

    public void ActorWalk(Vec2 direction, Vec2 delta) { /*shape*/ }

    public void ActorIdle() { /*shape*/ }
}
