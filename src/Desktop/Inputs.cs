using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>Keys and taps at given moments, for pictures of what somebody has to open first: "2:Escape 3.5:640,360". With a + they are held: "4:+1080,180". Behind a = stands what is written: "5:=Pip".</summary>
internal sealed class Inputs
{
    private readonly Queue<(double Time, Key Key, Vec2 Place, bool IsHeld, string? Text)> waiting = new();

    /// <summary>Null when it makes no sense. Places count from the lower left.</summary>
    public static Inputs? Parse(string text)
    {
        var inputs = new Inputs();
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int colon = word.IndexOf(':');
            if (colon < 0 || !TryNumber(word[..colon], out float time))
                return null;
            string what = word[(colon + 1)..];
            bool isHeld = what.StartsWith('+');
            var sides = what.TrimStart('+').Split(',');
            if (what.StartsWith('='))
                inputs.waiting.Enqueue((time, Key.None, default, false, what[1..]));
            else if (sides.Length == 2 && TryNumber(sides[0], out float x) && TryNumber(sides[1], out float y))
                inputs.waiting.Enqueue((time, Key.None, new Vec2(x, y), isHeld, null));
            else if (Enum.TryParse(sides[0], ignoreCase: true, out Key key))
                inputs.waiting.Enqueue((time, key, default, isHeld, null));
            else
                return null;
        }
        return inputs;
    }

    /// <summary>Enters what is due, one thing a frame.</summary>
    public void Feed(Host host)
    {
        if (waiting.Count == 0 || waiting.Peek().Time > Clock.GameTime)
            return;
        var (_, key, place, isHeld, text) = waiting.Dequeue();
        if (text is not null)
        {
            host.Input.Enqueue(new InputEvent(InputKind.Text, 0, 0, 0, Key.None, text));
            return;
        }
        bool isKey = key != Key.None;
        host.Input.Enqueue(new InputEvent(isKey ? InputKind.KeyDown : InputKind.Down, 0, place.X, place.Y, key));
        if (!isHeld)
            host.Input.Enqueue(new InputEvent(isKey ? InputKind.KeyUp : InputKind.Up, 0, place.X, place.Y, key));
    }

    private static bool TryNumber(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
