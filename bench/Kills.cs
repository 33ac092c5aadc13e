using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;
using ContentCompiler.Releases;
using Engine;
using ZyQ;

namespace Bench;

/// <summary>
/// Programs that are killed at any moment of their start, while they copy the packs that came with them or fetch a patch. Whoever gets as far
/// as the game must have one release whole, and the last one the newest.
/// </summary>
internal static class Kills
{
    private const int Wanted = 100;
    private const int KillsOfOne = 5;
    private const double LongestStart = 300;
    private const string First = "Prefab/UI/Screens/Loading";
    private const string Mark = "Mark";

    private static readonly Random chance = new(7);

    public static void Run(Report report, string[] words)
    {
        if (words is ["start", var place, var address])
        {
            Start(place, address);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("kills").FullName;
        try
        {
            Measure(report, folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Measure(Report report, string place)
    {
        Log.Output = null;
        string root = Path.Combine(place, "trial");
        Directory.CreateDirectory(root);
        using var server = new FileServer(root, FreePort());
        int killed = 0, mixed = 0, late = 0, releases = 0;
        double usual = 0;
        while (killed < Wanted)
        {
            string version = (2 + ++releases * 0.01).ToString("0.##", CultureInfo.InvariantCulture);
            Publish(place, version, server.Address);
            // Now and then the program itself is new, and begins with the packs that came with it.
            if (releases % 4 == 1)
                File.WriteAllText(Path.Combine(place, "program", "BuildVersion.txt"), version);
            string told = "";
            for (int kill = 0; told.Length == 0; kill++)
            {
                double patience = usual == 0 || kill == KillsOfOne ? LongestStart : chance.NextDouble() * usual;
                long began = Stopwatch.GetTimestamp();
                told = Play(place, server.Address, patience);
                if (told.Length == 0)
                    killed++;
                else
                    usual = Stopwatch.GetElapsedTime(began).TotalSeconds;
            }
            mixed += told.Split(' ').Distinct().Count() == 1 ? 0 : 1;
            late += told.StartsWith(version + " ", StringComparison.Ordinal) ? 0 : 1;
            Directory.Delete(Path.Combine(root, version), recursive: true);
        }
        report.Value("killed", killed);
        report.Value("releases", releases);
        report.Limit("played parts of two releases", mixed, 0);
        report.Limit("played an old release", late, 0);
    }

    /// <summary>The whole content with a mark in each kind of pack.</summary>
    private static void Publish(string place, string version, string address)
    {
        var content = ContentPack.Open(Path.Combine(AppContext.BaseDirectory, "content.pack")) ?? throw new InvalidOperationException("there is no content");
        var entries = content.Names.ToDictionary(static name => name, name => content.Read(name.Kind, name.Path).ToArray());
        entries[("text", Mark)] = entries[("page", Mark + "/0")] = entries[("wave", Mark + "/0")] = Encoding.ASCII.GetBytes(version);
        string file = Path.Combine(place, "content.pack");
        ContentPack.Write(file, entries);
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        int fault = Release.Run(file, version, Path.Combine(place, "trial"), address);
        Console.SetOut(output);
        if (fault != 0)
            throw new InvalidOperationException("no release was made");
        string program = Path.Combine(place, "program");
        if (Directory.Exists(program))
            return;
        Directory.Move(Path.Combine(place, "trial", "packaged"), program);
        File.WriteAllText(Path.Combine(program, "Version.txt"), "1");
        // The tool makes the first copy anew wherever there is none.
        Directory.CreateDirectory(Path.Combine(place, "trial", "packaged", AssetBundleUtility.AssetBundlesPath));
    }

    /// <summary>What a program says that got as far as the game; empty when it was killed before.</summary>
    private static string Play(string place, string address, double seconds)
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", [typeof(Kills).Assembly.Location, "kills", "start", place, address])
        {
            RedirectStandardOutput = true,
        })!;
        if (program.WaitForExit(TimeSpan.FromSeconds(seconds)) && program.ExitCode != 0)
            throw new InvalidOperationException("a start has failed by itself");
        program.Kill();
        return program.StandardOutput.ReadToEnd().Trim();
    }

    /// <summary>The program's own start, without a window, by a player who says yes to patches.</summary>
    private static void Start(string place, string address)
    {
        Log.Output = null;
        GameContent.Register();
        Content.MountDefault();
        Folders.Packaged = Path.Combine(place, "program");
        Folders.Writable = Path.Combine(place, "player");
        LoadSystem.ServerListUrl = address + "/" + Release.ServerList;
        bool isPlaying = false;
        var host = new HeadlessHost();
        Scene.Define(LoadSystem.GameScene, () => isPlaying = true);
        Assets.Instantiate(Assets.Load<Template>(First)!);
        while (!isPlaying)
        {
            host.Frame();
            if (LoadSystem._instance.Alive() is { } start && start.updateResourcesTips.Active)
                start.OnAffrimUpdateClick();
            Thread.Sleep(1);
        }
        Console.WriteLine($"{Read("ResourceVersion")} {Read(Mark)} {ReadRaw("page")} {ReadRaw("wave")}");
    }

    private static string Read(string text) => ResourceMgr.Instance.GetObj<TextAsset>(text, text, false).Alive()?.Text.Trim() ?? "none";

    private static string ReadRaw(string kind) => Encoding.ASCII.GetString(Assets.ReadRaw(kind, Mark + "/0"));

    private static int FreePort()
    {
        var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        int port = ((IPEndPoint)probe.LocalEndpoint).Port;
        probe.Stop();
        return port;
    }
}
