/*
 * Reads a recipe into a flat plan of voices and renders that plan to samples. The constructor
 * checks the keys, adds one entry for each voice and, through PlanTrack and PlanChord, one for
 * each note of the tracks, and then settles the length. Render lets each entry add itself to one
 * buffer and runs echo, room, loop closing and loudness over the sum, in that order. Times are in
 * seconds until Render multiplies them by the rate.
 */
using System.Globalization;
using Engine;

namespace ContentCompiler.Sounds;

/// <summary>A sound as text: voices laid over each other, and tracks of notes for music. The same text always gives the same samples.</summary>
internal sealed class SoundRecipe
{
    /// <summary>
    /// Note is in hertz, and 0 leaves the voice at its own pitch. Length is that of this one entry,
    /// which for notes comes from the track's steps.
    /// </summary>
    private readonly List<(Voice Voice, float At, float Length, float Note, float Loudness)> plan = [];
    private readonly int rate;
    private readonly float volume;
    private readonly float[] echo;
    private readonly float room;
    private readonly float peak;
    private readonly bool loop;
    private readonly float length;

    /// <summary>Of the longest track, rests included.</summary>
    private float end;

    public SoundRecipe(ContentNode node)
    {
        node.AllowKeys("length", "rate", "volume", "echo", "voices", "tempo", "tracks", "room", "loop", "peak", "vary");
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
        room = node.GetFloat("room");
        peak = node.GetFloat("peak");
        loop = node.GetBool("loop");
        Vary = node.GetFloat("vary");
        // Seconds for one beat: 0.5 at tempo 120, and at most 3, since slower tempos count as 20.
        float beat = 60 / MathF.Max(20, node.GetFloat("tempo", 120));
        foreach (var track in node["tracks"]?.Items ?? [])
            PlanTrack(track, beat);
        if (plan.Count == 0)
            throw node.Error("a sound has voices or tracks");
        // A loop ends with its longest track so that it repeats in time. A loop made of voices
        // alone has an end of 0 and must give its length, or the check below refuses it.
        length = node.GetFloat("length", loop ? end : plan.Max(static p => p.At + p.Length) + Tail);
        if (!(length > 0 && length <= 600))
            throw node.Error("a sound is longer than nothing and at most 600 seconds long");
    }

    /// <summary>How much each playing may differ in pitch, as a share of it.</summary>
    public float Vary { get; }

    /// <summary>
    /// An echo of [0.25, 0.4] asks for 0.75 seconds and a room for 0.72; the longer one counts.
    /// </summary>
    private float Tail => MathF.Max(echo[1] > 0 ? echo[0] * 3 : 0, room > 0 ? Room.Tail * 0.6f : 0);

    public (float[] Samples, int Rate) Render()
    {
        // A loop gets at least one second more, to catch what rings past its end until Close folds
        // it back.
        float[] samples = new float[(int)((loop ? length + MathF.Max(Tail, 1) : length) * rate)];
        foreach (var (voice, at, own, note, loudness) in plan)
            voice.AddTo(samples, rate, at, own, note, loudness);
        int delay = (int)(echo[0] * rate);
        // Reads samples that already hold echoes, so each echo is echoed again: at 0.4 they come
        // at 0.4, 0.16, 0.064. A delay of 0 would add each sample to itself, and so is left out.
        for (int i = delay; delay > 0 && i < samples.Length; i++)
            samples[i] += samples[i - delay] * echo[1];
        if (room > 0)
            Room.Add(samples, rate, room);
        // After echo and room, so that their tails are folded in too, and before the peak is
        // measured, since folding can raise it.
        if (loop)
            samples = Close(samples);
        // A peak above 0 replaces volume. Silence falls back to volume, as there is nothing to
        // divide by.
        float loudest = peak > 0 ? samples.Max(MathF.Abs) : 0;
        float share = loudest > 0 ? peak / loudest : volume;
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= share;
        return (samples, rate);
    }

    /// <summary>What still sounds at the end of a loop sounds on at its beginning.</summary>
    private float[] Close(float[] samples)
    {
        float[] round = samples[..(int)(length * rate)];
        // The remainder lets a tail longer than the loop go round more than once.
        for (int i = round.Length; i < samples.Length; i++)
            round[i % round.Length] += samples[i];
        return round;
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
                // A hold lasts its steps less the last one, plus the gate: "C4 -" with gate 0.9
                // sounds for 1.9 steps. The "-" words come by here again and are skipped, as is
                // one with no note before it.
                if (words[i] is not ("." or "-"))
                    PlanChord(voice, words[i], notes, at + i * step, step * (held - 1 + gate));
            }
            // Counts all words, so rests at the end of a round keep their time.
            at += words.Length * step;
        }
        end = MathF.Max(end, at);
    }

    private void PlanChord(Voice voice, string word, ContentNode place, float at, float own)
    {
        float loudness = 1;
        // Only one "*" is split off; with two, the word stays whole and fails below as a note.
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
