namespace Engine;

public enum LogLevel
{
    Info,
    Warn,
    Error,
}

/// <summary>Any thread. Texts go out verbatim and at once, so that a crash leaves its last words; with <see cref="Kept"/> on, they are also kept for the caller to read.</summary>
public static class Log
{
    private static readonly Lock Gate = new();
    private static readonly List<(LogLevel Level, string Text)> Lines = [];

    public static LogLevel Least { get; set; } = LogLevel.Info;

    /// <summary>Where lines go; null is silence.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    public static bool Kept { get; set; }

    public static bool IsOn(LogLevel level) => level >= Least && (Output is not null || Kept);

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warn, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>The kept lines of this level and above, and forgets them all.</summary>
    public static List<string> Take(LogLevel least = LogLevel.Info)
    {
        lock (Gate)
        {
            var taken = new List<string>();
            foreach (var (level, text) in Lines)
            {
                if (level >= least)
                    taken.Add(text);
            }
            Lines.Clear();
            return taken;
        }
    }

    private static void Write(LogLevel level, string text)
    {
        if (!IsOn(level))
            return;
        lock (Gate)
        {
            if (Kept)
                Lines.Add((level, text));
            Print(level == LogLevel.Info ? text : $"{level.ToString().ToUpperInvariant()} {text}");
        }
    }

    private static void Print(string line)
    {
        try
        {
            Output?.WriteLine(line);
        }
        catch (IOException)
        {
            // The terminal is gone. A program may outlive it, or has to end in order.
            Output = null;
        }
    }
}
