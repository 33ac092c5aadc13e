namespace Engine;

public enum InputKind
{
    Move,
    Down,
    Up,
    KeyDown,
    KeyUp,
    Text,

    /// <summary>Y holds the lines that it turned, upwards positive; the pointer stays where it is.</summary>
    Wheel,
}

/// <summary>One change of a pointer or key, in screen pixels with the origin bottom left.</summary>
public readonly record struct InputEvent(InputKind Kind, int Pointer, float X, float Y, Key Key = Key.None, string? Text = null);

/// <summary>What a window or a test gives to the engine: real time, input, screen and device.</summary>
public abstract class Host
{
    /// <summary>Filled by the host, emptied by each frame, in arrival order.</summary>
    public Queue<InputEvent> Input { get; } = new();

    /// <summary>Unscaled seconds since start, never back.</summary>
    public abstract double RealTime { get; }

    public abstract int ScreenWidth { get; }
    public abstract int ScreenHeight { get; }

    /// <summary>What was copied last, here or elsewhere.</summary>
    public virtual string Clipboard { get; set; } = "";

    public virtual void OpenLink(string url) => Log.Info($"link: {url}");

    /// <summary>Fits the picture inside the window; never changes the desktop.</summary>
    public virtual void SetResolution(int width, int height)
    {
    }

    /// <summary>A picture was loaded and will soon be drawn.</summary>
    public virtual void Expect(Texture texture)
    {
    }

    /// <summary>A sound to hear now. A host without a device keeps silent.</summary>
    public virtual void PlaySound(AudioSource source, AudioClip clip, float volume)
    {
    }

    /// <summary>The source's loop starts, stops or changes its loudness.</summary>
    public virtual void UpdateSource(AudioSource source)
    {
    }
}

/// <summary>The engine without a window: its clock is driven by hand, its pointers and keys are pressed by the caller.</summary>
public sealed class HeadlessHost : Host
{
    private double realTime;

    /// <summary>Real seconds that pass from one look at the clock to the next. Above 0, work takes its time within a frame, too.</summary>
    public double SecondsPerLook { get; set; }

    public HeadlessHost(int width = 1334, int height = 750)
    {
        Width = width;
        Height = height;
        App.Start(this);
    }

    public int Width { get; set; }
    public int Height { get; set; }
    public override double RealTime => realTime += SecondsPerLook;
    public override int ScreenWidth => Width;
    public override int ScreenHeight => Height;

    private const int MostSounds = 4096;

    /// <summary>The latest sounds that would have been heard, by clip name.</summary>
    public List<string> PlayedSounds { get; } = [];

    public void Frame(float dt = 1f / 60)
    {
        realTime += dt;
        App.Frame(dt);
    }

    public void Run(double seconds, float dt = 1f / 60)
    {
        for (double done = 0; done < seconds - dt * 0.5; done += dt)
            Frame(dt);
    }

    /// <summary>Moves the real clock inside a frame.</summary>
    public void Advance(double seconds) => realTime += seconds;

    public void Press(int pointer, float x, float y) => Input.Enqueue(new InputEvent(InputKind.Down, pointer, x, y));
    public void Move(int pointer, float x, float y) => Input.Enqueue(new InputEvent(InputKind.Move, pointer, x, y));
    public void Release(int pointer, float x, float y) => Input.Enqueue(new InputEvent(InputKind.Up, pointer, x, y));
    public void Wheel(float lines) => Input.Enqueue(new InputEvent(InputKind.Wheel, 0, 0, lines));
    public void KeyDown(Key key) => Input.Enqueue(new InputEvent(InputKind.KeyDown, 0, 0, 0, key));
    public void KeyUp(Key key) => Input.Enqueue(new InputEvent(InputKind.KeyUp, 0, 0, 0, key));

    /// <summary>Pressed and let go before the next frame.</summary>
    public void Key(Key key)
    {
        KeyDown(key);
        KeyUp(key);
    }

    public override void PlaySound(AudioSource source, AudioClip clip, float volume)
    {
        if (PlayedSounds.Count == MostSounds)
            PlayedSounds.RemoveRange(0, MostSounds / 2);
        PlayedSounds.Add(clip.Name);
    }
}
