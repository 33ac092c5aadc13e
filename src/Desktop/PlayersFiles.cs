using Engine;
using Server;

namespace Desktop;

/// <summary>Where a player's settings, account and saved battles lie. Scenes for a look at something go without, and begin alike for everybody.</summary>
internal static class PlayersFiles
{
    /// <summary>All that is kept ends with the program.</summary>
    public static bool IsShortLived { get; private set; }

    /// <summary>Returns the folder of this machine's server. Who has no home that can be written plays all the same, from a folder that ends with the program.</summary>
    public static string Keep(string? profile)
    {
        string server = ServerSettings.UsualFolder;
        string own = OwnFolder(server, profile);
        if ((HomeServer.WhyNotIn(server) ?? HomeServer.WhyNotIn(own)) is { } reason)
        {
            Log.Error($"your account, settings and saved battles will be lost with the end of the program: {reason}");
            IsShortLived = true;
            server = Path.Combine(ShortLived(), "Server");
            own = OwnFolder(server, profile);
            Directory.CreateDirectory(own);
        }
        Folders.Writable = own;
        Prefs.File = Path.Combine(own, "settings.json");
        return server;
    }

    private static string OwnFolder(string server, string? profile)
    {
        string all = Path.GetDirectoryName(server)!;
        return profile is null ? all : Path.Combine(all, "Profiles", profile);
    }

    private static string ShortLived()
    {
        var folder = Directory.CreateTempSubdirectory("Tusslewood-");
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            try
            {
                folder.Delete(recursive: true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The system clears away what is left there.
            }
        };
        return folder.FullName;
    }
}
