using System.Text.RegularExpressions;
using Engine;
using KeraLua;

namespace ContentCompiler.Building;

/// <summary>Reads a script as the game will, without running it, and leaves out the mark that some editors begin a file with.</summary>
internal static partial class ScriptCheck
{
    public static byte[] Read(SourceFile file)
    {
        byte[] script = file.Bytes.AsSpan().StartsWith("\uFEFF"u8) ? file.Bytes[3..] : file.Bytes;
        using var lua = new Lua(openLibs: false);
        if (lua.LoadBuffer(script, "=", "t") == LuaStatus.OK)
            return script;
        var mistake = Told().Match(lua.ToString(-1));
        // Of what is no text at all, no line is told.
        _ = int.TryParse(mistake.Groups[1].Value, out int line);
        throw new ContentException(file.Relative, line, mistake.Groups[2].Value);
    }

    [GeneratedRegex("^(?::([0-9]+): )?(.*)", RegexOptions.Singleline)]
    private static partial Regex Told();
}
