/*
 * Maps one entry of the server list; each property is required, so an entry lacking even iOSUnZip
 * makes JsonSerializer throw a JsonException instead of leaving a default.
 */
using System.Text.Json.Serialization;

namespace ZyQ;

/// <summary>Where one version of the program finds its servers.</summary>
public class ServerEntry
{
    [JsonRequired] public string downloadUrl { get; set; }
    [JsonRequired] public string remoteVersionUrl_Android { get; set; }
    [JsonRequired] public string remoteManifestUrl_Android { get; set; }
    [JsonRequired] public string authurl { get; set; }
    [JsonRequired] public string noticeurl { get; set; }
    [JsonRequired] public string bindurl { get; set; }
    [JsonRequired] public bool iOSUnZip { get; set; }
}
