using System.IO;

namespace ZyQ;

/// <summary>A second body format that no server speaks.</summary>
public sealed class NetMsgPackSerializer
{
    public void Serialize(Stream stream, object value)
    {
    }

    public object Deserialize(Stream stream, object value, Type type) => null;
}
