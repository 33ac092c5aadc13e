using System.Globalization;

namespace Protocol;

/// <summary>How people write where a server is: its name or number, with :PORT if it isn't the usual one.</summary>
public static class ServerAddress
{
    /// <summary>False without a name, with a blank in it, or with a port that can't be one.</summary>
    public static bool TryRead(string text, int usualPort, out string name, out int port)
    {
        int colon = text.LastIndexOf(':');
        // A number of the newer kind has colons of its own.
        bool hasPort = colon > 0 && (text.IndexOf(':') == colon || text[colon - 1] == ']');
        name = (hasPort ? text[..colon] : text).Trim('[', ']');
        port = usualPort;
        return name.Length > 0 && !Array.Exists(name.ToCharArray(), char.IsWhiteSpace)
            && (!hasPort || int.TryParse(text[(colon + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out port) && port is > 0 and <= 65535);
    }

    public static string Write(string name, int port, int usualPort) =>
        port == usualPort ? name : $"{(name.Contains(':') ? $"[{name}]" : name)}:{port.ToString(CultureInfo.InvariantCulture)}";
}
