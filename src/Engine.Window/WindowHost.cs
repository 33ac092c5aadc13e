using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Window;

/// <summary>The engine in a native window, driven by the real clock.</summary>
public sealed unsafe class WindowHost : Host, IDisposable
{
    /// <summary>A longer frame is cut, so that a stall doesn't become a leap.</summary>
    private const double LongestFrame = 0.333;

    /// <summary>Milliseconds: a battle has 15 steps a second, and may not fall behind.</summary>
    private const int UnseenPause = 30;

    /// <summary>No such interface, version or format of OpenGL, no display, or no word why.</summary>
    private static readonly string[] Hopeless = ["Error: 65542", "Error: 65543", "Error: 65545", "Error: 65550", "Failed to initialize"];

    /// <summary>The last word of the system on what is wrong; the one that it gives up with can be empty of reasons.</summary>
    private static string? reason;

    private readonly Stopwatch watch = Stopwatch.StartNew();
    private readonly WindowPlace place = new();
    private readonly WindowInput input;
    private readonly SoundOutput sounds = new();
    private readonly Painter painter;
    private double passed;
    private double speed = 1;
    private TimeSpan since;
    private double lastFrame;
    private (int Width, int Height) resolution;
    private int targetFps;
    private bool focused = true;
    private bool minimised;

    /// <param name="fits">Whether a window too large for the display takes the same shape in what room there is.</param>
    public WindowHost(string title, int width = 1334, int height = 750, bool waitForScreen = true, bool fits = false)
    {
        // Drawing stops by itself where nobody looks; the rest of the loop mustn't.
        const ConfigFlags always = ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow;
        Raylib.SetConfigFlags(always | (waitForScreen ? ConfigFlags.VSyncHint : 0) | (fits ? ConfigFlags.HiddenWindow : 0));
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&EndWithoutWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetMouseScale(1, 1);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(320, 180);
        if (fits)
        {
            place.Fit(width, height);
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        }
        WaitsForScreen = waitForScreen;
        input = new WindowInput(place);
        painter = new Painter();
        App.Start(this);
    }

    public override double RealTime => passed + (watch.Elapsed - since).TotalSeconds * speed;

    public override int ScreenWidth => resolution.Width > 0 ? resolution.Width : Math.Max(1, Raylib.GetRenderWidth());
    public override int ScreenHeight => resolution.Height > 0 ? resolution.Height : Math.Max(1, Raylib.GetRenderHeight());

    /// <summary>How much faster than life all clocks of the engine go, but for the wall clock.</summary>
    public double Speed
    {
        get => speed;
        set
        {
            passed = RealTime;
            since = watch.Elapsed;
            speed = value;
        }
    }

    /// <summary>Off: frames follow each other as fast as they can.</summary>
    public bool WaitsForScreen { get; }

    /// <summary>Of the last frame.</summary>
    public int DrawCalls => painter.DrawCalls;

    /// <summary>A file of Windows with PNGs in it. The system takes the size that it needs.</summary>
    public void SetIcon(Stream file)
    {
        if (OperatingSystem.IsMacOS())
            return;
        const int head = 6, entry = 16, lengthAt = 8;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        var sizes = new Raylib_cs.Image[BitConverter.ToUInt16(bytes, head - sizeof(ushort))];
        for (int i = 0; i < sizes.Length; i++)
        {
            var at = bytes.AsSpan(head + i * entry + lengthAt);
            sizes[i] = Raylib.LoadImageFromMemory(".png", bytes.AsSpan(BitConverter.ToInt32(at[sizeof(int)..]), BitConverter.ToInt32(at)).ToArray());
        }
        fixed (Raylib_cs.Image* first = sizes)
            Raylib.SetWindowIcons(first, sizes.Length);
        foreach (var size in sizes)
            Raylib.UnloadImage(size);
    }

    /// <summary>Runs until the window is closed or the program asks to end.</summary>
    public void Run()
    {
        while (Frame())
        {
        }
    }

    /// <summary>One frame, with its picture if anybody can see it. False when it was the last.</summary>
    public bool Frame()
    {
        Advance();
        bool isSeen = Sight.IsSeen(focused);
        Wakefulness.Keep(isSeen && Screen.NeverSleep);
        if (isSeen)
        {
            Paint();
            Present();
        }
        else
        {
            Thread.Sleep(UnseenPause);
            Raylib.PollInputEvents();
        }
        return !App.QuitRequested && !(Raylib.WindowShouldClose() && MayClose());
    }

    private static bool MayClose()
    {
        if (App.MayClose?.Invoke() != false)
            return true;
        // Nobody could read the question.
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();
        return false;
    }

    /// <summary>Hands the real time that has passed to the engine; at a higher speed in several steps.</summary>
    public void Advance()
    {
        place.Follow();
        input.Read(this, View);
        TellFocus();
        double now = RealTime;
        double dt = Math.Min(now - lastFrame, LongestFrame * speed);
        lastFrame = now;
        int steps = Math.Max(1, (int)Math.Ceiling(speed - 0.001));
        for (int i = 0; i < steps && !App.QuitRequested; i++)
            App.Frame((float)(dt / steps));
        sounds.Update();
    }

    /// <summary>Draws what the engine holds now.</summary>
    public void Paint()
    {
        Raylib.BeginDrawing();
        painter.Draw(View);
    }

    /// <summary>Shows the picture, waits for the next frame's time, and polls the devices.</summary>
    public void Present()
    {
        int wanted = WaitsForScreen ? Screen.TargetFps : 0;
        if (wanted != targetFps)
            Raylib.SetTargetFPS(targetFps = wanted);
        Raylib.EndDrawing();
    }

    /// <summary>The picture last drawn. Call it between <see cref="Paint"/> and <see cref="Present"/>.</summary>
    public Screenshot TakePicture()
    {
        int width = Raylib.GetRenderWidth();
        int height = Raylib.GetRenderHeight();
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        try
        {
            return new Screenshot(width, height, new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray());
        }
        finally
        {
            Raylib.MemFree(pixels);
        }
    }

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public override void OpenLink(string url) => Raylib.OpenURL(url);

    public override void SetResolution(int width, int height) =>
        resolution = width > 0 && height > 0 ? (width, height) : default;

    public override void Expect(Texture texture) => painter.Expect(texture);

    public override void PlaySound(AudioSource source, AudioClip clip, float volume) => sounds.PlayOnce(clip, volume);
    public override void UpdateSource(AudioSource source) => sounds.Follow(source);

    public void Dispose()
    {
        App.Shutdown();
        sounds.Dispose();
        painter.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>Where the picture lies in the window: all of it, or the largest part with the wanted proportions.</summary>
    private Clip View
    {
        get
        {
            int width = Raylib.GetRenderWidth();
            int height = Raylib.GetRenderHeight();
            if (resolution.Width == 0)
                return new Clip(0, 0, width, height);
            double scale = Math.Min((double)width / resolution.Width, (double)height / resolution.Height);
            int usedWidth = (int)(resolution.Width * scale);
            int usedHeight = (int)(resolution.Height * scale);
            return new Clip((width - usedWidth) / 2, (height - usedHeight) / 2, usedWidth, usedHeight);
        }
    }

    /// <summary>Without a window the drawing library says so, goes on all the same, and crashes. This is the last moment to end with a clear word.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void EndWithoutWindow(int level, sbyte* text, sbyte* arguments)
    {
        string said = Logging.GetLogMessage((nint)text, (nint)arguments);
        const string description = "Description: ";
        if (said.IndexOf(description, StringComparison.Ordinal) is >= 0 and int start)
            reason = said[(start + description.Length)..].Trim();
        if (!Array.Exists(Hopeless, h => said.StartsWith("GLFW: " + h, StringComparison.Ordinal)))
            return;
        Log.Error($"no window can be opened; it takes a desktop with OpenGL 3.3 or newer ({reason ?? said})");
        Environment.Exit(1);
    }

    private void TellFocus()
    {
        if (Raylib.IsWindowFocused() != focused)
        {
            place.TellFocus(focused = !focused);
            App.TellFocus(focused);
        }
        if (Raylib.IsWindowMinimized() != minimised)
            App.TellPause(minimised = !minimised);
    }
}
