namespace Engine;

/// <summary>A joint of a character: forward, left and up from its parent, in world units.</summary>
internal sealed class Bone
{
    public required string Name { get; init; }

    /// <summary>-1 for a bone that hangs on the character itself. Parents stand before their children.</summary>
    public required int Parent { get; init; }

    /// <summary>How much of its turn away from the viewer it holds back, once it shows half its side: a face keeps an eye in profile.</summary>
    public float Peek { get; init; }
}

internal enum SlotStyle
{
    /// <summary>Stands upright and leans with its bone; shows the picture drawn for the heading.</summary>
    Upright,

    /// <summary>Follows its bone to any side and is shortened when it points at the viewer: weapons, horns.</summary>
    Stick,

    /// <summary>Lies on the front of its bone and goes out of sight with it: eyes, buckles.</summary>
    Decal,

    /// <summary>Lies under the character and never turns: shadows.</summary>
    Flat,

    /// <summary>Reaches from its bone to another one: arms, legs.</summary>
    Limb,
}

internal enum SlotEdge
{
    Forward,
    Left,
    Right,
}

/// <summary>A picture on a bone.</summary>
internal sealed class Slot
{
    public required string Name { get; init; }
    public required int Bone { get; init; }
    public int To { get; init; } = -1;
    public required int Material { get; init; }
    public SlotStyle Style { get; init; }
    public Vec3 At { get; init; }

    /// <summary>World units that the picture counts as nearer to the viewer than it is.</summary>
    public float Front { get; init; }

    /// <summary>Seen while the bone turns at most so far away from the viewer; kept as the sine of what is left to 90 degrees.</summary>
    public float LeastFacing { get; init; } = -2;

    /// <summary>Which way of the bone the right side of a stick's picture shows.</summary>
    public SlotEdge Edge { get; init; }

    /// <summary>The length of a limb as drawn.</summary>
    public float Reach { get; init; } = 1;

    /// <summary>The names it can show; the first is the one at rest, an empty one shows nothing.</summary>
    public required string[] Pictures { get; init; }
}

/// <summary>The bones, slots and rest pose of a character.</summary>
internal sealed class Rig
{
    /// <summary>Numbers per bone: forward, left, up, yaw, pitch, roll, width, height.</summary>
    public const int Channels = 8;

    public required Bone[] Bones { get; init; }
    public required Slot[] Slots { get; init; }

    /// <summary>All channels of all bones, one number for each slot: how solid it is, and how far the whole picture has fallen over.</summary>
    public required float[] Rest { get; init; }

    public required string[] Materials { get; init; }

    public int SlotChannel(int slot) => Bones.Length * Channels + slot;
    public int FallChannel => Rest.Length - 1;
    public int FindBone(string name) => Array.FindIndex(Bones, b => b.Name == name);
    public int FindSlot(string name) => Array.FindIndex(Slots, s => s.Name == name);
}
