/*
 * Runs a frame from start to end: it sets the device's state, lets the pages take in and drop
 * pictures, clears, and has the scene, the canvases and the debug lines drawn in that order. The
 * painters share one batch, which collects their vertices until it is flushed, so the order of
 * calls decides what covers what. The pages call back into that batch when a page goes.
 */
using Raylib_cs;

namespace Engine.Window;

/// <summary>Draws one frame of everything that the engine holds, and changes none of it.</summary>
internal sealed class Painter : IDisposable
{
    private readonly Batch batch = new();
    private readonly Pages pages;
    private readonly TextPainter texts;
    private readonly ScenePainter scene;
    private readonly CanvasPainter canvases;
    private readonly List<Camera> cameras = [];

    public Painter()
    {
        // The device may give a dropped page's number to another one, so the batch has to hear of
        // it.
        pages = new Pages(batch.Forget);
        texts = new TextPainter(batch);
        scene = new ScenePainter(batch, pages);
        canvases = new CanvasPainter(batch, scene, texts);
    }

    public int DrawCalls => batch.DrawCalls;

    public void Expect(Texture texture) => pages.Expect(texture);

    public void Draw(Clip view)
    {
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.Viewport(view.X, view.Y, view.Width, view.Height);
        batch.BeginFrame(view);
        pages.TakeOne();
        pages.DropUnused();

        cameras.Clear();
        cameras.AddRange(Camera.All);
        // List.Sort does not keep equals in place; the Id settles equal depths, or cameras could
        // change places between frames.
        cameras.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Id - b.Id);
        Clear(view, cameras.Count > 0 ? cameras[0].Background : Color.Black);
        foreach (var camera in cameras)
            scene.Draw(camera);
        canvases.Draw(view);
        DrawLines();
        batch.Flush();
    }

    public void Dispose()
    {
        texts.Dispose();
        pages.Dispose();
        batch.Dispose();
    }

    /// <summary>What the picture leaves free of the window is black.</summary>
    private static void Clear(Clip view, Color color)
    {
        // Clearing heeds the scissor but not the viewport: the whole window turns black first,
        // then the scissor keeps the background inside the view.
        if (view.Width < Raylib.GetRenderWidth() || view.Height < Raylib.GetRenderHeight())
        {
            Rlgl.ClearColor(0, 0, 0, 255);
            Rlgl.ClearScreenBuffers();
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(view.X, view.Y, view.Width, view.Height);
        }
        uint packed = Window.Paint.Pack(color.R, color.G, color.B, 1);
        Rlgl.ClearColor((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
    }

    private void DrawLines()
    {
        if (DebugDraw.Segments.Count == 0 || Camera.Main is not { } camera)
            return;
        var view = Affine.View(camera);
        float half = camera.Reach.Y / Screen.Height;
        foreach (var line in DebugDraw.Segments)
        {
            // Half the thickness, laid off to both sides of the line.
            var along = (line.To - line.From).Normalised * half;
            var side = new Vec2(-along.Y, along.X);
            var paint = Window.Paint.Of(line.Color);
            var room = batch.AddQuad(0);
            int i = 0;
            foreach (var corner in (ReadOnlySpan<Vec2>)[line.From - side, line.From + side, line.To + side, line.To - side])
            {
                var at = view[corner.X, corner.Y];
                room[i++] = new Vertex(at.X, at.Y, -1, -1, paint.Color, 0);
            }
        }
    }
}
