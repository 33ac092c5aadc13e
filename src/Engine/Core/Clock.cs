namespace Engine;

/// <summary>The wall clock and its zone: one replaceable object, so that tests can set the hour.</summary>
public class WallClock
{
    public virtual DateTime UtcNow => DateTime.UtcNow;
    public virtual TimeZoneInfo Zone => TimeZoneInfo.Local;
}

/// <summary>Every clock of the program. All but <see cref="RealTime"/> stand still within a drawn frame.</summary>
public static class Clock
{
    public const float PhysicsStep = 0.02f;

    private static bool smoothStarted;

    /// <summary>Scaled seconds of this drawn frame; unchanged inside physics steps.</summary>
    public static float FrameTime { get; private set; }

    /// <summary>A running mean of <see cref="FrameTime"/> for cameras and other slow followers.</summary>
    public static float SmoothFrameTime { get; private set; }

    /// <summary>Scaled seconds since start; above 0 from the first frame.</summary>
    public static double GameTime { get; private set; }

    /// <summary>Drawn frames since start.</summary>
    public static long FrameCount { get; private set; }

    /// <summary>Unscaled seconds since start, read live, never back.</summary>
    public static double RealTime => App.Host?.RealTime ?? 0;

    /// <summary>0 stops game time, physics steps and waits in seconds.</summary>
    public static float TimeScale { get; set; } = 1;

    public static WallClock Wall { get; set; } = new();
    public static DateTime UtcNow => Wall.UtcNow;
    public static TimeZoneInfo Zone => Wall.Zone;

    internal static void Latch(float dt)
    {
        FrameTime = dt * TimeScale;
        SmoothFrameTime = smoothStarted ? SmoothFrameTime + 0.2f * (FrameTime - SmoothFrameTime) : FrameTime;
        smoothStarted = true;
        GameTime += FrameTime;
        FrameCount++;
    }

    internal static void Reset()
    {
        FrameTime = SmoothFrameTime = 0;
        GameTime = 0;
        FrameCount = 0;
        TimeScale = 1;
        smoothStarted = false;
        Wall = new WallClock();
    }
}
