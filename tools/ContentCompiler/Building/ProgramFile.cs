using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace ContentCompiler.Building;

/// <summary>What can be read from the program's own files without running them.</summary>
internal static class ProgramFile
{
    /// <summary>Another one for each different build.</summary>
    public static Guid VersionOf(string assembly)
    {
        using var file = Open(assembly);
        var reader = file.GetMetadataReader();
        return reader.GetGuid(reader.GetModuleDefinition().Mvid);
    }

    /// <summary>All texts in quotes that its code uses.</summary>
    public static List<string> TextsOf(string assembly)
    {
        using var file = Open(assembly);
        var reader = file.GetMetadataReader();
        var texts = new List<string>();
        for (var at = reader.GetNextHandle(default(UserStringHandle)); !at.IsNil; at = reader.GetNextHandle(at))
            texts.Add(reader.GetUserString(at));
        return texts;
    }

    private static PEReader Open(string assembly) => new(File.OpenRead(Path.Combine(AppContext.BaseDirectory, assembly + ".dll")));
}
