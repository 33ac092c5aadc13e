using System.Collections.Concurrent;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using ZyQ;

namespace Game.Tests.Platform;

/// <summary>Whole starts of the program against a file server: what it fetches, and what it does with bad lists, bad lines and a bad end.</summary>
public sealed class PatchTests : IDisposable
{
    private static readonly string[] Old = ["text:Note=old", "text:Same=same", "page:Char/0=picture", "page:Map/0=map", "wave:Music/A=song"];
    private static readonly string[] New = ["text:Note=new", "text:Same=same", "page:Char/0=better picture", "page:Map/0=map", "wave:Music/A=song"];

    private readonly PatchWorld world = new();
    private readonly ConcurrentQueue<string> asked = new();

    public PatchTests()
    {
        Log.Output = null;
        world.Publish("1.3", Old);
        world.Server.Asked = (path, _) =>
        {
            asked.Enqueue(path[(path.LastIndexOf('/') + 1)..]);
            return false;
        };
    }

    public void Dispose()
    {
        IOManager.Instance.FreeSpace = static () => long.MaxValue;
        world.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_what_changed_is_fetched(bool isPackaged)
    {
        if (isPackaged)
            world.Package();
        world.StartAndPlay();
        Assert.Equal("old", PatchWorld.Read("Note"));
        Assert.Equal(!isPackaged, asked.Contains("sound_Music"));

        world.Publish("1.4", New);
        asked.Clear();
        world.StartAndPlay();
        Assert.Equal(("new", "same", "1.4"), (PatchWorld.Read("Note"), PatchWorld.Read("Same"), PatchWorld.Read("ResourceVersion")));
        Assert.Equal("better picture", Encoding.UTF8.GetString(Assets.ReadRaw("page", "Char/0")));
        Assert.Equal(["Android", "art_Char_0", "filedatas.txt", "game", "manifest.txt", "resourceversion", "serverlistandroid.json", "version.txt"],
            asked.Where(static name => name != "filedatas.txt").Append("filedatas.txt").Order(StringComparer.Ordinal));

        asked.Clear();
        world.StartAndPlay();
        Assert.Equal(["serverlistandroid.json", "version.txt"], asked);
        Assert.Equal("new", PatchWorld.Read("Note"));
    }

    [Fact]
    public void Releases_go_on_after_their_folder_was_cleared()
    {
        string key = Path.Combine(Folders.Packaged, SignedManifest.KeyFile);
        string known = File.ReadAllText(key);
        Directory.Delete(world.Root, recursive: true);
        world.Publish("1.4", New);
        Assert.Equal(known, File.ReadAllText(key));
        world.StartAndPlay();
        Assert.Equal("new", PatchWorld.Read("Note"));
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("changed")]
    [InlineData("unsigned")]
    [InlineData("old")]
    [InlineData("outside")]
    [InlineData("another key")]
    [InlineData("no key")]
    public void A_list_that_nobody_should_trust_changes_nothing(string fault)
    {
        world.StartAndPlay();
        string file = Path.Combine(world.Root, "manifest.txt");
        string before = File.ReadAllText(file);
        world.Publish("1.4", New);
        string list = File.ReadAllText(file);
        string lines = list[..list.LastIndexOf("release|", StringComparison.Ordinal)];
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        if (fault == "outside")
            key.ImportFromPem(File.ReadAllText(world.Secret));
        File.WriteAllText(file, fault switch
        {
            "cut" => list[..(list.Length / 2)],
            "changed" => list.Replace("Android/game|", "Android/gama|", StringComparison.Ordinal),
            "unsigned" => lines,
            "old" => before,
            "outside" => SignedManifest.Sign(lines + "00|../../evil|3\r\n", "1.4", key),
            "another key" => SignedManifest.Sign(lines, "1.4", key),
            _ => list,
        });
        if (fault == "no key")
            File.Delete(Path.Combine(Folders.Packaged, SignedManifest.KeyFile));
        asked.Clear();
        world.StartAndPlay();
        Assert.Equal("old", PatchWorld.Read("Note"));
        Assert.DoesNotContain("game", asked);
        // He was told that he plays on: the login must not send him away for that release.
        Assert.False(GameManager.IsWorthRestart("1.4", "1.3"));
        Assert.True(GameManager.IsWorthRestart("1.5", "1.3"));
    }

    [Fact]
    public void Whenever_it_is_killed_the_next_start_goes_on()
    {
        world.Package();
        world.StartAndPlay();
        var chance = new Random(5);
        int killed = 0;
        for (int i = 0; killed < 100; i++)
        {
            string version = FormattableString.Invariant($"{2 + i * 0.01:0.00}").TrimEnd('0').TrimEnd('.');
            world.Publish(version, [.. New, $"text:Turn={i}", $"page:Turn/0={i}", $"wave:Turn/{i}={i}"]);
            for (int kill = 0; kill < 3; kill++)
            {
                world.Start();
                if (!world.Run(chance.Next(1, 40)))
                {
                    killed++;
                    // A write that was under way.
                    File.WriteAllText(Path.Combine(PatchWorld.Packs, "game.new"), "half");
                }
            }
            world.StartAndPlay();
            Assert.Equal((i.ToString(), version), (PatchWorld.Read("Turn"), PatchWorld.Read("ResourceVersion")));
            Assert.Equal(i.ToString(), Encoding.UTF8.GetString(Assets.ReadRaw("page", "Turn/0")));
        }
    }

    [Fact]
    public void A_version_that_was_fetched_before_a_kill_doesnt_count_before_the_packs()
    {
        world.StartAndPlay();
        world.Publish("1.4", New);
        File.Copy(Path.Combine(world.Root, "1.4", "Android", "Android", "resourceversion"), Path.Combine(PatchWorld.Packs, "resourceversion.new"));
        world.Server.Asked = RefusePack;
        world.Start();
        Assert.False(world.Run(300));
        world.Server.Asked = null;
        world.StartAndPlay();
        Assert.Equal("new", PatchWorld.Read("Note"));
    }

    [Fact]
    public void Half_a_patch_is_never_played()
    {
        world.StartAndPlay();
        world.Publish("1.4", New);
        world.Server.Asked = RefusePack;
        world.Start();
        Assert.False(world.Run(300));
        // The player hears why the bar stands still.
        for (int i = 0; i < 600 && !LoadSystem._instance.ui_Tips_General.Active; i++)
            world.Host.Frame();
        Assert.True(LoadSystem._instance.ui_Tips_General.Active);
        // From now on the list can't be trusted either: what is on the disk is neither the old release nor the new one.
        world.Server.Asked = null;
        File.WriteAllText(Path.Combine(world.Root, "manifest.txt"), "");
        world.StartAndPlay();
        Assert.Equal(ResourceType.RT_RESOURCES, Assets.Load<ResourcesSystem>("ResourcesSystem").rt);
        Assert.Null(PatchWorld.Read("Note"));
    }

    [Theory]
    [InlineData("game")]
    [InlineData("filedatas.txt")]
    [InlineData("Android")]
    public void What_a_disk_has_spoilt_is_fetched_anew_at_the_next_start(string spoilt)
    {
        world.StartAndPlay();
        string file = Path.Combine(PatchWorld.Packs, spoilt);
        byte[] bytes = File.ReadAllBytes(file);
        bytes[^3] ^= 85;
        File.WriteAllBytes(file, bytes);
        world.StartAndPlay();
        Assert.Null(PatchWorld.Read("Note"));
        world.StartAndPlay();
        Assert.Equal("old", PatchWorld.Read("Note"));
    }

    [Fact]
    public void Nonsense_meant_for_another_program_stops_nobody()
    {
        world.Publish("1.4", "text:Greeting=hello");
        string list = Path.Combine(world.Root, "zyq", "serverlistandroid.json");
        File.WriteAllText(list, File.ReadAllText(list).TrimEnd()[..^1] + """, "9_z": { "authurl": 5 }, "1_a": null }""");
        world.StartAndPlay();
        Assert.Equal("hello", PatchWorld.Read("Greeting"));
    }

    [Fact]
    public void A_server_that_stammers_is_asked_again()
    {
        var chance = new Random(3);
        world.Server.Asked = (path, answer) =>
        {
            int fault;
            lock (chance)
                fault = chance.Next(6);
            // Nonsense in place of the list of files is refused, not asked for again.
            if (fault > 2 || fault == 2 && path == "manifest.txt")
                return false;
            answer.StatusCode = fault == 0 ? 503 : fault == 1 ? 404 : 200;
            if (fault == 2)
                answer.OutputStream.Write("nonsense"u8);
            answer.Close();
            return true;
        };
        world.Start();
        for (int i = 0; i < 100 && !world.Run(100); i++)
            world.Host.Run(1);
        Assert.True(world.IsPlaying);
        Assert.Equal("old", PatchWorld.Read("Note"));
    }

    [Fact]
    public void Packs_that_changed_their_names_are_put_right_without_a_download()
    {
        world.StartAndPlay();
        string one = Path.Combine(PatchWorld.Packs, "art_Char_0"), other = Path.Combine(PatchWorld.Packs, "art_Map_0");
        File.Move(one, one + "x");
        File.Move(other, one);
        File.Move(one + "x", other);
        File.WriteAllText(Path.Combine(PatchWorld.Packs, "stray"), "stray");
        world.Publish("1.4", [.. Old, "text:More=more"]);
        asked.Clear();
        world.StartAndPlay();
        Assert.Equal("more", PatchWorld.Read("More"));
        Assert.Equal("picture", Encoding.UTF8.GetString(Assets.ReadRaw("page", "Char/0")));
        Assert.DoesNotContain("art_Char_0", asked);
        Assert.False(File.Exists(Path.Combine(PatchWorld.Packs, "stray")));
    }

    [Fact]
    public void A_damaged_copy_of_the_program_says_so_and_marks_nothing()
    {
        world.Package();
        string file = Path.Combine(Folders.Packaged, "AssetBundles", "Android", "game");
        File.WriteAllText(file, "damaged");
        world.Start();
        Assert.False(world.Run(200));
        Assert.True(LoadSystem._instance.Tips_Broken.Active);
        Assert.False(FileLocalMgr.IsCurrent());
    }

    [Theory]
    [InlineData("full", "The disk is full")]
    [InlineData("locked", "The game can't change its files")]
    [InlineData("odd", "damaged")]
    public void What_breaks_the_first_copy_is_told_and_the_next_start_begins_anew(string fault, string told)
    {
        world.Package();
        Directory.CreateDirectory(PatchWorld.Packs);
        IOManager.Instance.FreeSpace = fault switch
        {
            "full" => static () => 10,
            "locked" => static () => throw new UnauthorizedAccessException(),
            _ => static () => throw new InvalidOperationException(),
        };
        world.Start();
        Assert.False(world.Run(200));
        Assert.True(LoadSystem._instance.Tips_Broken.Active);
        Assert.Contains(told, LoadSystem._instance.BroText.Value);
        Assert.False(Directory.Exists(PatchWorld.Packs));
        IOManager.Instance.FreeSpace = static () => long.MaxValue;
        world.StartAndPlay();
        Assert.Equal("old", PatchWorld.Read("Note"));
    }

    [Fact]
    public void A_patch_without_room_says_so_and_comes_when_there_is_some()
    {
        world.StartAndPlay();
        world.Publish("1.4", New);
        IOManager.Instance.FreeSpace = static () => 10;
        world.Start();
        Assert.False(world.Run(300));
        Assert.StartsWith("The disk is full", LoadSystem._instance.info3.Value);
        IOManager.Instance.FreeSpace = static () => long.MaxValue;
        world.StartAndPlay();
        Assert.Equal("new", PatchWorld.Read("Note"));
    }

    /// <summary>The signed list says how long each file is; what goes on behind that is taken from nobody.</summary>
    [Fact]
    public void An_answer_without_an_end_is_cut_off()
    {
        world.StartAndPlay();
        world.Publish("1.4", New);
        int endless = 0;
        world.Server.Asked = (path, answer) =>
        {
            if (!path.EndsWith("Android/game", StringComparison.Ordinal) || endless++ > 0)
                return false;
            answer.SendChunked = true;
            try
            {
                while (endless < 100000)
                {
                    answer.OutputStream.Write(new byte[4096]);
                    endless++;
                }
            }
            catch (Exception)
            {
                // It was cut off.
            }
            return true;
        };
        world.StartAndPlay();
        Assert.InRange(endless, 1, 20000);
        Assert.Equal("new", PatchWorld.Read("Note"));
        Assert.Empty(Directory.GetFiles(PatchWorld.Packs, "*.new"));
    }

    private static bool RefusePack(string path, System.Net.HttpListenerResponse answer)
    {
        if (!path.EndsWith("Android/game", StringComparison.Ordinal))
            return false;
        answer.StatusCode = 500;
        answer.Close();
        return true;
    }
}
