using System.Globalization;

namespace Protocol;

/// <summary>How the programs of a network find its open servers: they ask everybody, and each server answers with its port and its machine's name.</summary>
public static class Discovery
{
    /// <summary>Where servers hear the question, and where players reach them unless another port was said.</summary>
    public const int UsualPort = 17171;

    public const string Question = "tusslewood?";

    private const string Sign = "tusslewood";

    public static string Answer(int port, string machine) => string.Create(CultureInfo.InvariantCulture, $"{Sign} {port} {machine}");

    public static bool TryRead(string answer, out int port, out string machine)
    {
        string[] words = answer.Split(' ', 3);
        (port, machine) = (0, words[^1]);
        return words.Length == 3 && words[0] == Sign && int.TryParse(words[1], NumberStyles.None, CultureInfo.InvariantCulture, out port) && port is > 0 and <= 65535;
    }
}
