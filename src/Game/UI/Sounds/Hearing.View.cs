namespace ZyQ;

/// <summary>How loud the player hears the battle: his own deeds first, then what happens near him.</summary>
public static class Hearing
{
    /// <summary>What others do, beside the same deed of his own.</summary>
    private const float Others = 0.6f;

    private const float Near = 90, Far = 480;
    private const float AtFar = 0.35f;

    /// <summary>A deed of that actor.</summary>
    public static float Of(AnimActorBase actor, Vec2 place) => actor.Alive() is not null && actor.IsMe() ? 1 : Others * At(place);

    /// <summary>Something that happens there.</summary>
    public static float At(Vec2 place)
    {
        if (GameManager.Ins.Alive()?.mainPlayer.Alive() is not { } me)
            return 1;
        float distance = (me.Transform.Position.XY - place).Length;
        return Scalar.Lerp(1, AtFar, Scalar.Clamp01((distance - Near) / (Far - Near)));
    }
}
