namespace Engine;

/// <summary>Shows which part of a list is in view, and moves it. Upwards, 1 is the top.</summary>
public sealed class Scrollbar : Track
{
    private float value;
    private float size = 1;

    [Authored]
    public float Value
    {
        get => value;
        set
        {
            value = Scalar.Clamp01(value);
            if (this.value == value)
                return;
            this.value = value;
            Show();
            Changed.Send(value);
        }
    }

    /// <summary>The part of the track that the handle covers.</summary>
    [Authored]
    public float Size
    {
        get => size;
        set
        {
            size = Scalar.Clamp01(value);
            Show();
        }
    }

    public Signal<float> Changed { get; } = new();

    protected override float Share { get => Value; set => Value = value; }

    protected override float Covered => size;

    protected internal override void OnCreated()
    {
        base.OnCreated();
        Show();
    }

    private void Show()
    {
        if (!WasCreated)
            return;
        float from = value * (1 - size);
        Span(HandleRect, from, from + size);
    }
}
