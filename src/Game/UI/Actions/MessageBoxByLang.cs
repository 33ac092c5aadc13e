using System.Globalization;

namespace ZyQ;

/// <summary>A dialog with a text of the language tables.</summary>
public class MessageBoxByLang : MessageBoxBase
{
    [Authored] public Param<int> ContentId = 0;

    /// <summary>Fill the text's placeholders in order.</summary>
    [Authored] public Variable[] vars = [];

    protected override string GetContent()
    {
        string text = Lang.Text(ContentId.Value);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, Array.ConvertAll(vars, static v => v.Raw));
        }
        catch (FormatException e)
        {
            LogError($"text {ContentId.Value} doesn't fit its {vars.Length} variables: {e.Message}");
            return text;
        }
    }
}
