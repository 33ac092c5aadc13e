using System.Globalization;

namespace ZyQ;

/// <summary>A dialog with a text of the language tables.</summary>
public class MessageBoxByLang : MessageBoxBase
{
    [Authored] public Param<int> ContentId = 0;

    /// <summary>Fill the text's placeholders in order.</summary>
    [Authored] public Variable[] vars = [];

    protected override string GetContent() =>
        string.Format(CultureInfo.InvariantCulture, Lang.Text(ContentId.Value), Array.ConvertAll(vars, static v => v.Raw));
}
