using System.Globalization;
using System.IO;
using System.Text;
using System.Text.Json;
using Protocol;

namespace ZyQ;

public enum PackCompressType : byte
{
    PCT_None = 0,
    PCT_ZLIB = 1,
}

/// <summary>One message on its way between its frame on the wire and its object.</summary>
public sealed class NetworkPacket
{
    public const byte CompressType = (byte)PackCompressType.PCT_ZLIB;
    public const short CompressLimit = Frame.CompressLimit;
    public const int PackHeaderLength = Frame.HeaderLength;

    public static MsgIdMap msgidmap = new();

    /// <summary>Acknowledged pings are known by these, undecoded.</summary>
    public static short gamePingAckId;
    public static short battlePingAckId;

    public readonly short protoId;
    private readonly string _ProtoObjectName;
    private readonly byte[] _ProtoObjectSerialize;
    private readonly string damage;
    private IMessage _ProtoObject;

    public NetworkPacket(string name, byte[] body) : this(0, name, body)
    {
    }

    public NetworkPacket(short id, string name, byte[] body, string damage = null)
    {
        protoId = id;
        _ProtoObjectName = name;
        _ProtoObjectSerialize = body;
        this.damage = damage;
    }

    public string ProtoObjectName => _ProtoObjectName;
    public byte[] ProtoObjectSerialize => _ProtoObjectSerialize;

    /// <summary>Loads the numbers, once, before any connection. Without their file nothing can be sent or received.</summary>
    public static void Init() => Use(DeserializeMsgIdMap(Assets.Load<TextAsset>("Data/msgid").Alive()?.Text ?? ""));

    public static void Use(MsgIdMap map)
    {
        msgidmap = map;
        gamePingAckId = map.MsgAtoi.GetValueOrDefault("game.GamePingAck");
        battlePingAckId = map.MsgAtoi.GetValueOrDefault("game.BattlePingAck");
    }

    /// <summary>Reads the two sections wherever they stand. A name whose number is no integer gets 0.</summary>
    public static MsgIdMap DeserializeMsgIdMap(string text)
    {
        var map = new MsgIdMap();
        if (text.Length == 0)
            return map;
        var json = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
        bool toNames = true;
        string key = "";
        while (json.Read())
        {
            switch (json.TokenType)
            {
                case JsonTokenType.PropertyName:
                    string name = json.GetString();
                    if (name is "MsgItoa" or "MsgAtoi")
                    {
                        toNames = name == "MsgItoa";
                        break;
                    }
                    key = name;
                    if (!toNames)
                        map.MsgAtoi[key] = 0;
                    break;
                case JsonTokenType.String when toNames:
                    map.MsgItoa.Add(short.Parse(key, CultureInfo.InvariantCulture), json.GetString());
                    break;
                case JsonTokenType.Number when !toNames && json.TryGetInt64(out long id):
                    map.MsgAtoi[key] = checked((short)id);
                    break;
            }
        }
        return map;
    }

    /// <summary>The whole frame, as a new array.</summary>
    public byte[] Serialize()
    {
        if (_ProtoObjectSerialize == null)
            throw new InvalidOperationException("NetworkPacket->Serialize MessageContents == null");
        return Serialize(_ProtoObjectName, _ProtoObjectSerialize);
    }

    public static byte[] Serialize(string name, ReadOnlySpan<byte> body)
    {
        if (!msgidmap.MsgAtoi.TryGetValue(name, out short id))
            throw new InvalidOperationException("NetworkPacket->Serialize PacketContent == null; _ProtoObjectName = " + name);
        var frame = Frame.Write(id, body);
        if (frame[4] == CompressType && Log.IsOn(LogLevel.Warn))
            Log.Warn($"msgid: {name}, Serialize total: {body.Length}, buff: {frame.Length - PackHeaderLength}");
        return frame;
    }

    /// <summary>The packet in the frame that starts at index 0, or null when it is cut, unknown or refused.</summary>
    public static NetworkPacket UnSerialize(byte[] data) => UnSerialize(new ArraySegment<byte>(data));

    public static NetworkPacket UnSerialize(ArraySegment<byte> data)
    {
        var bytes = data.Array;
        int total = BigEndianUIntHelper.ParseToInt32(bytes, data.Offset);
        if (data.Count < total || total < PackHeaderLength)
            return null;
        short id = BigEndianUIntHelper.ParseToShort(bytes, data.Offset + 5);
        if (!msgidmap.MsgItoa.TryGetValue(id, out string name))
            return null;
        int body = data.Offset + PackHeaderLength;
        int length = total - PackHeaderLength;
        return (PackCompressType)bytes[data.Offset + 4] switch
        {
            PackCompressType.PCT_None => new NetworkPacket(id, name, bytes.AsSpan(body, length).ToArray()),
            PackCompressType.PCT_ZLIB => Inflate(id, name, bytes, body, length),
            _ => null,
        };
    }

    /// <summary>The message itself. A body that is damaged or of no known class is an error.</summary>
    public IMessage UnSerialize()
    {
        if (_ProtoObject != null || _ProtoObjectSerialize == null)
            return _ProtoObject;
        if (damage != null)
            throw new WireException($"{_ProtoObjectName}: {damage}");
        return _ProtoObject = Messages.Decode(_ProtoObjectName, _ProtoObjectSerialize);
    }

    // A part of a message could be a valid message, so a damaged body must never be decoded.
    private static NetworkPacket Inflate(short id, string name, byte[] bytes, int body, int length)
    {
        var output = new MemoryStream();
        string damage = Zlib.Inflate(bytes, body, length, output);
        if (damage != null)
            Log.Error(damage);
        if (Log.IsOn(LogLevel.Warn))
            Log.Warn($"msgid: {name}, UnSerialize total: {length}, buff: {output.Length}");
        return output.Length == 0 ? null : new NetworkPacket(id, name, output.ToArray(), damage);
    }
}
