using System.IO;
using System.Text.Json;

namespace ZyQ;

/// <summary>Addresses and keys of a publisher's services, from "publisher.json" beside the program. Without them nothing leaves the machine.</summary>
public sealed class PublisherSettings
{
    private const string FileName = "publisher.json";

    private static PublisherSettings current;

    public static PublisherSettings Current
    {
        get => current ??= Read(Path.Combine(Folders.Packaged, FileName));
        set => current = value;
    }

    /// <summary>What this build is known as: 110001 and 210009 at home, 310001 and 410001 overseas.</summary>
    public string Channel { get; init; } = "110001";

    public string Game { get; init; } = "zyq";

    /// <summary>Where this build was handed out.</summary>
    public string Media { get; init; } = "";

    /// <summary>Base address of the log reports.</summary>
    public string LogMonitor { get; init; } = "";

    /// <summary>Base address of the account service.</summary>
    public string AccountService { get; init; } = "";

    /// <summary>Signs log reports. Never log it.</summary>
    public string LogKey { get; init; } = "";

    /// <summary>The media code of the store that installs by itself.</summary>
    public string StoreMedia { get; init; } = "";

    public string AttributionKey { get; init; } = "";
    public string AdvertKey { get; init; } = "";
    public string AdvertAppId { get; init; } = "";
    public string AdvertSlotGold { get; init; } = "gold";
    public string AdvertSlotForce { get; init; } = "force";
    public string PushId { get; init; } = "";

    private static PublisherSettings Read(string path)
    {
        try
        {
            if (File.Exists(path))
                return JsonSerializer.Deserialize<PublisherSettings>(File.ReadAllText(path)) ?? new PublisherSettings();
        }
        catch (Exception e) when (e is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} can't be read: {e.Message}");
        }
        return new PublisherSettings();
    }
}
