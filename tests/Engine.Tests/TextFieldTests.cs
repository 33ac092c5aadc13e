/*
 * Drives one TextField through the host's input queue and checks its value, its focus, its caret
 * and what the game hears of the keys. The constructor shows a field with room for eight
 * characters. Press turns a word into a key stroke or hands it to Type, which queues text and
 * plays a frame. Input takes effect in a frame, so a test has to play one before it looks.
 */
namespace Engine.Tests;

/// <summary>Writes into fields as a person does, with a finger and a keyboard.</summary>
public class TextFieldTests : IDisposable
{
    private readonly HeadlessHost host = new(1000, 600);
    private readonly TextField field;

    public TextFieldTests()
    {
        // The field is centred on (300, 100) and 200 wide, so it reaches from x = 200 to 400: a
        // tap at 202 hits its left edge, one at (800, 400) misses it.
        var made = TestScreen.Show("""
            name: Name
            rect: { anchor: left bottom, at: [300, 100], size: [200, 50] }
            components: [Image, TextField: { line: !ref Window/Line, caret: !ref Window/Caret, hint: !ref Window/Hint, maxLength: 8 }]
            children:
              - name: Window
                rect: { anchor: fill }
                components: [Mask]
                children:
                  - { name: Hint, rect: { anchor: fill }, components: [ Text: { value: Name } ] }
                  - { name: Line, rect: { anchor: fill, pivot: [0, 0.5] }, components: [ Text: { wrap: false, align: Left } ] }
                  - { name: Caret, rect: { anchor: left high, pivot: [0, 0.5], size: [2, 0] }, components: [Image] }
            """);
        field = made.Get<TextField>()!;
    }

    public void Dispose() => App.Reset();

    [Fact]
    public void Keys_write_only_where_somebody_writes_and_are_silent_for_the_game_meanwhile()
    {
        Type("a");
        Assert.Equal("", field.Value);
        host.Tap(300, 100);
        host.KeyDown(Key.W);
        Type("w");
        Assert.Equal("w", field.Value);
        Assert.False(Keys.IsHeld(Key.W));
        host.KeyUp(Key.W);
        host.Tap(800, 400);
        host.KeyDown(Key.W);
        bool heard = false;
        // WentDown is asked from within an update, because it tells of the frame in which the key
        // went down.
        TestScreen.Show("{ name: Ear, rect: {}, components: [] }").Add<Ear>().Heard = () => heard |= Keys.WentDown(Key.W);
        host.Frame();
        Assert.True(heard);
        Assert.Equal("w", field.Value);
    }

    /// <summary>
    /// While something is written, Escape is used up by the field. Tab also ends the writing but is
    /// still held for the game. Neither hands the line in nor clears it, so Enter later delivers
    /// Pip, once.
    /// </summary>
    [Fact]
    public void Enter_hands_the_line_in_and_escape_leaves_it()
    {
        var handedIn = new List<string>();
        field.Submitted.Add(handedIn.Add);
        field.Focus();
        Type("Pip");
        host.KeyDown(Key.Escape);
        host.Frame();
        Assert.False(field.IsFocused);
        Assert.False(Keys.IsHeld(Key.Escape));
        host.KeyUp(Key.Escape);
        field.Focus();
        host.KeyDown(Key.Tab);
        host.Frame();
        Assert.False(field.IsFocused);
        Assert.True(Keys.IsHeld(Key.Tab));
        host.KeyUp(Key.Tab);
        Assert.Empty(handedIn);
        field.Focus();
        host.Key(Key.Enter);
        host.Frame();
        Assert.Equal(["Pip"], handedIn);
        Assert.False(field.IsFocused);
        // With nothing written, Escape is for the page.
        field.Value = "";
        field.Focus();
        host.KeyDown(Key.Escape);
        host.Frame();
        Assert.False(field.IsFocused);
        Assert.True(Keys.IsHeld(Key.Escape));
    }

    /// <summary>
    /// Focus puts the caret at the end. The limit of 8 counts UTF-16 units: the smiley takes two,
    /// so it fits after six digits, leaving no room for x, and is refused whole after seven.
    /// Backspace takes a Thai letter together with its tone mark. Copying or cutting with nothing
    /// selected keeps the clipboard. A line break becomes a blank, and a control character is
    /// dropped.
    /// </summary>
    [Theory]
    [InlineData("abc", "Left Left x", "axbc")]
    [InlineData("abc", "Home Delete x", "xbc")]
    [InlineData("abc", "Backspace Backspace", "a")]
    [InlineData("abc", "Shift+Left Shift+Left x", "ax")]
    [InlineData("abc", "Control+A x", "x")]
    [InlineData("abc", "Control+A Control+C End Control+V", "abcabc")]
    [InlineData("abc", "Home Shift+Right Control+X End Control+V", "bca")]
    [InlineData("abc", "Control+A Control+C End Control+C Control+X Control+V", "abcabc")]
    [InlineData("12345678", "x", "12345678")]
    [InlineData("123456", "🙂x", "123456🙂")]
    [InlineData("1234567", "🙂", "1234567")]
    [InlineData("ก้น", "Left Backspace", "น")]
    [InlineData("a\nb\u0007c", "", "a bc")]
    public void Lines_are_edited_by_whole_characters(string before, string keys, string after)
    {
        field.Value = before;
        field.Focus();
        foreach (string word in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Press(word);
        Assert.Equal(after, field.Value);
    }

    /// <summary>
    /// With IsWrittenAnew the first tap leaves the old text to be replaced by the next letter. A
    /// second tap sets the caret instead, here before the P, since 202 is at the left edge.
    /// </summary>
    [Theory]
    [InlineData(false, false, "?Pip")]
    [InlineData(true, false, "?")]
    [InlineData(true, true, "?Pip")]
    public void What_is_suggested_goes_with_the_first_letter_unless_a_second_tap_says_where(bool isWrittenAnew, bool isTappedTwice, string after)
    {
        field.IsWrittenAnew = isWrittenAnew;
        field.Value = "Pip";
        for (int i = 0; i < (isTappedTwice ? 2 : 1); i++)
            host.Tap(202, 100);
        Type("?");
        Assert.Equal(after, field.Value);
    }

    [Fact]
    public void A_held_key_repeats()
    {
        field.Value = "12345678";
        field.Focus();
        host.KeyDown(Key.Backspace);
        host.Run(0.3);
        Assert.Equal("1234567", field.Value);
        host.Run(0.3);
        // The first stroke took one character at once. After the delay, three to six more must
        // have gone by 0.6 s.
        Assert.InRange(field.Value.Length, 1, 4);
        host.KeyUp(Key.Backspace);
        host.Frame();
        string left = field.Value;
        host.Run(1);
        Assert.Equal(left, field.Value);
    }

    [Fact]
    public void The_caret_goes_where_the_finger_points_and_stays_in_sight()
    {
        // Raised first, since the text has 30 characters and the field was made for 8.
        field.MaxLength = 100;
        field.Value = "wide and wider and wider still";
        field.Focus();
        host.Frame();
        float caret = field.Caret!.Rect.Anchored.X;
        Assert.InRange(caret, 150, 200);
        // The line is wider than its window, so it has moved left to keep the caret within the 200
        // units.
        Assert.True(field.Line!.Rect.Anchored.X < -100);
        host.Tap(202, 100);
        Type("!");
        // The same tap means another place in a moved line: here it falls in the middle of the
        // text, and after Home before its first letter.
        Assert.NotEqual('!', field.Value[^1]);
        Press("Home");
        Assert.Equal(0, field.Line.Rect.Anchored.X);
        host.Tap(202, 100);
        Type("?");
        Assert.StartsWith("?", field.Value, StringComparison.Ordinal);
    }

    /// <summary>
    /// A word that names a key is pressed, with at most one modifier before a plus; other words are
    /// typed. Parsing minds upper and lower case, so "A" is the key and "x" is text. A word of
    /// digits would be taken for a key's number, so it has to go through Type.
    /// </summary>
    private void Press(string word)
    {
        string[] parts = word.Split('+');
        if (Enum.TryParse<Key>(parts[^1], out var key))
        {
            if (parts.Length > 1)
                host.KeyDown(Enum.Parse<Key>(parts[0]));
            host.Key(key);
            if (parts.Length > 1)
                host.KeyUp(Enum.Parse<Key>(parts[0]));
            host.Frame();
        }
        else
        {
            Type(word);
        }
    }

    private void Type(string text)
    {
        // By runes, so that a character of two UTF-16 units arrives as one event.
        foreach (var letter in text.EnumerateRunes())
            host.Input.Enqueue(new InputEvent(InputKind.Text, 0, 0, 0, Key.None, letter.ToString()));
        host.Frame();
    }

    private sealed class Ear : Component
    {
        public Action? Heard;

        protected internal override void OnUpdate() => Heard?.Invoke();
    }
}
