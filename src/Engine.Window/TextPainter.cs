namespace Engine.Window;

internal sealed class TextPainter(Batch batch) : IDisposable
{
    public void Dispose() { }

    public void Draw(Text text, in Affine at, float pixelsX, float pixelsY)
    {
        _ = batch;
    }
}
