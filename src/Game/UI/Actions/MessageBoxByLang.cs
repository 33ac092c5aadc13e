using ZyQBase;

namespace ZyQ;

/// <summary>A dialog with a text of the language tables.</summary>
public class MessageBoxByLang : MessageBoxBase
{
    [Authored] public Variable ContentId;

    /// <summary>Fill the text's placeholders in order.</summary>
    [Authored] public Variable[] vars;

    protected override string GetContent() => default /*shape*/;
}
