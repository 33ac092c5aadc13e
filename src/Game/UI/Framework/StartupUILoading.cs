namespace ZyQ;

/// <summary>The bar of the first screen. It only shows that something is going on.</summary>
public class StartupUILoading : Component
{
    [Authored] public Image loadProgress;

    /// <summary>The lowest and the highest fill per second.</summary>
    [Authored] public Vec2 speed;

    protected override void OnUpdate() => loadProgress.Fill += Clock.FrameTime * EngineRandom.Range(speed.X, speed.Y);
}
