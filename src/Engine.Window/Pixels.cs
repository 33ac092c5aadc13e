using System.Runtime.InteropServices;

namespace Engine.Window;

/// <summary>
/// Room for an unpacked picture on its way to the drawing device. While pictures are coming it goes from one to the next: new room
/// takes the system longer than the unpacking.
/// </summary>
internal sealed unsafe class Pixels : IDisposable
{
    private const int BytesPerPixel = 4;

    private static readonly Lock gate = new();
    private static readonly List<(nint Start, int Bytes)> free = [];

    private readonly int bytes;
    private nint start;

    public Pixels(int width, int height)
    {
        (Width, Height) = (width, height);
        (start, bytes) = Take(width * height * BytesPerPixel);
    }

    public int Width { get; }
    public int Height { get; }
    public void* Start => (void*)start;

    /// <summary>Nothing is coming any more.</summary>
    public static void GiveBack()
    {
        lock (gate)
        {
            foreach (var room in free)
                NativeMemory.Free((void*)room.Start);
            free.Clear();
        }
    }

    public void Dispose()
    {
        if (start == 0)
            return;
        lock (gate)
            free.Add((start, bytes));
        start = 0;
    }

    private static (nint Start, int Bytes) Take(int bytes)
    {
        lock (gate)
        {
            for (int i = 0; i < free.Count; i++)
            {
                if (free[i].Bytes < bytes)
                    continue;
                var found = free[i];
                free.RemoveAt(i);
                return found;
            }
        }
        return ((nint)NativeMemory.Alloc((nuint)bytes), bytes);
    }
}
