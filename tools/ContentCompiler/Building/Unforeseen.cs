using Engine;

namespace ContentCompiler.Building;

/// <summary>A mistake in a file that nobody thought of: its author is told at least which file it is.</summary>
internal static class Unforeseen
{
    public static ContentException PlaceOf(Exception e, SourceFile file) =>
        e as ContentException ?? new ContentException(file.Relative, 1, $"this can't be compiled: {e.GetType().Name}: {e.Message}");
}
