using System.Diagnostics;

namespace Protocol;

/// <summary>The milliseconds by which channels over real sockets count. They wrap.</summary>
public static class KcpClock
{
    /// <summary>More than 1 where a measure plays faster than people do.</summary>
    public static double Speed { get; set; } = 1;

    public static uint Now => (uint)(long)(Stopwatch.GetTimestamp() * (1000 * Speed / Stopwatch.Frequency));
}
