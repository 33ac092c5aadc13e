namespace Engine.Actions;

/// <summary>Whether two interface elements cover each other on the screen.</summary>
public sealed class UIOverlaps : RepeatedAction
{
    public Target actingObject = new();
    public Target otherObject = new();
    public MachineEvent? trueEvent;
    public MachineEvent? falseEvent;
    public Param<bool> storeResult = new();

    protected override void Do()
    {
        if (actingObject.Value.Alive()?.Rect is not { } one || otherObject.Value.Alive()?.Rect is not { } other)
        {
            LogHint("two interface elements are wanted");
            return;
        }
        bool overlaps = BoxOf(one).Overlaps(BoxOf(other));
        storeResult.Value = overlaps;
        Send(overlaps ? trueEvent : falseEvent);
    }

    /// <summary>From its lower left corner to the opposite one, whichever way they lie.</summary>
    private static Box2 BoxOf(UiRect rect)
    {
        Span<Vec3> corners = stackalloc Vec3[4];
        rect.Corners(corners);
        var (a, b) = (corners[0], corners[2]);
        return Box2.FromCorners(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
    }
}

/// <summary>The width of the target's text, set in one line.</summary>
public sealed class TextGetFontWidth : MachineAction
{
    public Target actingObject = new();
    public Param<float> storeWidth = 0f;

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<Text>() is { } text)
            storeWidth.Value = text.PreferredWidth;
        Finish();
    }
}
