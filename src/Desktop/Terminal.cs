using System.Runtime.InteropServices;
using System.Text;

namespace Desktop;

/// <summary>
/// Where the program's words go. A program with a window gets no terminal from Windows: it takes the one that it was started from.
/// After a double-click there is none, and what it says before it fails stands in a box.
/// </summary>
internal static partial class Terminal
{
    private const int ErrorOutput = -12;
    private const uint Parent = uint.MaxValue;
    private const uint ErrorInFront = 0x10010;

    /// <summary>To be called before anything is written.</summary>
    public static void Open(string game)
    {
        if (!OperatingSystem.IsWindows() || GetStdHandle(ErrorOutput) > 0 || AttachConsole(Parent) != 0)
            return;
        var words = new LastLine();
        Console.SetError(words);
        AppDomain.CurrentDomain.UnhandledException += (_, e) => Show(e.ExceptionObject.ToString() ?? "", game);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            if (Environment.ExitCode != 0)
                Show(words.Text, game);
        };
    }

    private static void Show(string text, string game) => MessageBox(0, text, game, ErrorInFront);

    private sealed class LastLine : TextWriter
    {
        public string Text { get; private set; } = "";

        public override Encoding Encoding => Encoding.Unicode;

        public override void WriteLine(string? value) => Text = (value ?? "").Replace("ERROR ", "", StringComparison.Ordinal);
    }

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(uint process);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
