using System.Globalization;
using Protocol;

namespace Desktop;

/// <summary>What the program was asked for on its command line.</summary>
internal sealed class Options
{
    public const string Help = """
        Without any of these the game begins, and shows its keys on the screen.

        --server ADDRESS    plays on another machine's server: its name or number, with :PORT if it isn't the usual one
        --open              lets other machines join this one's server
        --updates ADDRESS   looks there for patches before the game begins: http://127.0.0.1:8080
        --profile NAME      another player on this machine, with settings and an account of his own: letters and digits

        --scene NAME        opens one test scene in place of the game; "list" names them
        --screenshot FILE   saves a frame as PNG and ends
        --after SECONDS     when to take it, in seconds of the scene's life (1)
        --input "2:Escape 3:640,360"
                            keys and taps at these seconds, before the picture is taken; places count from the lower left.
                            "2:+Space" holds, "2:=Pip" writes
        --shots N           that many frames, one file each, to see a movement (1)
        --every SECONDS     between two of them (0.1)
        --measure SECONDS   prints how long frames take and how many draw calls they need, and ends
        --beginning         starts a battle as fast as it goes, prints when what was there, and ends
        --lines             draws how far everybody sees and strikes, and what the bushes cover
        --check             holds what the frame shows against what the scene should show, and ends
        --speed N           all clocks run N times as fast
        --size WxH          the window's size in pixels (1334x750)
        """;

    /// <summary>Whose server; null: this machine's.</summary>
    public string? Server { get; private set; }

    public int ServerPort { get; private set; } = Discovery.UsualPort;
    public bool IsOpen { get; private set; }
    public string? Updates { get; private set; }
    public string? Profile { get; private set; }
    public string? Scene { get; private set; }
    public string? Screenshot { get; private set; }
    public Inputs? Inputs { get; private set; }
    public bool Lines { get; private set; }
    public bool Check { get; private set; }
    public bool Beginning { get; private set; }
    public double Measure { get; private set; }
    public double After { get; private set; } = 1;
    public int Shots { get; private set; } = 1;
    public double Every { get; private set; } = 0.1;
    public double Speed { get; private set; } = 1;
    public int Width { get; private set; } = 1334;
    public int Height { get; private set; } = 750;

    /// <summary>The window may be smaller where the display is: nobody named its size, or wants a picture of it.</summary>
    public bool Fits => !isSized && Screenshot is null && !Check && !Beginning && Measure == 0;

    private bool isSized;

    /// <summary>Null, with a word about it on the error output, when the line makes no sense.</summary>
    public static Options? Parse(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            string name = words[i];
            if (options.TakeSwitch(name))
                continue;
            string? value = i + 1 < words.Length ? words[++i] : null;
            if (value is null || !options.Take(name, value))
            {
                Console.Error.WriteLine($"can't make sense of '{(value is null ? name : $"{name} {value}")}'; --help lists what there is");
                return null;
            }
        }
        return options;
    }

    private bool TakeSwitch(string name)
    {
        switch (name)
        {
            case "--lines":
                return Lines = true;
            case "--check":
                return Check = true;
            case "--beginning":
                return Beginning = true;
            case "--open":
                return IsOpen = true;
            default:
                return false;
        }
    }

    private bool Take(string name, string value)
    {
        switch (name)
        {
            case "--server":
                return TakeServer(value);
            case "--updates":
                Updates = value.TrimEnd('/');
                return Uri.TryCreate(value, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";
            case "--profile":
                Profile = value;
                // It becomes the name of a folder.
                return value.Length is > 0 and <= 32 && value.All(char.IsAsciiLetterOrDigit);
            case "--scene":
                Scene = value;
                return true;
            case "--screenshot":
                Screenshot = value;
                return true;
            case "--input":
                return (Inputs = Inputs.Parse(value)) is not null;
            case "--after":
                return TakeNumber(value, out double after) && (After = after) >= 0;
            case "--shots":
                return TakeNumber(value, out double shots) && (Shots = (int)shots) > 0;
            case "--every":
                return TakeNumber(value, out double every) && (Every = every) > 0;
            case "--measure":
                return TakeNumber(value, out double measure) && (Measure = measure) > 0;
            case "--speed":
                return TakeNumber(value, out double speed) && (Speed = speed) > 0;
            case "--size":
                var sides = value.Split('x');
                if (sides.Length != 2 || !int.TryParse(sides[0], out int width) || !int.TryParse(sides[1], out int height) || width < 1 || height < 1)
                    return false;
                (Width, Height) = (width, height);
                return isSized = true;
            default:
                return false;
        }
    }

    private bool TakeServer(string value)
    {
        bool isAddress = ServerAddress.TryRead(value, Discovery.UsualPort, out string name, out int port);
        (Server, ServerPort) = (name, port);
        return isAddress;
    }

    private static bool TakeNumber(string value, out double number) =>
        double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
