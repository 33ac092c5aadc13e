/*
 * Turns the running clip into a sorted list of quads. Whatever changes the pose clears posed;
 * MakePose then samples the channels, places the bones, refreshes the looks and draws the slots,
 * each step reading what the one before has left in the shared arrays. TakeRig sizes these arrays
 * for one rig and ForgetRig drops that rig when the clip set changes. Followers are placed from
 * the same bone frames.
 */
namespace Engine;

/// <summary>
/// The pose: bones stand in space and turn with the heading, their pictures are laid flat for the viewer.
/// The viewer sees the same body whichever way the game mirrors the object, so a weapon never changes hands.
/// </summary>
public sealed partial class SkeletonAnimation
{
    /// <summary>How much of a step away from the viewer shows as a step upwards.</summary>
    private const float GroundTilt = 0.45f;
    /// <summary>
    /// A blend takes this long: a step of 0.03 seconds moves settled on by a third.
    /// </summary>
    private const float BlendSeconds = 0.09f;

    /// <summary>
    /// A bone in space: X runs to the viewer's right, Y away from the viewer, Z up. Scale is kept
    /// apart from the axes, so that turning them doesn't distort it.
    /// </summary>
    private struct Frame
    {
        public Vec3 At;
        public Vec3 Forward;
        public Vec3 Left;
        public Vec3 Up;
        public float Width;
        public float Height;
    }

    /// <summary>
    /// The bone is an index into the current rig; ForgetRig looks it up anew for another one.
    /// </summary>
    private readonly List<(int Bone, SceneObject Object)> followers = [];
    private Rig? rig;
    /// <summary>
    /// Each bone has a run of Rig.Channels values: 0 to 2 move it, 3 to 5 turn it in degrees, 6 and
    /// 7 scale width and height. The rig tells where slot alphas and the fall stand.
    /// </summary>
    private float[] channels = [];
    private float[] blendFrom = [];
    private Frame[] frames = [];
    /// <summary>
    /// For each slot an index into its Pictures; 0 until a change in the clip says otherwise.
    /// </summary>
    private int[] shown = [];
    private int[] order = [];
    private float[] depths = [];
    private PoseQuad[] sorted = [];
    private PoseQuad[] unsorted = [];
    private int quadCount;
    private bool posed;
    /// <summary>
    /// How far the blend has come, from 0 to 1. A step may carry it past 1, hence the tests with
    /// &gt;= 1.
    /// </summary>
    private float settled = 1;
    /// <summary>
    /// In degrees: 0 looks at the viewer, 90 to the viewer's right, negative values to the left.
    /// </summary>
    private float heading;
    private float headingFrom;

    /// <summary>
    /// What to draw now, in order, in the object's own units: place the corners with <see cref="Transform.ToWorld"/>.
    /// Worked out when first read after a change, so that an unseen character costs nothing. Empty when there is nothing to draw.
    /// Tint and Visible are left to the reader. The span is good until the next frame.
    /// </summary>
    public ReadOnlySpan<PoseQuad> Quads
    {
        get
        {
            MakePose();
            return sorted.AsSpan(0, quadCount);
        }
    }

    /// <summary>An object that follows the bone; none if the rig has no such bone.</summary>
    public SceneObject? Bone(string name)
    {
        if (clips.Alive() is not { } set || set.Rig.FindBone(name) is var bone && bone < 0)
            return null;
        foreach (var (known, follower) in followers)
        {
            if (known == bone && follower.Alive() is not null)
                return follower;
        }
        var made = new SceneObject(name) { Layer = Object.Layer };
        made.SetParent(Object, keepWorld: false);
        followers.Add((bone, made));
        // Places the new object at once, not only at the next step of the clock.
        MoveFollowers();
        return made;
    }

    /// <summary>The pose as it is now. The buffer is used again by the next call with the same mesh.</summary>
    public Mesh Snapshot(Mesh? into = null)
    {
        into ??= new Mesh();
        var quads = Quads;
        // The arrays are made together, so the length of Pictures speaks for them all. They only
        // grow; entries beyond VertexCount and IndexCount are left from earlier poses.
        if (into.Pictures is null || into.Pictures.Length < quads.Length)
        {
            into.Vertices = new Vec3[quads.Length * 4];
            into.Uvs = new Vec2[quads.Length * 4];
            into.Colors = new Color[quads.Length * 4];
            into.Indices = new int[quads.Length * 6];
            into.Pictures = new Texture[quads.Length];
        }
        for (int i = 0; i < quads.Length; i++)
            AddTo(into, quads[i], i);
        into.VertexCount = quads.Length * 4;
        into.IndexCount = quads.Length * 6;
        return into;
    }

    private static void AddTo(Mesh mesh, in PoseQuad quad, int i)
    {
        int v = i * 4;
        mesh.Vertices[v] = quad.LowerLeft;
        mesh.Vertices[v + 1] = quad.UpperLeft;
        mesh.Vertices[v + 2] = quad.UpperRight;
        mesh.Vertices[v + 3] = quad.LowerRight;
        mesh.Uvs[v] = new Vec2(0, 0);
        mesh.Uvs[v + 1] = new Vec2(0, 1);
        mesh.Uvs[v + 2] = new Vec2(1, 1);
        mesh.Uvs[v + 3] = new Vec2(1, 0);
        mesh.Pictures![i] = quad.Texture;
        mesh.Colors.AsSpan(v, 4).Fill(quad.Color);
        // Two triangles that share a diagonal: quad 1 begins at vertex 4 and gets the indices 4,
        // 5, 6, 6, 7, 4.
        ReadOnlySpan<int> corners = [0, 1, 2, 2, 3, 0];
        for (int k = 0; k < 6; k++)
            mesh.Indices[i * 6 + k] = v + corners[k];
    }

    private void ForgetRig()
    {
        rig = null;
        posed = false;
        quadCount = 0;
        // Ends a running blend, since blendFrom is laid out for the old rig.
        settled = 1;
        ForgetLooks();
        for (int i = followers.Count - 1; i >= 0; i--)
        {
            var follower = followers[i].Object;
            // The setter of Clips has put the new set in place already. Bones are matched by the
            // name that Bone gave the follower; one without a match is no longer moved. Going
            // backwards keeps RemoveAt from skipping entries.
            int bone = follower.Alive() is null || clips is null ? -1 : clips.Rig.FindBone(follower.Name);
            if (bone < 0)
                followers.RemoveAt(i);
            else
                followers[i] = (bone, follower);
        }
    }

    private void TakeRig(ClipSet set)
    {
        rig = set.Rig;
        channels = (float[])rig.Rest.Clone();
        blendFrom = new float[channels.Length];
        frames = new Frame[rig.Bones.Length];
        shown = new int[rig.Slots.Length];
        order = new int[rig.Slots.Length];
        depths = new float[rig.Slots.Length];
        sorted = new PoseQuad[rig.Slots.Length];
        unsorted = new PoseQuad[rig.Slots.Length];
        for (int i = 0; i < order.Length; i++)
            order[i] = i;
    }

    /// <summary>The next clip grows out of what is seen now.</summary>
    private void KeepForBlend()
    {
        // With nothing seen yet there is nothing to grow out of, and the first clip shows at full
        // strength.
        if (rig is null || current is null)
            return;
        // Must run before Begin exchanges current. In the middle of a blend this gives the mixed
        // pose, so a quick change of clips doesn't jump.
        Sample();
        channels.CopyTo(blendFrom, 0);
        headingFrom = heading;
        settled = 0;
    }

    private void Settle(float dt) => settled = settled >= 1 ? 1 : settled + dt / BlendSeconds;

    private void MakePose()
    {
        if (posed)
            return;
        posed = true;
        // Reset before the way out below, so that without a clip set Quads is empty.
        quadCount = 0;
        if (clips.Alive() is not { } set)
            return;
        if (rig is null)
            TakeRig(set);
        Sample();
        PlaceBones(set.Size);
        RefreshLooks();
        DrawSlots();
    }

    /// <summary>
    /// Only the object's own local rotation counts, not that of its parents.
    /// </summary>
    private bool IsMirrored => MathF.Abs(Transform.LocalRotation.Y) > 0.7f;

    /// <summary>All channels at this moment, and the heading as the viewer sees it.</summary>
    private void Sample()
    {
        // Starts from the rest, because curves that add or scale work on it and channels without a
        // curve keep it.
        rig!.Rest.CopyTo(channels, 0);
        float target = 45;
        if (current is { } state)
        {
            var clip = state.Clip;
            float share = state.Time / state.Length;
            // A loop at time 2.5 with length 2 has a share of 1.25 and shows 0.25; other clips
            // stop at 1 and hold their last pose.
            share = clip.Action.Loop ? share - MathF.Floor(share) : Scalar.Clamp01(share);
            SampleClip(clip.Action, share * clip.Action.Share);
            target = clip.From + (clip.To - clip.From) * share;
        }
        // The body really turns to the other side, from 45 to -45. Finish and MoveFollowers cancel
        // the flip that the object adds.
        if (IsMirrored)
            target = -target;
        heading = target;
        if (settled >= 1)
            return;
        // Eases in and out: a quarter of the way gives 0.156, half gives 0.5.
        float t = settled * settled * (3 - 2 * settled);
        heading = headingFrom + Heading.Difference(headingFrom, target) * t;
        for (int i = 0; i < channels.Length; i++)
            channels[i] = blendFrom[i] + (channels[i] - blendFrom[i]) * t;
    }

    private void SampleClip(ActionClip action, float time)
    {
        // Curves apply in their order: Add and Scale build on what stands in the channel, Replace
        // drops it.
        foreach (var (channel, use, curve) in action.Curves)
        {
            float value = curve.At(time);
            channels[channel] = use switch
            {
                CurveUse.Add => channels[channel] + value,
                CurveUse.Scale => channels[channel] * value,
                _ => value,
            };
        }
        Array.Clear(shown);
        foreach (var (slot, times, pictures) in action.Changes)
        {
            // Times must ascend. With keys at 0, 0.2 and 0.5, time 0.3 shows the second; before
            // the first key picture 0 stays.
            for (int i = 0; i < times.Length && times[i] <= time; i++)
                shown[slot] = pictures[i];
        }
    }

    private void PlaceBones(float size)
    {
        var (sin, cos) = MathF.SinCos(heading * Rot.RadiansPerDegree);
        // At heading 0 Forward is (0, -1, 0), towards the viewer, and Left is (1, 0, 0), the
        // viewer's right.
        var root = new Frame
        {
            Forward = new Vec3(sin, -cos),
            Left = new Vec3(cos, sin),
            Up = new Vec3(0, 0, 1),
            Width = size,
            Height = size,
        };
        var bones = rig!.Bones;
        for (int i = 0; i < bones.Length; i++)
        {
            // Parents must stand before their children in Bones, as their frames are read here as
            // finished. A negative parent hangs the bone on the root.
            ref readonly var parent = ref bones[i].Parent < 0 ? ref root : ref frames[bones[i].Parent];
            var c = channels.AsSpan(i * Rig.Channels, Rig.Channels);
            ref var frame = ref frames[i];
            frame = parent;
            // A negative width flips pictures in Place but must not throw child bones to the other
            // side.
            float reach = MathF.Abs(parent.Width);
            frame.At = parent.At + parent.Forward * (c[0] * reach) + parent.Left * (c[1] * reach) + parent.Up * (c[2] * parent.Height);
            frame.Width = parent.Width * c[6];
            frame.Height = parent.Height * c[7];
            // Each turn works on axes that the one before has moved, so their order is part of
            // what the channel values mean.
            Turn(ref frame.Forward, ref frame.Left, c[3]);
            Turn(ref frame.Up, ref frame.Forward, c[4]);
            Turn(ref frame.Left, ref frame.Up, c[5]);
            if (bones[i].Peek > 0)
                HoldBack(ref frame, bones[i].Peek);
        }
    }

    /// <summary>Turns the frame back towards the viewer by a share of what it has turned beyond the free angle.</summary>
    private static void HoldBack(ref Frame frame, float share)
    {
        const float free = 35 * Rot.RadiansPerDegree;
        // 0 when facing the viewer, positive to the right. Turned 95 degrees with a share of 0.5,
        // the bone is 60 beyond the free 35 and goes back 30, to 65. Its children inherit that.
        float away = MathF.Atan2(frame.Forward.X, -frame.Forward.Y);
        float back = MathF.Max(0, MathF.Abs(away) - free) * share;
        if (back == 0)
            return;
        var (sin, cos) = MathF.SinCos(away < 0 ? -back : back);
        frame.Forward = new Vec3(frame.Forward.X * cos + frame.Forward.Y * sin, frame.Forward.Y * cos - frame.Forward.X * sin, frame.Forward.Z);
        frame.Left = new Vec3(frame.Left.X * cos + frame.Left.Y * sin, frame.Left.Y * cos - frame.Left.X * sin, frame.Left.Z);
    }

    /// <summary>Turns two axes in their plane, the first towards the second.</summary>
    private static void Turn(ref Vec3 a, ref Vec3 b, float degrees)
    {
        if (degrees == 0)
            return;
        var (sin, cos) = MathF.SinCos(degrees * Rot.RadiansPerDegree);
        var turned = a * cos + b * sin;
        // Needs the old a, hence the temporary: at 90 degrees a becomes the old b, and b the old a
        // negated.
        b = b * cos - a * sin;
        a = turned;
    }

    /// <summary>
    /// The point (1, 2, 3) shows at (1, 3.9).
    /// </summary>
    private static Vec2 Flatten(Vec3 v) => new(v.X, v.Y * GroundTilt + v.Z);

    private void DrawSlots()
    {
        var slots = rig!.Slots;
        float side = IsMirrored ? -1 : 1;
        float degrees = channels[rig.FallChannel];
        bool fallen = degrees != 0;
        // The sign follows the heading: at 90 degrees a body that looks right falls with its top
        // to the left, one that looks left to the right.
        var (sin, cos) = MathF.SinCos((heading < 0 ? -degrees : degrees) * Rot.RadiansPerDegree);
        var fall = new Vec2(cos, sin);
        for (int i = 0; i < slots.Length; i++)
        {
            // Marks the slot as unseen. Such slots sort to the end, where the copying below stops.
            depths[i] = float.MaxValue;
            ref readonly var frame = ref frames[slots[i].Bone];
            float alpha = channels[rig.SlotChannel(i)];
            if (alpha <= 0.004f || PictureOf(i, shown[i], Heading.Nearest(frame.Forward.X, frame.Forward.Y)) is not { } picture)
                continue;
            // Place sets the depth even when it refuses the slot, so the mark has to be put back.
            if (Place(slots[i], frame, picture, ref unsorted[i], out depths[i]))
            {
                if (fallen && slots[i].Style != SlotStyle.Flat)
                    Tip(ref unsorted[i], fall);
                // Comes after Tip, because the fall is reckoned as the viewer sees it, before
                // mirroring is cancelled.
                Finish(ref unsorted[i], slots[i].Material, picture, alpha, side);
            }
            else
                depths[i] = float.MaxValue;
        }
        SortAway();
        while (quadCount < order.Length && depths[order[quadCount]] < float.MaxValue)
        {
            sorted[quadCount] = unsorted[order[quadCount]];
            quadCount++;
        }
    }

    /// <summary>False for what the viewer can't see. The depth grows towards the viewer.</summary>
    private bool Place(Slot slot, in Frame frame, Sprite picture, ref PoseQuad quad, out float depth)
    {
        float reach = MathF.Abs(frame.Width);
        var at = frame.At + frame.Forward * (slot.At.X * reach) + frame.Left * (slot.At.Y * reach) + frame.Up * (slot.At.Z * frame.Height);
        depth = slot.Front - at.Y;
        // For a bone turned only by its heading this is the cosine of its angle to the viewer;
        // with LeastFacing 0 the slot vanishes once it looks further away than sideways.
        if (-frame.Forward.Y < slot.LeastFacing)
            return false;
        Vec2 x, y;
        var place = Flatten(at);
        switch (slot.Style)
        {
            case SlotStyle.Decal:
                x = Flatten(frame.Left);
                y = Flatten(frame.Up);
                break;
            case SlotStyle.Flat:
                x = new Vec2(1, 0);
                y = new Vec2(0, 1);
                break;
            // Stretches between two bones, with its upright pointing from the far one to this one.
            // Reach is the length drawn at scale 1: a distance of 0.6 with Reach 0.5 draws it 1.2
            // times as long. Its depth lies midway between the ends.
            case SlotStyle.Limb:
                var to = frames[slot.To].At;
                depth = slot.Front - (at.Y + to.Y) * 0.5f;
                y = (place - Flatten(to)) / (slot.Reach * frame.Height);
                x = Across(y, frame.Forward);
                break;
            default:
                y = Flatten(frame.Up);
                x = Across(y, slot.Edge == SlotEdge.Forward ? frame.Forward : slot.Edge == SlotEdge.Left ? frame.Left : -frame.Left);
                float length = y.Length;
                float least = slot.Style == SlotStyle.Stick ? 0.3f : 0.85f;
                // Keeps a picture that points at or away from the viewer from shrinking to
                // nothing: an upright of 0.5 becomes 0.85 in the same direction, and one of almost
                // no length points straight up.
                if (length < least)
                    y = length < 1e-3f ? new Vec2(0, least) : y * (least / length);
                break;
        }
        x *= frame.Width;
        y *= frame.Height;
        // Corners relative to the pivot: size (1, 2) with pivot (0.5, 0) reaches from (-0.5, 0) to
        // (0.5, 2).
        var low = new Vec2(-picture.Pivot.X * picture.Size.X, -picture.Pivot.Y * picture.Size.Y);
        var high = low + picture.Size;
        quad.LowerLeft = place + x * low.X + y * low.Y;
        quad.UpperLeft = place + x * low.X + y * high.Y;
        quad.UpperRight = place + x * high.X + y * high.Y;
        quad.LowerRight = place + x * high.X + y * low.Y;
        return true;
    }

    /// <summary>A fallen body lies on its back as drawn, whichever way it looked.</summary>
    private static void Tip(ref PoseQuad quad, Vec2 fall)
    {
        quad.LowerLeft = Turned(quad.LowerLeft, fall);
        quad.UpperLeft = Turned(quad.UpperLeft, fall);
        quad.UpperRight = Turned(quad.UpperRight, fall);
        quad.LowerRight = Turned(quad.LowerRight, fall);
    }

    /// <summary>
    /// Turns about the object's origin, so all tipped quads move as one body; by is the cosine and
    /// sine of the angle.
    /// </summary>
    private static Vec2 Turned(Vec2 v, Vec2 by) => new(v.X * by.X - v.Y * by.Y, v.X * by.Y + v.Y * by.X);

    /// <summary>The picture's own right: at right angles to its upright, on the side that the edge points to.</summary>
    private static Vec2 Across(Vec2 y, Vec3 edge)
    {
        float length = y.Length;
        var across = length < 1e-3f ? new Vec2(1, 0) : new Vec2(y.Y / length, -y.X / length);
        // The limit lies a little below 0, so that an edge seen almost end-on doesn't flip the
        // picture at the slightest change.
        return Vec2.Dot(Flatten(edge), across) < -0.02f ? -across : across;
    }

    /// <summary>Far ones first. Nearly in order already, since the last pose was sorted too.</summary>
    private void SortAway()
    {
        for (int i = 1; i < order.Length; i++)
        {
            int slot = order[i];
            float depth = depths[slot];
            int k = i - 1;
            // Equal depths go by slot index, which keeps their order independent of the last pose.
            while (k >= 0 && (depths[order[k]] > depth || depths[order[k]] == depth && order[k] > slot))
            {
                order[k + 1] = order[k];
                k--;
            }
            order[k + 1] = slot;
        }
    }

    private void MoveFollowers()
    {
        MakePose();
        if (rig is null)
            return;
        float side = IsMirrored ? -1 : 1;
        for (int i = followers.Count - 1; i >= 0; i--)
        {
            var (bone, follower) = followers[i];
            if (follower.Alive() is null)
            {
                followers.RemoveAt(i);
                continue;
            }
            ref readonly var frame = ref frames[bone];
            var place = Flatten(frame.At);
            var up = Flatten(frame.Up);
            var transform = follower.Transform;
            // Followers are children of the object, so X and the angle are negated under
            // mirroring, as the corners are in Finish.
            transform.LocalPosition = new Vec3(place.X * side, place.Y);
            transform.LocalRotation = Rot.AboutZ(MathF.Atan2(-up.X * side, up.Y) * Rot.DegreesPerRadian);
        }
    }
}
