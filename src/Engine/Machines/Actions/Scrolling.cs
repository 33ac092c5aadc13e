namespace Engine.Actions;

/// <summary>Base of actions that move a list: a position of 0 is left or at the bottom, 1 is right or at the top.</summary>
public abstract class ScrollAction : WidgetSetter<ScrollView, Vec2>
{
    public bool resetOnExit;
    public bool everyFrame;

    protected override bool Repeats => everyFrame;
    protected override bool Restores => resetOnExit;

    protected override Vec2 Read(ScrollView found) => new(found.HorizontalPosition, found.VerticalPosition);

    protected override void Write(ScrollView found, Vec2 value) => (found.HorizontalPosition, found.VerticalPosition) = (value.X, value.Y);

    protected override void Apply(ScrollView found)
    {
        // Rows that were added in this frame count, too.
        found.Content.Alive()?.Get<ListLayout>()?.Arrange();
        Write(found, Move(Read(found)));
    }

    protected abstract Vec2 Move(Vec2 from);
}

/// <summary>Brings the line of an item into view.</summary>
public sealed class ScrollRectSetNormalizedPositionByIndex : ScrollAction
{
    public Param<int> itemIndex = 0;
    public Param<int> itemCount = 0;
    public Param<bool> isVertical = false;

    /// <summary>Items in a line, from 2 on.</summary>
    public Param<int> itemLineNumber = 0;

    protected override Vec2 Move(Vec2 from)
    {
        int perLine = Math.Max(1, itemLineNumber.Value);
        float share = 1f / Math.Max(1, itemCount.Value / perLine);
        float place = share * (itemIndex.Value / perLine);
        if (isVertical.Value)
            return new Vec2(from.X, 1 - place);
        return new Vec2(place > 0.5f ? place + share : place, from.Y);
    }
}

/// <summary>Moves on from where it is.</summary>
public sealed class ScrollRectSetNormalizedPositionStep : ScrollAction
{
    public Param<Vec2> normalizedPositionSteps = new();
    public Param<float> horizontalPositionStep = new();
    public Param<float> verticalPositionStep = new();

    // None counts as no step.
    protected override Vec2 Move(Vec2 from) =>
        from + normalizedPositionSteps.Value + new Vec2(horizontalPositionStep.Value, verticalPositionStep.Value);
}
