/*
 * Turns the pitch texts of voices and tracks into hertz, trying a plain number first and a note
 * name second.
 */
using System.Globalization;
using Engine;

namespace ContentCompiler.Sounds;

/// <summary>Pitches as hertz or as names like C4, F#3, Bb5.</summary>
internal static class Notes
{
    /// <summary>
    /// The index is the number of semitones above C: D is 2, F is 5, A is 9.
    /// </summary>
    private const string Steps = "C D EF G A B";

    public static float ToHertz(ContentNode node) => ToHertz(node.Text) ?? throw node.Error($"'{node.Text}' is neither a number of hertz nor a note like C4");

    public static float? ToHertz(string text)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float hertz))
            return hertz;
        if (text.Length < 2 || Steps.IndexOf(text[0]) is var step && (step < 0 || text[0] == ' '))
            return null;
        int at = 1;
        if (text[at] == '#')
            (step, at) = (step + 1, 2);
        else if (text[at] == 'b')
            (step, at) = (step - 1, 2);
        // F#3 has step 6, so 440 * 2^(-1 - 3/12) gives about 185.
        return int.TryParse(text[at..], NumberStyles.None, CultureInfo.InvariantCulture, out int octave)
            ? 440 * MathF.Pow(2, (octave - 4) + (step - 9) / 12f)
            : null;
    }
}
