using ZyQ;

namespace Bench;

/// <summary>Names the first step and object in which two recorded runs of one battle differ: `diff A B`, two traces of digests.</summary>
public static class Diff
{
    public static void Run(Report report, string[] words)
    {
        if (words.Length != 2)
        {
            report.Value("usage", "diff A B, two traces written by DigestTrace");
            return;
        }
        using var one = File.OpenRead(words[0]);
        using var other = File.OpenRead(words[1]);
        var difference = DigestTrace.FindFirst(DigestTrace.Read(one), DigestTrace.Read(other), out int compared);
        report.Value("steps compared", compared);
        report.Limit("steps that differ", difference is null ? 0 : 1, 0);
        if (difference is null)
            return;
        report.Value("first step", difference.FrameCount);
        report.Value("first object", difference.What);
    }
}
