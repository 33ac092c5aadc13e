/*
 * Owns native memory of four bytes for each pixel, from construction until Dispose.
 */
namespace Engine.Window;

/// <summary>An unpacked picture on its way to the drawing device.</summary>
internal sealed unsafe class Pixels(int width, int height) : IDisposable
{
    private const int BytesPerPixel = 4;

    public int Width => width;
    public int Height => height;
    public void* Start { get; private set; } = LargeMemory.Take(Bytes(width, height));

    /// <summary>
    /// Start turns null once the memory is freed, so a second call does nothing.
    /// </summary>
    public void Dispose()
    {
        if (Start is null)
            return;
        LargeMemory.Free(Start, Bytes(width, height));
        Start = null;
    }

    private static nuint Bytes(int width, int height) => (nuint)(width * height * BytesPerPixel);
}
