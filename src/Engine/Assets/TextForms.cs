namespace Engine;

/// <summary>A kind of content that has a text form of its own: files with this extension are packed as this kind.</summary>
public sealed record TextForm(string Extension, string Kind, Func<string, string, byte[]> Compile)
{
    /// <summary>Compile takes the text and the file's name, which errors mention; bad text is refused with a <see cref="ContentException"/>.</summary>
    public static readonly TextForm[] All =
    [
        new(".machine", "machine", MachineText.Compile),
        new(".globals", "globals", MachineText.CompileGlobals),
        new(".tree", "tree", TreeText.Compile),
    ];
}
