using System.Text;

namespace Tables.Tests;

/// <summary>Writes the table format by hand, apart from the product's own writer.</summary>
internal sealed class FileBytes
{
    private readonly MemoryStream bytes = new();

    public static FileBytes WithHeader(string header = "ROWPAK", int version = 2) => new FileBytes().Text(header).Int(version);

    public FileBytes Int(int value)
    {
        bytes.Write(BitConverter.GetBytes(value));
        return this;
    }

    public FileBytes Float(float value)
    {
        bytes.Write(BitConverter.GetBytes(value));
        return this;
    }

    public FileBytes Byte(byte value)
    {
        bytes.WriteByte(value);
        return this;
    }

    public FileBytes Text(string value)
    {
        byte[] encoded = Encoding.UTF8.GetBytes(value);
        Int(encoded.Length);
        bytes.Write(encoded);
        return this;
    }

    public FileBytes Row(int tag, Action<FileBytes> fill)
    {
        var body = new FileBytes();
        fill(body);
        Int(tag).Int((int)body.bytes.Length);
        body.bytes.WriteTo(bytes);
        return this;
    }

    public FileBytes Table(int number, Action<FileBytes> fill) => Row(0xA0000 + number, fill);

    public byte[] Done() => bytes.ToArray();

    public T Read<T>() where T : rowpak.DataObject, new()
    {
        var root = new T();
        Assert.True(rowpak.TableFile.TryRead(Done(), root));
        return root;
    }
}
