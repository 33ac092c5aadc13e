using ZyQBase;

namespace ZyQ;

/// <summary>Empties the waving grass when map effects are off.</summary>
public class EnableGrassAnim : Component
{
    protected override void OnActivated()
    {
        if (GameManager.Ins.Alive() is { showMapEffect: false })
            Get<MeshRenderer>().Alive()?.Materials.Clear();
    }
}

/// <summary>Switches its object off when map effects are off.</summary>
public class EnableMapEffects : Component
{
    protected override void OnActivated() => SetActive(GameManager.Ins.Alive()?.showMapEffect ?? true);
}

/// <summary>Draws what stands lower on the map in front.</summary>
public class Obstacle : Component
{
    protected override void OnActivated()
    {
        var at = Transform.Position;
        Transform.Position = new Vec3(at.X, at.Y, at.Y * GameLogicProcess.zOffset);
    }
}
