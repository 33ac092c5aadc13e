namespace ZyQ;

/// <summary>Takes the waving grass away when map effects are off.</summary>
public class EnableGrassAnim : Component
{
    protected override void OnActivated()
    {
        if (GameManager.Ins.Alive() is not { showMapEffect: false } || Get<MeshRenderer>().Alive() is not { } surface)
            return;
        surface.Materials.Clear();
        // A character's mesh brings its pictures along and would be drawn all the same.
        surface.Enabled = false;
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
    private static readonly List<Obstacle> Live = new();

    private int place;

    /// <summary>After the view was mirrored: what was in front would be behind.</summary>
    public static void PlaceAll()
    {
        foreach (var obstacle in Live)
            obstacle.Place();
    }

    protected override void OnActivated()
    {
        place = Live.Count;
        Live.Add(this);
        Place();
    }

    protected override void OnDeactivated()
    {
        var last = Live[^1];
        Live[place] = last;
        last.place = place;
        Live.RemoveAt(Live.Count - 1);
    }

    private void Place()
    {
        var at = Transform.Position;
        Transform.Position = new Vec3(at.X, at.Y, at.Y * GameLogicProcess.zOffset);
    }
}
