using Engine;

namespace Desktop.Scenes;

/// <summary>Takes a character round in a circle, so that it is seen from every side.</summary>
public sealed class Walker : Component
{
    public string Clip = "Hero_Torvin_W";
    public Vec2 Centre;
    public float Radius = 30;
    public float Speed = 26;

    private float angle;

    protected override void OnUpdate()
    {
        angle += Speed / Radius * Clock.FrameTime;
        var place = Centre + new Vec2(ExactMath.Cos(angle), ExactMath.Sin(angle)) * Radius;
        Transform.Position = new Vec3(place.X, place.Y, place.Y);
        Face(new Vec2(-ExactMath.Sin(angle), ExactMath.Cos(angle)));
    }

    /// <summary>The clip of the new heading takes the step where the last one left it.</summary>
    private void Face(Vec2 direction)
    {
        float degrees = ExactMath.Atan2(direction.X, -direction.Y) * Rot.DegreesPerRadian;
        int heading = (int)MathF.Round(MathF.Abs(degrees) / Heading.Step);
        bool mirrored = degrees < 0 && heading is > 0 and < Heading.Count - 1;
        string wanted = Clip + Heading.Names[heading] + (mirrored ? "_M" : "");
        var skeleton = Get<SkeletonAnimation>()!;
        if (skeleton.IsPlayingClip(wanted))
            return;
        float time = skeleton.Current?.Time ?? 0;
        skeleton.Play(wanted);
        if (skeleton.State(wanted) is { } state)
            state.Time = time;
    }
}
