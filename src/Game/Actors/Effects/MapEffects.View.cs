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

/// <summary>Draws what stands lower on the map in front, and lets the own hero be seen behind it.</summary>
public class Obstacle : Component
{
    /// <summary>What of a hero has to be seen: a box around his chest.</summary>
    private const float HeroHeight = 20, HalfWidth = 7, HalfHeight = 9;

    private const float LeastAlpha = 0.45f, FadeSpeed = 4;

    private static readonly List<Obstacle> Live = new();

    private int place;
    private SpriteRenderer picture;
    private Vec2 low, high;
    private float foot, alpha = 1;

    /// <summary>After the view was mirrored: what was in front would be behind.</summary>
    public static void PlaceAll()
    {
        foreach (var obstacle in Live)
            obstacle.Place();
    }

    /// <summary>Once in a drawn frame: whatever hides the hero who stands there turns glassy.</summary>
    public static void ShowBehind(Vec2 hero)
    {
        float chest = hero.Y + HeroHeight;
        foreach (var obstacle in Live)
        {
            bool hides = obstacle.foot < hero.Y
                && hero.X + HalfWidth > obstacle.low.X && hero.X - HalfWidth < obstacle.high.X
                && chest + HalfHeight > obstacle.low.Y && chest - HalfHeight < obstacle.high.Y;
            if (hides || obstacle.alpha < 1)
                obstacle.Fade(hides);
        }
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
        picture = Get<SpriteRenderer>();
        foot = at.Y;
        if (picture.Alive()?.Sprite.Alive() is not { } sprite)
            return;
        low = at.XY - new Vec2(sprite.Pivot.X * sprite.Size.X, sprite.Pivot.Y * sprite.Size.Y);
        high = low + sprite.Size;
    }

    /// <summary>The next frame's share of what is seen of something that hides the own hero, or does so no longer.</summary>
    public static float Fade(float alpha, bool hides)
    {
        float way = FadeSpeed * Clock.FrameTime;
        return Math.Clamp(alpha + (hides ? -way : way), LeastAlpha, 1);
    }

    private void Fade(bool hides)
    {
        alpha = Fade(alpha, hides);
        if (picture.Alive() is { } shown)
            shown.Color = shown.Color.WithAlpha(alpha);
    }
}
