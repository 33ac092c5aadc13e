using System.Globalization;
using System.Text;

namespace Server;

/// <summary>What may stand for a player or a guild on everybody's screen.</summary>
internal static class Names
{
    private const int Widest = 14;

    /// <summary>Letters and digits of ASCII are one wide, all else two. Signs that screens read as markup are no names.</summary>
    public static bool IsGood(string name, int widest = Widest)
    {
        if (name.Length == 0 || WidthOf(name) > widest)
            return false;
        foreach (var rune in name.EnumerateRunes())
        {
            if (rune.Value is '<' or '>' or '[' or ']' or '{' or '}' or '\\' || !IsSeen(rune))
                return false;
        }
        return true;
    }

    public static int WidthOf(string text) => text.EnumerateRunes().Sum(static rune => rune.IsAscii && Rune.IsLetterOrDigit(rune) ? 1 : 2);

    /// <summary>Whether a screen has anything to show for it.</summary>
    public static bool IsSeen(Rune rune) => rune != Rune.ReplacementChar && Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.Control
        or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);
}
