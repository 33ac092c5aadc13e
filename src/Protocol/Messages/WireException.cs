namespace Protocol;

/// <summary>A body that is no valid message, or a message that can't be written.</summary>
public sealed class WireException(string message) : Exception(message)
{
    // The text is looked for in logs by its beginning.
    internal static WireException NoMember(string enumeration, int value) =>
        new($"No wire-value is mapped to the enum {enumeration}: {value}");
}
