using System.IO;
using ContentCompiler.Tables;
using rowpak;
using ZyQ;

namespace Game.Tests.Data;

/// <summary>Gives a test the game's own tables, fresh each time, straight from the content folder.</summary>
internal static class TestTables
{
    private static readonly Lazy<IReadOnlyDictionary<string, byte[]>> files = new(Compile);

    /// <summary>From now on <see cref="DataManager"/> and <see cref="Lang"/> answer from these; call <c>DataManager.Reset()</c> when done.</summary>
    public static void Use()
    {
        DataManager.Reset();
        Lang.Reset();
        DataManager.Adopt("GameData", GameData());
        DataManager.Adopt("LanguageData", Read(new LanguageData(), "Data/LanguageData"));
        DataManager.Init();
    }

    public static GameData GameData() => Read(new GameData(), "Data/GameData");

    private static TRoot Read<TRoot>(TRoot root, string file) where TRoot : TableRoot
    {
        Assert.True(TableFile.TryRead(files.Value[file], root));
        return root;
    }

    private static IReadOnlyDictionary<string, byte[]> Compile()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "BattleClient.slnx")))
            folder = Path.GetDirectoryName(folder);
        var errors = new List<string>();
        IReadOnlyDictionary<string, byte[]> compiled = TableCompiler.Compile(Path.Combine(folder, "content"), errors);
        Assert.True(errors.Count == 0, string.Join('\n', errors));
        return compiled;
    }
}
