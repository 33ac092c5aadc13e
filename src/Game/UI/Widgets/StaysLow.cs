namespace ZyQ;

/// <summary>On a picture that fills the window: it gets no higher than this share of its width, and stays in the middle.</summary>
public class StaysLow : Component
{
    [Authored] public float share = 1;

    protected override void OnActivated() => Fit();

    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        if (Object.Parent.Alive()?.Rect.Alive() is not { } room)
            return;
        float over = MathF.Max(0, room.Rect.Height - room.Rect.Width * share);
        if (Object.Rect.SizeDelta.Y != -over)
            Object.Rect.SizeDelta = new Vec2(0, -over);
    }
}
