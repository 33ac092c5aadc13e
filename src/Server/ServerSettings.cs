using System.Net;

namespace Server;

/// <summary>What whoever starts a server may choose.</summary>
public sealed record ServerSettings
{
    /// <summary>The folder that all windows of this machine share.</summary>
    public static string UsualFolder { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Tusslewood", "Server");

    /// <summary>Where the accounts are kept. Each folder is a server of its own.</summary>
    public required string Folder { get; init; }

    /// <summary>0: any free port.</summary>
    public int Port { get; init; }

    /// <summary>Lets other machines in.</summary>
    public bool IsOpen { get; init; }

    /// <summary>Where players from outside call, as NAME or NAME:PORT, if a router stands between. Its machines can't see that by themselves.</summary>
    public string Outside { get; init; } = "";

    /// <summary>The compiled tables; the build lays them beside the program.</summary>
    public string Tables { get; init; } = Path.Combine(AppContext.BaseDirectory, "GameData.tables");

    /// <summary>What patches brought in place of that file.</summary>
    public byte[]? PatchedTables { get; init; }

    /// <summary>Clients of an older version have to be renewed first.</summary>
    public int LeastVersion { get; init; } = 1;

    /// <summary>Where lines of the log go.</summary>
    public Action<string> Log { get; init; } = static _ => { };

    /// <summary>Friends behind one router are still ten. A closed server hears this machine only, which is its owner's.</summary>
    internal int MostOfAddress => IsOpen ? 40 : int.MaxValue;

    internal IPAddress Address => IsOpen ? IPAddress.Any : IPAddress.Loopback;
}
