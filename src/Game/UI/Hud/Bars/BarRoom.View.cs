namespace ZyQ;

/// <summary>Bars and names in a brawl make room for each other: who comes later in a drawn frame stands higher.</summary>
internal static class BarRoom
{
    private const int MostLifts = 8;
    private const float Gap = 2;

    private static readonly List<Box2> taken = new();

    /// <summary>The main player's own bar never moves.</summary>
    public static void Begin(AnimActorBase main)
    {
        taken.Clear();
        if (main.Alive()?.tmHPBar.Alive() is { Active: true } bar)
            taken.Add(BoxOf(bar, bar.Position.XY, main.PlateHeight));
    }

    /// <summary>How far above its own place the bar finds room, in pixels. None, when there is none near. Its name goes first, so that a pile of bars stays low.</summary>
    /// <param name="plate">The height of name and title; 0 afterwards, when they have to go.</param>
    public static float Lift(UiRect bar, Vec2 place, ref float plate)
    {
        var box = BoxOf(bar, place, plate);
        if (plate > 0 && FindOverlap(box) >= 0)
            box = BoxOf(bar, place, plate = 0);
        float floor = box.Y;
        for (int i = 0; i < MostLifts; i++)
        {
            int at = FindOverlap(box);
            if (at < 0)
            {
                taken.Add(box);
                return box.Y - floor;
            }
            box = new Box2(box.X, taken[at].Max.Y + Gap, box.Width, box.Height);
        }
        return 0;
    }

    private static int FindOverlap(Box2 box)
    {
        for (int i = 0; i < taken.Count; i++)
        {
            if (taken[i].Overlaps(box))
                return i;
        }
        return -1;
    }

    /// <summary>The name stands on the bar, energy hangs below.</summary>
    private static Box2 BoxOf(UiRect bar, Vec2 place, float plate)
    {
        float scale = bar.WorldScale.X;
        var size = new Vec2(bar.SizeDelta.X, 14 + plate) * scale;
        return new Box2(place.X - size.X * 0.5f, place.Y - 8 * scale, size.X, size.Y);
    }
}
