namespace Engine;

/// <summary>Sounds that are turned down and muted together.</summary>
public sealed class MixerGroup : EngineObject
{
    public float Volume { get; set; } = 1;
    public bool Mute { get; set; }
}

public static class Mixer
{
    private static readonly Dictionary<string, MixerGroup> Groups = new(StringComparer.Ordinal);

    internal static void Reset() => Groups.Clear();

    /// <summary>The group of that name, made at its first mention.</summary>
    public static MixerGroup Group(string name)
    {
        if (!Groups.TryGetValue(name, out var group))
            Groups[name] = group = new MixerGroup { Name = name };
        return group;
    }
}

/// <summary>A place that sounds. Without a sound device it is silent and keeps its state.</summary>
public sealed class AudioSource : Component
{
    private bool playing;
    private float volume = 1;
    private bool mute;

    [Authored]
    public AudioClip? Clip { get; set; }

    [Authored]
    public bool Loop { get; set; }

    [Authored]
    public bool PlayOnActivate { get; set; }

    [Authored]
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            App.Host?.UpdateSource(this);
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            mute = value;
            App.Host?.UpdateSource(this);
        }
    }

    /// <summary>Content names a group by any word; those of the same word are one.</summary>
    [Authored]
    public MixerGroup? Output { get; set; }

    public bool IsPlaying => playing;

    /// <summary>One more voice; it sounds to its end whatever the source does.</summary>
    public void PlayOnce(AudioClip? clip, float volume = 1)
    {
        if (clip is not null && !mute && Output is not { Mute: true })
            App.Host?.PlaySound(this, clip, volume * this.volume * (Output?.Volume ?? 1));
    }

    public void Play()
    {
        playing = true;
        App.Host?.UpdateSource(this);
    }

    public void Stop()
    {
        playing = false;
        App.Host?.UpdateSource(this);
    }

    protected internal override void OnActivated()
    {
        if (PlayOnActivate)
            Play();
    }

    protected internal override void OnDeactivated() => Stop();
}
