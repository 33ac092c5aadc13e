using System.Diagnostics;

namespace Bench;

/// <summary>This program once more, in a process of its own, whose output can be read.</summary>
internal static class Again
{
    public static ProcessStartInfo With(IEnumerable<string> words)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        // Started as `dotnet bench.dll` it has to be named again.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet")
            start.ArgumentList.Add(typeof(Again).Assembly.Location);
        foreach (string word in words)
            start.ArgumentList.Add(word);
        return start;
    }
}
