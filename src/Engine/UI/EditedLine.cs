using System.Globalization;

namespace Engine;

/// <summary>A line of text while somebody writes it: where the caret stands and what is chosen. Characters that belong together move together.</summary>
internal sealed class EditedLine
{
    /// <summary>The other end of what is chosen; nothing is while the caret stands on it.</summary>
    private int anchor;

    public string Value { get; private set; } = "";
    public int Caret { get; private set; }
    public int MaxLength { get; set; } = 64;

    public int ChosenFrom => Math.Min(anchor, Caret);
    public int ChosenTo => Math.Max(anchor, Caret);
    public string Chosen => Value[ChosenFrom..ChosenTo];

    /// <summary>The caret goes behind it. What is too long loses its end.</summary>
    public void Set(string value)
    {
        Value = Cut(Clean(value), MaxLength);
        MoveTo(Value.Length);
    }

    /// <summary>Takes the place of what is chosen, as far as there is room.</summary>
    public void Insert(string text)
    {
        string kept = Value.Remove(ChosenFrom, ChosenTo - ChosenFrom);
        string added = Cut(Clean(text), MaxLength - kept.Length);
        int at = ChosenFrom;
        Value = kept.Insert(at, added);
        MoveTo(at + added.Length);
    }

    /// <summary>What is chosen, else one character on that side of the caret.</summary>
    public void Delete(int way)
    {
        if (anchor == Caret)
            Caret = Next(way);
        Insert("");
    }

    public void Move(int way, bool choose)
    {
        if (!choose && anchor != Caret)
            MoveTo(way < 0 ? ChosenFrom : ChosenTo);
        else
            MoveTo(Next(way), choose);
    }

    public void MoveTo(int place, bool choose = false)
    {
        Caret = Math.Clamp(place, 0, Value.Length);
        if (!choose)
            anchor = Caret;
    }

    public void ChooseAll()
    {
        anchor = 0;
        Caret = Value.Length;
    }

    private int Next(int way)
    {
        if (way > 0)
            return Caret + StringInfo.GetNextTextElementLength(Value.AsSpan(Caret));
        int before = 0;
        for (int at = 0; at < Caret; at += StringInfo.GetNextTextElementLength(Value.AsSpan(at)))
            before = at;
        return before;
    }

    private static string Cut(string text, int room)
    {
        int end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text.AsSpan(end)) is var next && next <= room)
            end = next;
        return text[..end];
    }

    /// <summary>One line without signs that nobody sees.</summary>
    private static string Clean(string text)
    {
        text = text.ReplaceLineEndings(" ");
        return text.Any(char.IsControl) ? string.Concat(text.Where(static c => !char.IsControl(c))) : text;
    }
}
