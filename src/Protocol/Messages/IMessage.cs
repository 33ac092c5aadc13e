namespace Protocol;

/// <summary>One message of the wire. Every class that the schema makes is one.</summary>
public interface IMessage
{
    /// <summary>Namespace and class, such as "game.GameFrameNtf": the name under which handlers and numbers are kept.</summary>
    string FullName { get; }

    void Encode(ref WireWriter to);

    /// <summary>Reads fields until the reader's end; what this message already holds is replaced, lists grow.</summary>
    void Merge(ref WireReader from);

    void WriteJson(MessageJson json);

    /// <summary>An independent copy, unknown fields included.</summary>
    IMessage Clone();
}

/// <summary>The answer to a request, named after it with "Ack" in place of "Req".</summary>
public interface IAnswer : IMessage
{
    game.ErrorCode ec { get; set; }
}
