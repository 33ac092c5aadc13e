/*
 * Keeps a number as it was given and bounds it on reading, turning it into a share of the track
 * for the handle and the fill.
 */
namespace Engine;

public sealed class Slider : Track
{
    private float value;
    private float low;
    private float high = 1;
    private bool wholeNumbers;

    /// <summary>Held between the ends when read, so that the ends may be set later.</summary>
    [Authored]
    public float Value
    {
        get => Hold(value);
        set
        {
            // Compares what is read, not what is stored: with High 1, going from 5 to 7 sends
            // nothing, yet 7 shows once High is 10.
            float before = Value;
            this.value = value;
            float now = Value;
            if (now == before)
                return;
            Show();
            Changed.Send(now);
        }
    }

    [Authored]
    public float Low { get => low; set => Set(ref low, value); }

    [Authored]
    public float High { get => high; set => Set(ref high, value); }

    [Authored]
    public bool WholeNumbers { get => wholeNumbers; set => Set(ref wholeNumbers, value); }

    /// <summary>Spans the track from its low end to the handle.</summary>
    [Authored]
    public UiRect? FillRect { get; set; }

    public Signal<float> Changed { get; } = new();

    protected override float Share
    {
        get => high > low ? (Value - low) / (high - low) : 0;
        // From 10 to 20, a share of 0.25 is 12.5; with WholeNumbers it reads 12, as halves round
        // to even, and the handle goes to 0.2.
        set => Value = low + (high - low) * value;
    }

    protected internal override void OnCreated()
    {
        base.OnCreated();
        Show();
    }

    private float Hold(float v)
    {
        if (wholeNumbers)
            v = MathF.Round(v);
        // Bounded after rounding, so an end that is not whole can still be returned. NaN gives
        // low.
        return !(v > low) ? low : v < high ? v : high;
    }

    private void Set<T>(ref T field, T to)
    {
        field = to;
        Show();
    }

    private void Show()
    {
        // Values set before creation are only stored; OnCreated shows them.
        if (!WasCreated)
            return;
        float share = Share;
        Span(FillRect, 0, share);
        Span(HandleRect, share, share);
    }
}
