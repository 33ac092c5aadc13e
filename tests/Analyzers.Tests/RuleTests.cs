using Analyzers;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Tests;

/// <summary>One forbidden line fails the build, and the same line where it belongs doesn't.</summary>
public sealed class RuleTests
{
    private const string Root = "/game/";

    /// <summary>A battle with a place, a list, its chance and what is drawn of it.</summary>
    private static readonly (string Path, string Text)[] battle =
    [
        ("World/Chance.Random.cs", "public static partial class Chance { public static int Draw() => 4; public static partial int Step(); }"),
        ("World/Actor.cs", "public partial class Actor { public int Place; public System.Collections.Generic.List<int> Buffs = new(); public Point At; public System.Collections.Generic.List<int> Worn() => Buffs; } public struct Point { public int X; }"),
        ("Skills/Chance.Step.cs", "public static partial class Chance { public static partial int Step() => Skill.Most; }"),
        ("Skills/Skill.cs", "public class Skill { public static int Most = 3; }"),
        ("World/Actor.Deeds.cs", "public class NoStateAttribute : System.Attribute; public partial class Actor { [NoState] int clip; public void Heal() => Place++; public void Rest() => Heal(); public int Guess() => Chance.Draw(); public void Pose() => clip = 2; public void Lend() => Pool.Lent++; }"),
        ("World/Pools/Pool.cs", "public static class Pool { public static int Lent; }"),
        ("World/EngineObject.cs", "namespace Engine { public class EngineObject { } public static class Life { public static EngineObject Alive(this EngineObject one) => one; } }"),
        ("Skills/Actor.Look.View.cs", "public partial class Actor { public int Shown; }"),
    ];

    [Theory]
    [InlineData("World/Actor.More.cs", "int M() => Skill.Most;", "ENG003")]
    [InlineData("World/Actor.More.cs", "int M() => Chance.Step();", null)] // a partial member, filled in above
    [InlineData("Skills/Actor.More.cs", "int M() => Skill.Most + Place;", null)]
    [InlineData("Skills/Inner/Actor.More.cs", "int M() => Skill.Most;", "ENG003")] // the folder within stands in the cellar
    [InlineData("Attic/Actor.More.cs", "int M() => 1;", "ENG004")]
    public async Task Nobody_looks_up(string path, string line, string? rule) =>
        Assert.Equal(rule, await Breaks(new FloorAnalyzer(), path, line));

    [Theory]
    [InlineData("Place += 1;", "ENG002")]
    [InlineData("At.X = 1;", "ENG002")]
    [InlineData("Place++;", "ENG002")]
    [InlineData("(Place, Shown) = (1, 2);", "ENG002")]
    [InlineData("Buffs.Add(1);", "ENG002")]
    [InlineData("Buffs[0] = 1;", "ENG002")]
    [InlineData("Worn().Sort();", "ENG002")]
    [InlineData("int.TryParse(\"1\", out Place);", "ENG002")]
    [InlineData("Shown = Chance.Draw();", "ENG002")]
    [InlineData("Heal();", "ENG005")]
    [InlineData("Rest();", "ENG005")] // by the call behind it
    [InlineData("Shown = Guess();", "ENG005")]
    [InlineData("Pose(); Lend();", null)] // nothing hangs on a clip, and pools lend effects, too
    [InlineData("Shown = Place + Buffs.Count;", null)]
    [InlineData("var copy = At; copy.X = 1;", null)]
    public async Task Who_draws_changes_nothing(string line, string? rule)
    {
        string method = $"void M() {{ {line} }}";
        Assert.Equal(rule, await Breaks(new ViewAnalyzer(), "Skills/Actor.More.View.cs", method));
        Assert.Null(await Breaks(new ViewAnalyzer(), "Skills/Actor.More.cs", method));
    }

    [Theory]
    [InlineData("Place = 1;", "ENG002")]
    [InlineData("Heal();", "ENG005")]
    [InlineData("Rest();", null)] // it starts whole battles
    [InlineData("Pool.Lent = 1;", null)]
    public async Task Who_says_when_changes_nobody(string line, string? rule) =>
        Assert.Equal(rule, await Breaks(new ViewAnalyzer(), "Skills/Actor.More.Pacing.cs", $"void M() {{ {line} }}"));

    [Theory]
    [InlineData("bool M(Engine.EngineObject one) => one == null;", "ENG001")]
    [InlineData("bool M(Engine.EngineObject one) => Engine.Life.Alive(one) == null;", null)]
    public async Task What_may_be_destroyed_is_asked_whether_it_lives(string member, string? rule) =>
        Assert.Equal(rule, await Breaks(new AliveAnalyzer(), "Skills/Actor.More.cs", member));

    /// <summary>What is banned is banned by folder, and a folder that has moved would take its ban off.</summary>
    [Fact]
    public void Each_place_that_the_settings_name_is_there()
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, ".editorconfig")))
            root = Path.GetDirectoryName(root)!;
        var places = File.ReadLines(Path.Combine(root, ".editorconfig")).Where(static line => line.StartsWith("[src/", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(places);
        foreach (string place in places)
        {
            string path = place.Trim('[', ']').Replace("/**.cs", "", StringComparison.Ordinal);
            int open = path.IndexOf('{'), close = path.IndexOf('}');
            if (path.Contains("**", StringComparison.Ordinal))
                continue;
            foreach (string name in open < 0 ? [path] : path[(open + 1)..close].Split(',').Select(inner => path[..open] + inner + path[(close + 1)..]))
                Assert.True(Path.Exists(Path.Combine(root, name)), name);
        }
    }

    /// <summary>The rule that it breaks, if any.</summary>
    private static async Task<string?> Breaks(DiagnosticAnalyzer rule, string path, string member)
    {
        var files = battle.Append((path, $"public partial class Actor {{ {member} }}"));
        var compilation = CSharpCompilation.Create("Game", files.Select(static file => CSharpSyntaxTree.ParseText(file.Item2, path: Root + file.Item1)),
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        Assert.Empty(compilation.GetDiagnostics().Where(static said => said.Severity == DiagnosticSeverity.Error));
        var found = await compilation.WithAnalyzers([rule], new AnalyzerOptions([new Floors()])).GetAnalyzerDiagnosticsAsync();
        return found.Length == 0 ? null : Assert.Single(found.Select(static said => said.Id).Distinct());
    }

    private sealed class Floors : AdditionalText
    {
        public override string Path => Root + "Floors.txt";
        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From("Skills\nWorld\nSkills/Inner\n");
    }
}
