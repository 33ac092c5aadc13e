/*
 * Presses, moves and releases a pointer on the host and runs a frame after each, so that no two
 * changes fall into one frame.
 */
namespace Engine.Tests;

/// <summary>What a person does to a screen, a frame for each movement.</summary>
internal static class Fingers
{
    public static void Tap(this HeadlessHost host, float x, float y, int pointer = 0)
    {
        host.Press(pointer, x, y);
        host.Frame();
        host.Release(pointer, x, y);
        host.Frame();
    }

    public static void Drag(this HeadlessHost host, Vec2 from, Vec2 to, int steps = 4, int pointer = 0)
    {
        host.Press(pointer, from.X, from.Y);
        host.Frame();
        // With 4 steps the pointer stops at 0.25, 0.5, 0.75 and 1 of the way, and the drag takes 6
        // frames.
        for (int i = 1; i <= steps; i++)
        {
            var at = Vec2.Lerp(from, to, (float)i / steps);
            host.Move(pointer, at.X, at.Y);
            host.Frame();
        }
        host.Release(pointer, to.X, to.Y);
        host.Frame();
    }
}
