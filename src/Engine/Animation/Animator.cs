/*
 * Plays the states of an AnimatorDef on an object and its children, one state at a time in each
 * layer. Play, Restart, a new Def and an activation with startAnew set lead to Begin, which finds
 * the targets, shows the first pose at once and wakes the animator. AnimationClock then calls
 * Advance, which moves the layers on and shows them until none is busy, and the animator goes to
 * sleep. Within a pass layers are shown in rising order, so of two running ones that set the same
 * value the higher wins.
 */
namespace Engine;

/// <summary>Moves, colours and switches its object and what is below it, as its states say. Awake only while something changes.</summary>
public sealed class Animator : Component, IAnimated
{
    private struct Layer
    {
        public AnimatorState? State;
        /// <summary>
        /// Counted in lengths of the state, not in seconds: with a length of 0.5, a dt of 0.1 adds
        /// 0.2.
        /// </summary>
        public float Time;
        public bool Ended;
        /// <summary>
        /// One for each track of State, in the same order. An entry may be null, and Show passes
        /// over it.
        /// </summary>
        public SceneObject?[] Targets;
    }

    private AnimatorDef? def;
    private Layer[] layers = [];
    /// <summary>
    /// True while the next activation has to begin the default states instead of going on with what
    /// the layers hold.
    /// </summary>
    private bool startAnew = true;

    [Authored]
    public AnimatorDef? Def
    {
        get => def;
        set
        {
            def = value;
            // The old layers point to states of the old def, and their count may differ. An
            // inactive object begins later, in OnActivated, because startAnew is set.
            layers = [];
            startAnew = true;
            if (Object is not null && IsActive)
                StartDefaults();
        }
    }

    /// <summary>Layer -1 is the first that has the state. Without a time a state that runs already goes on; another starts at 0.</summary>
    public void Play(string state, int layer = -1, float time = float.NegativeInfinity)
    {
        if (def.Alive()?.Find(state, layer) is not { } found)
        {
            Log.Warn($"{Name} has no state '{state}'");
            return;
        }
        if (layers.Length == 0)
            MakeLayers();
        // Keeps a state that was chosen on an inactive object from being replaced by the default
        // on activation.
        startAnew = false;
        // This holds for an ended state as well: it stays in its last pose unless a time is given,
        // such as 0.
        if (layers[found.Layer].State == found && time < 0)
            return;
        Begin(found, MathF.Max(0, time));
    }

    /// <summary>The default state from its start; nothing on an inactive object.</summary>
    public void Restart()
    {
        if (IsActive)
            StartDefaults();
    }

    /// <summary>Grows past 1 when looping, stays 1 at the end otherwise.</summary>
    public float NormalisedTime(int layer = 0) => (uint)layer < (uint)layers.Length ? layers[layer].Time : 0;

    /// <summary>False once it has come to its end.</summary>
    public bool IsPlaying(string state)
    {
        foreach (ref readonly var layer in layers.AsSpan())
        {
            if (layer.State?.Name == state && !layer.Ended)
                return true;
        }
        return false;
    }

    int IAnimated.AwakePlace { get; set; } = -1;

    void IAnimated.Advance(float dt)
    {
        bool busy = false;
        for (int i = 0; i < layers.Length; i++)
        {
            ref var layer = ref layers[i];
            if (layer.State is not { } state || layer.Ended)
                continue;
            layer.Time += dt / state.Length;
            if (!state.Loop && layer.Time >= 1)
            {
                layer.Time = 1;
                layer.Ended = true;
            }
            Show(ref layer);
            busy |= !layer.Ended;
        }
        if (!busy)
            AnimationClock.Sleep(this);
    }

    protected internal override void OnActivated()
    {
        // Going on wakes the animator even if all layers have ended; the next Advance then finds
        // nothing busy and puts it to sleep.
        if (startAnew)
            StartDefaults();
        else
            AnimationClock.Wake(this);
    }

    /// <summary>Switched off alone it keeps its time; with its object it forgets.</summary>
    protected internal override void OnDeactivated()
    {
        AnimationClock.Sleep(this);
        startAnew |= !Object.Active;
    }

    private void MakeLayers() => layers = new Layer[def!.LayerCount];

    private void StartDefaults()
    {
        if (def.Alive() is null)
            return;
        // Cleared only once there is a def, so that without one the next activation tries again.
        startAnew = false;
        if (layers.Length == 0)
            MakeLayers();
        for (int i = 0; i < layers.Length; i++)
        {
            // The states may leave out a layer number, and that layer then stays without a state.
            if (Array.Find(def!.States, s => s.Layer == i) is { } first)
                Begin(first, 0);
        }
    }

    private void Begin(AnimatorState state, float time)
    {
        ref var layer = ref layers[state.Layer];
        // Beginning the same state again keeps the targets found before; paths are looked up only
        // when the state changes.
        if (layer.State != state)
        {
            layer.State = state;
            layer.Targets = new SceneObject?[state.Tracks.Length];
            for (int i = 0; i < state.Tracks.Length; i++)
                layer.Targets[i] = state.Tracks[i].Path.Length == 0 ? Object : Object.Child(state.Tracks[i].Path);
        }
        layer.Time = state.Loop ? time : MathF.Min(1, time);
        // A loop without tracks has nothing to show and no end to reach, so it needn't keep the
        // animator awake. Without a loop the time still has to run to its end.
        layer.Ended = state.Tracks.Length == 0 && state.Loop;
        Show(ref layer);
        if (IsActive)
            AnimationClock.Wake(this);
    }

    private static void Show(ref Layer layer)
    {
        var state = layer.State!;
        // A loop at 2.25 shows its pose at 0.25; other states are held to 1 by Begin and Advance.
        float time = state.Loop ? layer.Time - MathF.Floor(layer.Time) : layer.Time;
        for (int i = 0; i < state.Tracks.Length; i++)
        {
            if (layer.Targets[i].Alive() is { } target)
                Show(state.Tracks[i], target, time);
        }
    }

    private static void Show(AnimatorTrack track, SceneObject target, float time)
    {
        var c = track.Curves;
        switch (track.Kind)
        {
            // Has to stand before the plain At, which would otherwise take objects with a Rect
            // too.
            case TrackKind.At when target.Rect is { } rect:
                rect.Anchored = new Vec2(c[0].At(time), c[1].At(time));
                break;
            case TrackKind.At:
                target.Transform.LocalPosition = new Vec3(c[0].At(time), c[1].At(time), target.Transform.LocalPosition.Z);
                break;
            case TrackKind.Scale:
                target.Transform.LocalScale = new Vec3(c[0].At(time), c[1].At(time), 1);
                break;
            case TrackKind.Turn:
                target.Transform.LocalEuler = new Vec3(0, 0, c[0].At(time));
                break;
            case TrackKind.Color:
                SetColor(target, new Color(c[0].At(time), c[1].At(time), c[2].At(time), c[3].At(time)));
                break;
            case TrackKind.Fill when target.Get<Image>() is { } image:
                image.Fill = c[0].At(time);
                break;
            case TrackKind.Sprite:
                SetSprite(target, track.Sprites[track.StepAt(time)]);
                break;
            case TrackKind.Active:
                target.SetActive(track.Switches[track.StepAt(time)]);
                break;
        }
    }

    private static void SetColor(SceneObject target, Color color)
    {
        if (target.Get<Graphic>() is { } graphic)
            graphic.Color = color;
        else if (target.Get<SpriteRenderer>() is { } sprite)
            sprite.Color = color;
    }

    private static void SetSprite(SceneObject target, Sprite? sprite)
    {
        if (target.Get<Image>() is { } image)
            image.Sprite = sprite;
        else if (target.Get<SpriteRenderer>() is { } renderer)
            renderer.Sprite = sprite;
    }
}
