/*
 * Checks that preferences survive in a JSON file, when that file is written and what happens if it
 * can't be read, along with the naming of system languages. Each test has its own temporary
 * folder. Setting Prefs.File reads the file, so setting the same path again stands for a restart
 * of the program; a Frame before that gets the changes written.
 */
namespace Engine.Tests;

public class PrefsTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly string folder = Directory.CreateTempSubdirectory("prefs").FullName;

    private string FilePath => Path.Combine(folder, "prefs.json");

    public void Dispose()
    {
        App.Reset();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Values_outlive_the_program_with_their_kinds()
    {
        Prefs.File = FilePath;
        Prefs.SetInt("a", -5);
        Prefs.SetFloat("b", 0.1f);
        // JSON has no number for NaN, so this value needs a form of its own to come back.
        Prefs.SetFloat("odd", float.NaN);
        Prefs.SetText("c", "hi \"there\"\n");
        Prefs.SetInt("gone", 1);
        Prefs.Delete("gone");
        string id = Device.Id;
        host.Frame();

        Prefs.File = FilePath;
        Assert.Equal((-5, 0.1f, "hi \"there\"\n"), (Prefs.GetInt("a"), Prefs.GetFloat("b"), Prefs.GetText("c")));
        Assert.True(float.IsNaN(Prefs.GetFloat("odd")));
        Assert.False(Prefs.Has("gone"));
        // A key belongs to its kind: b holds a float and a an int, so asking for the other kind
        // gives the default.
        Assert.Equal((7, 8f), (Prefs.GetInt("b", 7), Prefs.GetFloat("a", 8)));
        Assert.Equal((id, 32), (Device.Id, id.Length));
    }

    [Fact]
    public void The_file_is_written_at_most_once_a_second_and_at_the_end()
    {
        Prefs.File = FilePath;
        // Tells from the file itself which value was last written: 1 if it holds n as 1, otherwise
        // 2.
        int Saved() => File.ReadAllText(FilePath).Contains("\"n\": 1", StringComparison.Ordinal) ? 1 : 2;
        Prefs.SetInt("n", 1);
        host.Frame();
        Prefs.SetInt("n", 2);
        host.Run(0.5);
        Assert.Equal(1, Saved());
        // 1.1 seconds after the first write the waiting 2 may be saved. The shutdown after the
        // next change doesn't wait.
        host.Run(0.6);
        Assert.Equal(2, Saved());
        Prefs.SetInt("n", 1);
        App.Shutdown();
        Assert.Equal(1, Saved());
    }

    /// <summary>
    /// Cut off, a wrong kind of value, a wrong root and no content at all.
    /// </summary>
    [Theory]
    [InlineData("{ \"Int\": { \"a\": ")]
    [InlineData("{ \"Int\": { \"a\": \"x\" }, \"Float\": {}, \"Text\": {} }")]
    [InlineData("[]")]
    [InlineData("")]
    public void A_damaged_file_is_set_aside(string text)
    {
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
        File.WriteAllText(FilePath, text);
        Prefs.File = FilePath;
        Assert.Single(Log.Take(LogLevel.Error));
        Assert.Equal(3, Prefs.GetInt("a", 3));
        Assert.Equal(text, File.ReadAllText(FilePath + ".damaged"));
        Prefs.SetInt("a", 4);
        host.Frame();
        Prefs.File = FilePath;
        Assert.Equal(4, Prefs.GetInt("a"));
    }

    /// <summary>
    /// For Chinese the region or script picks the name, and without either it stays plain;
    /// elsewhere the region is ignored.
    /// </summary>
    [Theory]
    [InlineData("th_TH.UTF-8", "Thai")]
    [InlineData("zh_CN", "ChineseSimplified")]
    [InlineData("zh_TW.UTF-8", "ChineseTraditional")]
    [InlineData("zh-Hant-HK", "ChineseTraditional")]
    [InlineData("zh", "Chinese")]
    [InlineData("fr_CA.UTF-8", "French")]
    [InlineData("C", "English")]
    [InlineData(null, "English")]
    public void The_system_language_has_its_english_name(string? locale, string name) =>
        Assert.Equal(name, Device.NameOf(locale));
}
