using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Window;

/// <summary>Voices for what the engine plays. Without a sound device it takes every call and stays silent.</summary>
internal sealed unsafe class SoundOutput : IDisposable
{
    /// <summary>Of one sound at a time; the oldest begins anew for the next.</summary>
    private const int VoicesOfOne = 6;

    /// <summary>So many at full loudness fill the ear: what comes on top is turned down, so that a crowd stays readable and nothing is cut off.</summary>
    private const float FullEar = 1.6f;

    private sealed class Samples
    {
        public Sound Sound;
        public readonly List<Sound> Voices = [];
        public float Volume;
        public int Next;
    }

    /// <summary>What a source plays by itself, apart from the single sounds.</summary>
    private sealed class Running
    {
        public required AudioSource Source;
        public required AudioClip Clip;
        public Sound Voice;
        public float Volume = -1;
    }

    private readonly Dictionary<string, Samples?> known = new(StringComparer.Ordinal);
    private readonly List<Running> running = [];
    private readonly bool ready;

    public SoundOutput()
    {
        if (MayHaveDevice())
        {
            Raylib.InitAudioDevice();
            ready = Raylib.IsAudioDeviceReady();
        }
        if (!ready)
            Log.Info("there is no sound device: the program is silent");
    }

    public void PlayOnce(AudioClip clip, float volume)
    {
        if (!ready || volume <= 0 || Find(clip) is not { } samples)
            return;
        int place = samples.Voices.FindIndex(static v => !Raylib.IsSoundPlaying(v));
        if (place < 0 && samples.Voices.Count < VoicesOfOne)
        {
            place = samples.Voices.Count;
            samples.Voices.Add(Raylib.LoadSoundAlias(samples.Sound));
        }
        var voice = samples.Voices[place >= 0 ? place : samples.Next++ % VoicesOfOne];
        samples.Volume = Math.Min(volume, 1) * Math.Min(1, FullEar / (FullEar * 0.5f + Crowd()));
        Raylib.SetSoundVolume(voice, samples.Volume);
        if (clip.Vary > 0)
            Raylib.SetSoundPitch(voice, 1 + clip.Vary * (Random.Shared.NextSingle() * 2 - 1));
        Raylib.PlaySound(voice);
    }

    /// <summary>The loudness of all single sounds that are on now.</summary>
    private float Crowd()
    {
        float sum = 0;
        foreach (var samples in known.Values)
        {
            for (int i = 0; i < samples?.Voices.Count; i++)
                sum += Raylib.IsSoundPlaying(samples.Voices[i]) ? samples.Volume : 0;
        }
        return sum;
    }

    /// <summary>The source started, stopped, or changed its loudness.</summary>
    public void Follow(AudioSource source)
    {
        if (!ready)
            return;
        int at = running.FindIndex(r => r.Source == source);
        bool wanted = source.IsPlaying && source.Clip.Alive() is not null;
        if (at >= 0 && (!wanted || running[at].Clip != source.Clip))
        {
            End(running[at]);
            running.RemoveAt(at);
            at = -1;
        }
        if (at >= 0 || !wanted || Find(source.Clip!) is not { } samples)
            return;
        var started = new Running { Source = source, Clip = source.Clip!, Voice = Raylib.LoadSoundAlias(samples.Sound) };
        SetVolume(started);
        Raylib.PlaySound(started.Voice);
        running.Add(started);
    }

    /// <summary>Once a frame: loops begin anew, and mixers may have been turned.</summary>
    public void Update()
    {
        for (int i = running.Count - 1; i >= 0; i--)
        {
            var voice = running[i];
            SetVolume(voice);
            if (Raylib.IsSoundPlaying(voice.Voice))
                continue;
            if (voice.Source.Loop)
            {
                Raylib.PlaySound(voice.Voice);
                continue;
            }
            End(voice);
            running.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        if (!ready)
            return;
        running.ForEach(End);
        foreach (var samples in known.Values)
        {
            if (samples is null)
                continue;
            samples.Voices.ForEach(Raylib.UnloadSoundAlias);
            Raylib.UnloadSound(samples.Sound);
        }
        Raylib.CloseAudioDevice();
    }

    /// <summary>Where there is nothing to play on, the system's sound library would fill the error output with complaints.</summary>
    private static bool MayHaveDevice() =>
        !OperatingSystem.IsLinux()
        || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
        || Directory.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse"));

    private static void End(Running voice)
    {
        Raylib.StopSound(voice.Voice);
        Raylib.UnloadSoundAlias(voice.Voice);
    }

    private static void SetVolume(Running voice)
    {
        var source = voice.Source;
        var group = source.Output.Alive();
        float volume = source.Mute || group is { Mute: true } ? 0 : Math.Clamp(source.Volume * (group?.Volume ?? 1), 0, 1);
        if (volume == voice.Volume)
            return;
        voice.Volume = volume;
        Raylib.SetSoundVolume(voice.Voice, volume);
    }

    private Samples? Find(AudioClip clip)
    {
        if (known.TryGetValue(clip.Path, out var samples))
            return samples;
        var bytes = Assets.ReadRaw("wave", clip.Path);
        if (bytes.IsEmpty)
        {
            Log.Warn($"the sound '{clip.Path}' has no samples");
            return known[clip.Path] = null;
        }
        // Ogg files begin with their name; everything else is taken for a plain wave file.
        string kind = bytes.StartsWith("OggS"u8) ? ".ogg" : ".wav";
        Wave wave;
        fixed (byte* data = bytes)
        {
            nint name = Marshal.StringToCoTaskMemUTF8(kind);
            wave = Raylib.LoadWaveFromMemory((sbyte*)name, data, bytes.Length);
            Marshal.FreeCoTaskMem(name);
        }
        var sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return known[clip.Path] = Raylib.IsSoundValid(sound) ? new Samples { Sound = sound } : null;
    }
}
