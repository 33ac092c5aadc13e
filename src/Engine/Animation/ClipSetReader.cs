/*
 * Builds a ClipSet from content: a rig with its rest pose, the materials, and a table of clips by
 * name. Read first lays the text over the base it uses, then reads materials and bones, then
 * slots, which refer to both by index, then actions, which need the finished rig. ReadBones starts
 * the list of rest numbers and ReadSlots goes on with it, so their order fixes the layout of the
 * pose. Last, NameAll enters each action under many names, for headings, mirrored sides and turns.
 */
namespace Engine;

/// <summary>Makes a character from its text, and all its headings from the few lines that say how it moves.</summary>
internal static class ClipSetReader
{
    /// <summary>
    /// "use" has to be allowed although WithBase has dealt with it, because Merge keeps the key.
    /// </summary>
    private static readonly string[] Sections = ["use", "prefix", "size", "materials", "bones", "slots", "clips", "turnLength"];

    /// <summary>The ends that the game puts behind the character's name; any other action ends in its own name.</summary>
    private static readonly Dictionary<string, string> Codes = new(StringComparer.Ordinal)
    {
        ["idle"] = "_I",
        ["walk"] = "_W",
        ["hit"] = "_H",
        ["stun"] = "_STN",
        ["death"] = "_D",
        ["jump"] = "_J",
    };

    public static ClipSet Read(ContentNode node)
    {
        node = WithBase(node, []);
        node.AllowKeys(Sections);
        var materials = ReadMaterials(node);
        var names = Array.ConvertAll(materials, static m => m.Name);
        var bones = ReadBones(node, out var rest);
        var rig = ReadSlots(node, bones, rest, names);
        var actions = ReadActions(node, rig);
        return new ClipSet(rig, node.GetFloat("size", 1), materials, NameAll(node, actions));
    }

    /// <summary>
    /// Resolves the base of the base first, so the text nearest to the character has the last word.
    /// The set holds the names used so far: a text A that uses A is read once more, and its second
    /// "use" throws instead of going on forever.
    /// </summary>
    private static ContentNode WithBase(ContentNode node, HashSet<string> seen)
    {
        if (node["use"] is not { } use)
            return node;
        if (!seen.Add(use.Text))
            throw use.Error("the content uses itself");
        var bytes = Assets.ReadRaw("clips", use.Text);
        if (bytes.IsEmpty)
            throw use.ErrorOfMissing("character");
        return Merge(WithBase(ContentNode.FromBytes(bytes.ToArray()), seen), node);
    }

    /// <summary>Written fields go over those of the base; a list of keys replaces the whole list.</summary>
    private static ContentNode Merge(ContentNode under, ContentNode over)
    {
        // Only the first key is looked at. An override { length: 2 } changes just the length,
        // while one whose keys are times, such as 0 and 0.5, replaces the base's keys, as a mix of
        // both would be neither movement.
        if (under.Kind != NodeKind.Map || over.Kind != NodeKind.Map || over.Keys.Length > 0 && char.IsDigit(over.Keys[0][0]))
            return over;
        // Keys of the base keep their places and new ones go to the end. Bones rely on this, since
        // a parent has to come before its children.
        var keys = new List<string>(under.Keys);
        var items = new List<ContentNode>(under.Items);
        for (int i = 0; i < over.Keys.Length; i++)
        {
            int at = keys.IndexOf(over.Keys[i]);
            if (at < 0)
            {
                keys.Add(over.Keys[i]);
                items.Add(over.Items[i]);
            }
            else
            {
                items[at] = Merge(items[at], over.Items[i]);
            }
        }
        // File and line are those of the upper text, so an error about the merged map points
        // there.
        return new ContentNode { Kind = NodeKind.Map, Keys = [.. keys], Items = [.. items], File = over.File, Line = over.Line };
    }

    /// <summary>Entries of a section; one that says "none" takes away what the base has.</summary>
    private static IEnumerable<(string Name, ContentNode Node)> Entries(ContentNode node, string section)
    {
        if (node[section] is not { } found)
            yield break;
        for (int i = 0; i < found.Keys.Length; i++)
        {
            // Merge lets the word "none" replace a whole map of the base, and here the entry drops
            // out.
            if (found.Items[i].Text != "none")
                yield return (found.Keys[i], found.Items[i]);
        }
    }

    /// <summary>
    /// The place in this array is the number by which slots refer to a material.
    /// </summary>
    private static Material[] ReadMaterials(ContentNode node)
    {
        var made = new List<Material>();
        foreach (var (name, path) in Entries(node, "materials"))
        {
            var texture = Assets.Load<Texture>(path);
            var material = new Material { Name = name };
            material.SetTexture(Material.MainTexture, texture);
            made.Add(material);
        }
        return [.. made];
    }

    /// <summary>
    /// Parents are sought among the bones read so far, so a parent's index is lower than that of
    /// its child, and a ring of bones can't be written.
    /// </summary>
    private static Bone[] ReadBones(ContentNode node, out List<float> rest)
    {
        var bones = new List<Bone>();
        rest = [];
        foreach (var (name, text) in Entries(node, "bones"))
        {
            text.AllowKeys("on", "at", "turn", "scale", "peek");
            int parent = -1;
            // Without "on" the parent stays -1, which marks a root; the search runs, and can fail,
            // only when a name is given.
            if (text["on"] is { } on && (parent = bones.FindIndex(b => b.Name == on.Text)) < 0)
                throw on.Error($"no bone above is called '{on.Text}'");
            bones.Add(new Bone { Name = name, Parent = parent, Peek = text.GetFloat("peek") });
            var at = text["at"]?.ToFloats(3, 3) ?? [0, 0, 0];
            var turn = text["turn"]?.ToFloats(3, 3) ?? [0, 0, 0];
            var scale = ReadScale(text["scale"]);
            // Eight numbers a bone, so those of bone i begin at 8 * i: three of place, three of
            // turn, two of scale. Whatever reads the pose by index depends on this order.
            rest.AddRange([at[0], at[1], at[2], turn[0], turn[1], turn[2], scale[0], scale[1]]);
        }
        return [.. bones];
    }

    /// <summary>
    /// A single number counts for both directions: 1.5 gives [1.5, 1.5]. No node at all leaves the
    /// size as it is.
    /// </summary>
    internal static float[] ReadScale(ContentNode? node) =>
        node is null ? [1, 1] : node.Kind == NodeKind.List ? node.ToFloats(2, 2) : [node.ToFloat(), node.ToFloat()];

    /// <summary>
    /// Adds one alpha for each slot behind the numbers of the bones, then a last 0. Two bones and
    /// three slots make 16 + 3 + 1 = 20 numbers, with the alphas at 16 to 18.
    /// </summary>
    private static Rig ReadSlots(ContentNode node, Bone[] bones, List<float> rest, string[] materials)
    {
        var slots = new List<Slot>();
        foreach (var (name, text) in Entries(node, "slots"))
        {
            text.AllowKeys("on", "to", "from", "picture", "style", "at", "front", "arc", "edge", "reach", "alpha");
            var style = text["style"] is { } written ? (SlotStyle)ValueReader.Read(written, typeof(SlotStyle))! : SlotStyle.Upright;
            if (style == SlotStyle.Limb && text["to"] is null)
                throw text.Error("a limb reaches 'to' another bone");
            // The arc is the angle to either side, turned into a least cosine: 90 gives about 0,
            // and the 86 of a decal about 0.07. From 180 on it becomes -2, which is below any
            // cosine and so sets no limit.
            float arc = text.GetFloat("arc", style == SlotStyle.Decal ? 86 : 360);
            slots.Add(new Slot
            {
                Name = name,
                Bone = IndexOf(text, "on", Array.ConvertAll(bones, static b => b.Name), "bone"),
                To = text["to"] is null ? -1 : IndexOf(text, "to", Array.ConvertAll(bones, static b => b.Name), "bone"),
                Material = IndexOf(text, "from", materials, "material"),
                Style = style,
                At = text["at"] is { } at ? ValueReader.ToVec3(at) : default,
                Front = text.GetFloat("front"),
                LeastFacing = arc >= 180 ? -2 : MathF.Cos(arc * Rot.RadiansPerDegree),
                Edge = text["edge"] is { } edge ? (SlotEdge)ValueReader.Read(edge, typeof(SlotEdge))! : SlotEdge.Forward,
                Reach = text.GetFloat("reach", 1),
                Pictures = PicturesOf(node, name, text.GetText("picture", name)),
            });
            // Has to be added once for each slot and in the order of the slots, or the alphas move
            // to other slots.
            rest.Add(text.GetFloat("alpha", 1));
        }
        rest.Add(0);
        return new Rig { Bones = bones, Slots = [.. slots], Rest = [.. rest], Materials = materials };
    }

    /// <summary>
    /// Turns a written name into its index. A missing key is reported at the node, an unknown name
    /// at the value itself.
    /// </summary>
    private static int IndexOf(ContentNode node, string key, string[] names, string what)
    {
        var value = node[key] ?? throw node.Error($"'{key}' is missing");
        int at = Array.IndexOf(names, value.Text);
        return at >= 0 ? at : throw value.Error($"no {what} is called '{value.Text}'");
    }

    /// <summary>What the slot shows at rest, then all that any clip puts there.</summary>
    private static string[] PicturesOf(ContentNode node, string slot, string first)
    {
        // Index 0 is the picture at rest, and "none" becomes an empty name. Each further picture
        // is listed once, however many clips show it.
        var pictures = new List<string> { first == "none" ? "" : first };
        // Looks at the clip's own keys and doesn't follow "as", since the clip that is pointed to
        // has its own turn in this loop.
        foreach (var (_, clip) in Entries(node, "clips"))
        {
            foreach (var change in clip["keys"]?[slot + ".picture"]?.Items ?? [])
            {
                string picture = change.Text == "none" ? "" : change.Text;
                if (!pictures.Contains(picture))
                    pictures.Add(picture);
            }
        }
        return [.. pictures];
    }

    private static List<ActionClip> ReadActions(ContentNode node, Rig rig)
    {
        var actions = new List<ActionClip>();
        foreach (var (name, text) in Entries(node, "clips"))
        {
            text.AllowKeys("length", "loop", "keys", "as");
            float length = (text["length"] ?? throw text.Error("a clip has a length")).ToFloat();
            // Written this way round so that NaN is refused, too.
            if (!(length > 0))
                throw text["length"]!.Error("a clip is longer than nothing");
            bool loop = text.GetBool("loop");
            // A reader of its own for each clip, as it gathers the curves and changes that go into
            // the ActionClip below.
            var tracks = new TrackReader(rig, loop);
            foreach (var (target, keys) in Entries(KeysFrom(node, text), "keys"))
            {
                // The part before the first dot is the slot: with the slot "arm" set to "none", a
                // key "arm.picture" is left out. Other names go on to the reader.
                if (!IsTaken(node, target))
                    tracks.Read(target, keys);
            }
            actions.Add(new ActionClip { Name = name, Length = length, Loop = loop, Curves = tracks.Curves, Changes = tracks.Changes });
        }
        return actions;
    }

    /// <summary>Clips of the base may move slots that this character doesn't have.</summary>
    private static bool IsTaken(ContentNode node, string target) => node["slots"]?[target.Split('.')[0]]?.Text == "none";

    /// <summary>
    /// A clip with "as" borrows only the keys and keeps its own length and loop. One step is taken:
    /// an "as" in the borrowed clip isn't followed.
    /// </summary>
    private static ContentNode KeysFrom(ContentNode node, ContentNode clip) =>
        clip["as"] is { } other ? node["clips"]![other.Text] ?? throw other.Error($"no clip is called '{other.Text}'") : clip;

    private static Dictionary<string, HeadedClip> NameAll(ContentNode node, List<ActionClip> actions)
    {
        string prefix = node.GetText("prefix");
        var named = new Dictionary<string, HeadedClip>(StringComparer.Ordinal);
        foreach (var action in actions)
        {
            // With the prefix "X", "walk" is entered as "X_W" and an action "wave" as "X_wave";
            // the next call adds the bare name.
            NameHeadings(named, prefix + Codes.GetValueOrDefault(action.Name, "_" + action.Name), action);
            NameHeadings(named, action.Name, action);
        }
        // Turns borrow the curves of the walk, of which a share of 0.15 is played, and take none
        // of its picture changes. Without a walk or a "turnLength" there are no turns.
        if (actions.Find(static a => a.Name == "walk") is { } walk && node["turnLength"] is { } turnLength)
            NameTurns(named, prefix, new ActionClip { Name = "turn", Length = turnLength.ToFloat(), Loop = false, Curves = walk.Curves, Changes = [], Share = 0.15f });
        return named;
    }

    /// <summary>Without a heading it is half a side view.</summary>
    private static void NameHeadings(Dictionary<string, HeadedClip> named, string name, ActionClip action)
    {
        // The name without a heading stands for heading 2, so its angle is twice Heading.Step.
        Add(named, name, action, 2, 2, 1);
        for (int i = 0; i < Heading.Count; i++)
        {
            Add(named, name + Heading.Names[i], action, i, i, 1);
            // The first and the last heading get no mirrored "_M" clip; those between get one with
            // the angle negated.
            if (i is > 0 and < Heading.Count - 1)
                Add(named, name + Heading.Names[i] + "_M", action, i, i, -1);
        }
    }

    /// <summary>A turn goes one step of sixteen headings, or one of eight.</summary>
    private static void NameTurns(Dictionary<string, HeadedClip> named, string prefix, ActionClip turn)
    {
        for (int from = 0; from < Heading.Count; from++)
        {
            for (int to = 0; to < Heading.Count; to++)
            {
                int steps = Math.Abs(from - to);
                // One step is allowed from any heading, two only from an even one: from 2 to 1, 3,
                // 0 or 4, but from 3 only to 2 or 4.
                if (steps != 1 && !(steps == 2 && from % 2 == 0))
                    continue;
                string name = prefix + "_TN" + Heading.Names[from] + Heading.Names[to];
                Add(named, name, turn, from, to, 1);
                Add(named, name + "_M", turn, from, to, -1);
            }
        }
    }

    /// <summary>
    /// The first clip to take a name keeps it, so the order of calls in NameAll decides between
    /// equal names. The side is 1, or -1 to mirror: heading 3 then lies at -3 steps.
    /// </summary>
    private static void Add(Dictionary<string, HeadedClip> named, string name, ActionClip action, int from, int to, int side) =>
        named.TryAdd(name, new HeadedClip(name, action, from * Heading.Step * side, to * Heading.Step * side));
}
