/*
 * Reads C# files line by line, without a parser, to find the doc comments of classes and their
 * public members. Read gathers comment lines until a declaration takes them, and Keep stores them
 * as plain text under class and member. GroupOf and CommentOf then look types up by the same name,
 * namespace and class, that Read put together from the source.
 */
using System.Text.RegularExpressions;

namespace ContentCompiler.Building;

/// <summary>What the code says of its classes and their fields, and where they stand.</summary>
internal sealed partial class ActionSources
{
    private readonly Dictionary<string, string> groups = new(StringComparer.Ordinal);
    private readonly Dictionary<(string Class, string Member), string> comments = [];

    public ActionSources(string folder)
    {
        // Without the folder both tables stay empty: every type is in "Other" and has no comment.
        if (!Directory.Exists(folder))
            return;
        foreach (string file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories))
        {
            if (!file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal))
                Read(file, isEngine: Path.GetRelativePath(folder, file).StartsWith("Engine", StringComparison.Ordinal));
        }
    }

    /// <summary>The folder, or the file where a whole family stands in one folder: "Tables", "Widget events".</summary>
    public string GroupOf(Type type) => groups.GetValueOrDefault(NameOf(type), "Other");

    /// <summary>Of the class itself without a member.</summary>
    public string? CommentOf(Type type, string? member) => comments.GetValueOrDefault((NameOf(type), member ?? ""));

    /// <summary>
    /// Reflection calls a generic class Name`1 where the source pattern stops after Name, so the
    /// ending is cut to make both agree.
    /// </summary>
    private static string NameOf(Type type) => $"{type.Namespace}.{type.Name.Split('`')[0]}";

    private void Read(string file, bool isEngine)
    {
        string group = Path.GetFileName(Path.GetDirectoryName(file))!;
        // Files in a folder called Actions are grouped by file name if they belong to the engine,
        // and as "Game" otherwise.
        if (group == "Actions")
            group = isEngine ? Path.GetFileNameWithoutExtension(file) : "Game";
        // WidgetEvents becomes "Widget events".
        group = Humps().Replace(group, static hump => " " + hump.Value.ToLowerInvariant());
        string space = "";
        string owner = "";
        string comment = "";
        foreach (string line in File.ReadLines(file))
        {
            string trimmed = line.Trim();
            if (trimmed.StartsWith("///", StringComparison.Ordinal))
            {
                comment += " " + trimmed[3..].Trim();
                continue;
            }
            if (trimmed.StartsWith("namespace ", StringComparison.Ordinal))
            {
                space = trimmed["namespace ".Length..].TrimEnd(';');
            }
            else if (Class().Match(trimmed) is { Success: true } type)
            {
                owner = $"{space}.{type.Groups[1].Value}";
                // The first file to declare a class decides its group; further partial
                // declarations don't change it.
                groups.TryAdd(owner, group);
                Keep(owner, "", comment);
            }
            else if (Field().Match(trimmed) is { Success: true } field)
            {
                Keep(owner, field.Groups[1].Value, comment);
            }
            else if (trimmed.StartsWith('['))
            {
                // Attributes may stand between a comment and its declaration, so the comment is
                // kept. After any other line, even a blank one, it is dropped below.
                continue;
            }
            comment = "";
        }
    }

    private void Keep(string owner, string member, string comment)
    {
        // References go first, for the second pattern removes whole tags and would take the names
        // inside them along.
        string plain = Tag().Replace(Reference().Replace(comment, "`$1`"), "").Trim();
        if (plain.Length > 0)
            comments.TryAdd((owner, member), plain);
    }

    [GeneratedRegex(@"(?<!^)(?<=[a-z])[A-Z]")]
    private static partial Regex Humps();

    [GeneratedRegex(@"^(?:\[[^\]]*\] )?(?:public|internal)[a-z ]* class (\w+)")]
    private static partial Regex Class();

    /// <summary>
    /// Finds fields and properties by what follows the name: " =", ";" or " {". No parenthesis may
    /// come before it, which keeps methods out.
    /// </summary>
    [GeneratedRegex(@"^(?:\[.*\] )?public [^(=]*?(\w+)(?: =|;| \{)")]
    private static partial Regex Field();

    [GeneratedRegex("<(?:see cref|paramref name)=\"([^\"]+)\"/>")]
    private static partial Regex Reference();

    [GeneratedRegex("<[^>]+>")]
    private static partial Regex Tag();
}
