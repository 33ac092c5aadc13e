using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using ContentCompiler.Releases;
using ZyQ;

namespace Game.Tests.Platform;

/// <summary>A server with releases, and a program that starts against it as often as it takes. All of it lives in one folder.</summary>
internal sealed class PatchWorld : IDisposable
{
    private const string First = "Prefab/UI/Screens/Loading";

    private readonly string packaged = Folders.Packaged;
    private readonly string writable = Folders.Writable;
    private readonly string place = Directory.CreateTempSubdirectory("patches").FullName;
    private int ends;

    public PatchWorld()
    {
        GameScene.Reset();
        GameContent.Register();
        Assert.True(Content.MountDefault());
        Directory.CreateDirectory(Root);
        Server = new FileServer(Root + Path.DirectorySeparatorChar, FreePort());
        Directory.CreateDirectory(Path.Combine(place, "program"));
        Folders.Packaged = Path.Combine(place, "program");
        Folders.Writable = Path.Combine(place, "player");
        File.WriteAllText(Path.Combine(Folders.Packaged, "Version.txt"), "1\n");
        File.WriteAllText(Path.Combine(Folders.Packaged, "BuildVersion.txt"), "a\n");
        LoadSystem.ServerListUrl = Server.Address + "/" + Release.ServerList;
    }

    public FileServer Server { get; }
    public string Root => Path.Combine(place, "trial");
    public string Secret => Root + ".secret";
    public HeadlessHost Host { get; private set; }
    public bool IsPlaying { get; private set; }

    public static string Packs => AssetBundleUtility.GetPersistentAssetBundlesPlatformPath();

    public void Dispose()
    {
        Stop();
        Server.Dispose();
        LoadSystem.ServerListUrl = "";
        (Folders.Packaged, Folders.Writable) = (packaged, writable);
        Directory.Delete(place, recursive: true);
    }

    /// <summary>Texts of the game, pages of pictures and sounds, each "kind:path=value".</summary>
    public void Publish(string version, params string[] entries)
    {
        string file = Path.Combine(place, "content.pack");
        ContentPack.Write(file, entries.ToDictionary(
            static e => (e.Split(':')[0], e.Split(':')[1].Split('=')[0]),
            static e => Encoding.UTF8.GetBytes(e.Split('=')[1])));
        Assert.Equal(0, Release.Run(file, version, Root, Server.Address));
        File.Copy(Path.Combine(Root, "packaged", SignedManifest.KeyFile), Path.Combine(Folders.Packaged, SignedManifest.KeyFile), overwrite: true);
    }

    /// <summary>Lays the first release beside the program.</summary>
    public void Package()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(Root, "packaged"), "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(Folders.Packaged, Path.GetRelativePath(Path.Combine(Root, "packaged"), file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy));
            File.Copy(file, copy, overwrite: true);
        }
    }

    public void Start()
    {
        Stop();
        Host = new HeadlessHost();
        Scene.Define(LoadSystem.GameScene, () => IsPlaying = true);
        Assets.Instantiate(Assets.Load<Template>(First));
    }

    /// <summary>Draws frames until the game begins, saying yes to patches; false when there have been so many.</summary>
    public bool Run(int frames = 3000)
    {
        for (int i = 0; i < frames && !IsPlaying; i++)
        {
            Host.Frame();
            if (LoadSystem._instance.Alive() is { } start && start.updateResourcesTips.Active)
                start.OnAffrimUpdateClick();
            Thread.Sleep(i < 50 ? 0 : 1);
        }
        return IsPlaying;
    }

    public void StartAndPlay()
    {
        Start();
        Assert.True(Run());
    }

    /// <summary>What the game reads under that name now.</summary>
    public static string Read(string path) => ResourceMgr.Instance.GetObj<TextAsset>(path, path, false).Alive()?.Text;

    private void Stop()
    {
        IsPlaying = false;
        AssetBundleMgr.Reset();
        ResourceMgr.Packs = null;
        ResourceMgr.Instance.SetResType(ResourceType.RT_RESOURCES);
        GameScene.Reset();
        // A killed program writes no more, but here its downloads take a moment to end: the next start finds its files elsewhere.
        if (Directory.Exists(Folders.Writable))
            Directory.Move(Folders.Writable, Folders.Writable = Path.Combine(place, $"player{++ends}"));
    }

    private static int FreePort()
    {
        var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        int port = ((IPEndPoint)probe.LocalEndpoint).Port;
        probe.Stop();
        return port;
    }
}
