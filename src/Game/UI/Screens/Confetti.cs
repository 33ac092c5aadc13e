namespace ZyQ;

/// <summary>Coloured paper that falls over its rectangle and turns as it falls.</summary>
public class Confetti : Graphic
{
    private const float Width = 11;
    private const float Height = 17;

    private static readonly Color[] colors = [GameArt.Gold, GameArt.Blue, GameArt.Red, GameArt.Green, GameArt.Pink, new(1, 0.96f, 0.85f)];

    [Authored] public int pieces = 90;

    /// <summary>Seconds after which no more is thrown; what flies comes down.</summary>
    [Authored] public float length = 5;

    private double begun;

    protected override void OnActivated() => begun = Clock.RealTime;

    protected override void OnUpdate() => MarkChanged();

    protected override void FillMesh(MeshBuilder mesh)
    {
        var room = Rect.Rect;
        float time = (float)(Clock.RealTime - begun);
        for (int i = 0; i < pieces; i++)
        {
            // Each number in turn fills the unit interval evenly, so no chance is needed.
            float across = i * 0.618034f % 1;
            float nature = i * 0.754878f % 1;
            float delay = i * 0.569840f % 1;
            float speed = 120 + 150 * nature;
            float fallen = time * speed - delay * room.Height * 1.5f;
            float way = room.Height + Height * 2;
            if (fallen < 0 || time - fallen % way / speed > length)
                continue;
            float x = room.XMin + across * room.Width + MathF.Sin(time * (1 + nature) + i) * 30;
            float y = room.YMax + Height - fallen % way;
            float turn = time * (2 + 3 * nature) + i;
            var along = new Vec2(MathF.Cos(turn), MathF.Sin(turn)) * (Width * 0.5f);
            var up = new Vec2(-along.Y, along.X) * (Height / Width * MathF.Cos(turn * 1.7f));
            var middle = new Vec2(x, y);
            var color = colors[i % colors.Length];
            int a = mesh.Vertex(middle - along - up, color);
            mesh.Vertex(middle - along + up, color);
            mesh.Vertex(middle + along + up, color);
            mesh.Vertex(middle + along - up, color);
            mesh.Quad(a, a + 1, a + 2, a + 3);
        }
    }
}
