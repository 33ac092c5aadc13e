using System.Globalization;
using Engine;

namespace ContentCompiler.Sounds;

/// <summary>A sound as text: voices laid over each other, and tracks of notes for music. The same text always gives the same samples.</summary>
internal sealed class SoundRecipe
{
    private readonly List<(Voice Voice, float At, float Length, float Note, float Loudness)> plan = [];
    private readonly int rate;
    private readonly float volume;
    private readonly float[] echo;
    private readonly float length;

    public SoundRecipe(ContentNode node)
    {
        node.AllowKeys("length", "rate", "volume", "echo", "voices", "tempo", "tracks");
        rate = node.GetInt("rate", 44100);
        if (rate is < 8000 or > 48000)
            throw node["rate"]!.Error("a rate lies between 8000 and 48000");
        volume = node.GetFloat("volume", 1);
        echo = node["echo"]?.ToFloats(2, 2) ?? [0, 0];
        foreach (var text in node["voices"]?.Items ?? [])
        {
            var voice = new Voice(text);
            plan.Add((voice, voice.At, voice.Length, 0, 1));
        }
        float beat = 60 / MathF.Max(20, node.GetFloat("tempo", 120));
        foreach (var track in node["tracks"]?.Items ?? [])
            PlanTrack(track, beat);
        if (plan.Count == 0)
            throw node.Error("a sound has voices or tracks");
        length = node.GetFloat("length", plan.Max(static p => p.At + p.Length) + (echo[1] > 0 ? echo[0] * 3 : 0));
        if (!(length > 0 && length <= 600))
            throw node.Error("a sound is longer than nothing and at most 600 seconds long");
    }

    public (float[] Samples, int Rate) Render()
    {
        float[] samples = new float[(int)(length * rate)];
        foreach (var (voice, at, own, note, loudness) in plan)
            voice.AddTo(samples, rate, at, own, note, loudness);
        int delay = (int)(echo[0] * rate);
        for (int i = delay; delay > 0 && i < samples.Length; i++)
            samples[i] += samples[i - delay] * echo[1];
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= volume;
        return (samples, rate);
    }

    /// <summary>
    /// Notes in steps: "C4 - E4 . G4*0.5" plays C4 for two steps, E4, a rest, then G4 at half loudness; "|" only helps the eye.
    /// Chords are joined by "+".
    /// </summary>
    private void PlanTrack(ContentNode track, float beat)
    {
        var voice = new Voice(track, "notes", "step", "times", "gate");
        float step = track.GetFloat("step", 1) * beat;
        float gate = track.GetFloat("gate", 0.9f);
        var notes = track["notes"] ?? throw track.Error("a track has notes");
        string[] words = notes.Text.Split([' ', '\n', '|'], StringSplitOptions.RemoveEmptyEntries);
        float at = voice.At;
        for (int round = Math.Clamp(track.GetInt("times", 1), 1, 1000); round > 0; round--)
        {
            for (int i = 0; i < words.Length; i++)
            {
                int held = 1;
                while (i + held < words.Length && words[i + held] == "-")
                    held++;
                if (words[i] is not ("." or "-"))
                    PlanChord(voice, words[i], notes, at + i * step, step * (held - 1 + gate));
            }
            at += words.Length * step;
        }
    }

    private void PlanChord(Voice voice, string word, ContentNode place, float at, float own)
    {
        float loudness = 1;
        if (word.Split('*') is [var names, var share])
        {
            word = names;
            if (!float.TryParse(share, NumberStyles.Float, CultureInfo.InvariantCulture, out loudness))
                throw place.Error($"'{share}' is no loudness");
        }
        foreach (string name in word.Split('+'))
            plan.Add((voice, at, own, Notes.ToHertz(name) ?? throw place.Error($"'{name}' is no note"), loudness));
    }
}
