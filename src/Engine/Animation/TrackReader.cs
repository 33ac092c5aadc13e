/*
 * Turns the tracks of a clip into curves over pose channels and picture changes over slots, in the
 * form that SampleClip applies. Read picks the kind of track by the word after the dot; numbers go
 * through AddMoves or AddEach to Add, or straight there. Both lists grow with each call, so take
 * the results after the last track.
 */
namespace Engine;

/// <summary>Reads what one clip moves, key by key: "Hand.turn", "Head.picture", "fall".</summary>
internal sealed class TrackReader(Rig rig, bool isLoop)
{
    private readonly List<(int, CurveUse, PoseCurve)> curves = [];
    private readonly List<(int, float[], int[])> changes = [];

    /// <summary>
    /// Builds a new array at each reading.
    /// </summary>
    public (int Channel, CurveUse Use, PoseCurve Curve)[] Curves => [.. curves];
    public (int Slot, float[] Times, int[] Pictures)[] Changes => [.. changes];

    public void Read(string target, ContentNode keys)
    {
        // Splits at the first dot only: "Hand.turn" gives "Hand" and "turn", while "fall" leaves
        // the channel empty.
        string[] words = target.Split('.', 2);
        string channel = words.Length > 1 ? words[1] : "";
        int slot = rig.FindSlot(words[0]);
        int bone = rig.FindBone(words[0]);
        // Negative for an unknown bone, so only cases that check bone may use it.
        int first = bone * Rig.Channels;
        var times = KeyTimes.Read(keys);
        switch (channel)
        {
            case "picture" when slot >= 0:
                // "none" is looked up as the empty name, for which FindPictures leaves no sprite.
                changes.Add((slot, times, Array.ConvertAll(keys.Items, i => Array.IndexOf(rig.Slots[slot].Pictures, i.Text == "none" ? "" : i.Text))));
                break;
            case "alpha" when slot >= 0:
                Add(rig.SlotChannel(slot), CurveUse.Replace, times, Array.ConvertAll(keys.Items, static i => i.ToFloat()));
                break;
            case "" when target == "fall":
                Add(rig.FallChannel, CurveUse.Replace, times, Array.ConvertAll(keys.Items, static i => i.ToFloat()));
                break;
            case "at" when bone >= 0:
                AddMoves(first, times, keys);
                break;
            case "turn" when bone >= 0:
                AddMoves(first + 3, times, keys);
                break;
            case "aim" when bone >= 0:
                // An aim replaces the rest where a turn adds to it: with a rest of 10, a key of 5
                // gives 5 here and 15 as a turn.
                var rest = rig.Rest[(first + 3)..(first + 6)];
                AddEach(first + 3, CurveUse.Replace, times, Array.ConvertAll(keys.Items, i => i.Text == "rest" ? rest : i.ToFloats(3, 3)));
                break;
            case "scale" when bone >= 0:
                AddEach(first + 6, CurveUse.Scale, times, Array.ConvertAll(keys.Items, ClipSetReader.ReadScale));
                break;
            default:
                throw keys.Error($"'{target}' is no bone with .at, .turn, .aim or .scale, no slot with .picture or .alpha, and not 'fall'");
        }
    }

    /// <summary>On top of the rest; directions in which nothing moves need no curve.</summary>
    private void AddMoves(int first, float[] times, ContentNode keys)
    {
        var moves = Array.ConvertAll(keys.Items, static i => i.ToFloats(3, 3));
        for (int i = 0; i < 3; i++)
        {
            // One key other than 0 is enough to keep the direction, its zero keys included.
            if (Array.Exists(moves, move => move[i] != 0))
                Add(first + i, CurveUse.Add, times, Array.ConvertAll(moves, move => move[i]));
        }
    }

    private void AddEach(int first, CurveUse use, float[] times, float[][] values)
    {
        // The first key sets the number of channels, so there must be one, and the others must be
        // as long.
        for (int i = 0; i < values[0].Length; i++)
            Add(first + i, use, times, Array.ConvertAll(values, value => value[i]));
    }

    private void Add(int channel, CurveUse use, float[] times, float[] values) => curves.Add((channel, use, new PoseCurve(times, values, isLoop)));
}
