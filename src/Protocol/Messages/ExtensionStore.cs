namespace Protocol;

/// <summary>The fields of a received message that this version doesn't know, byte for byte, to be sent on with it.</summary>
public sealed class ExtensionStore
{
    private byte[] data = [];
    private int length;

    internal ReadOnlySpan<byte> Bytes => data.AsSpan(0, length);

    internal void Append(ReadOnlySpan<byte> field)
    {
        if (length + field.Length > data.Length)
            Array.Resize(ref data, Math.Max(length + field.Length, data.Length * 2));
        field.CopyTo(data.AsSpan(length));
        length += field.Length;
    }

    internal ExtensionStore Clone() => new() { data = Bytes.ToArray(), length = length };
}
