using System.Globalization;

namespace rowpak;

public enum LogLevel
{
    Debug = 0,
    Info = 1,
    Warnning = 2,
    Error = 3,
}

public class LogTarget
{
    public virtual void WriteLog(LogLevel level, string msg)
    {
    }
}

public class DebuggerTarget : LogTarget
{
    public override void WriteLog(LogLevel level, string msg)
    {
    }
}

/// <summary>Hands lines to its targets. A line isn't even formatted while there are none: failed look-ups are everyday events.</summary>
public sealed class Logger
{
    private readonly List<LogTarget> _targets = [];

    public bool HasTargets => _targets.Count > 0;

    public void AddTarget(LogTarget tgt) => _targets.Add(tgt);

    public void ClearTargets() => _targets.Clear();

    public void WriteLine(LogLevel level, string msg)
    {
        foreach (LogTarget target in _targets)
            target.WriteLog(level, msg);
    }

    public void DebugLine(string fmt, params object?[] args) => Write(LogLevel.Debug, fmt, args);

    public void InfoLine(string fmt, params object?[] args) => Write(LogLevel.Info, fmt, args);

    public void WarningLine(string fmt, params object?[] args) => Write(LogLevel.Warnning, fmt, args);

    public void ErrorLine(string fmt, params object?[] args) => Write(LogLevel.Error, fmt, args);

    private void Write(LogLevel level, string fmt, object?[] args)
    {
        if (HasTargets)
            WriteLine(level, string.Format(CultureInfo.InvariantCulture, fmt, args));
    }
}
