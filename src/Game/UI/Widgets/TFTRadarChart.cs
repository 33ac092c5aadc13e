namespace ZyQ;

/// <summary>Values as the corners of a polygon, each on an axis of its own.</summary>
public class TFTRadarChart : Graphic
{
    /// <summary>Else a band along the edge.</summary>
    [Authored] public bool isFill = true;

    /// <summary>Where the band's inner edge lies.</summary>
    [Authored] public float fillPercent = 0.8f;

    /// <summary>From 0 to 1, one for each axis.</summary>
    [Authored] public float[] values = [];

    /// <summary>Of the first axis, in degrees, counter-clockwise from the right.</summary>
    [Authored] public float angleOffset;

    [Authored] public bool useStateLine = true;
    [Authored] public Color lineColor = Color.White;
    [Authored] public float lineWidth = 0.5f;

    /// <summary>As a share of the axis.</summary>
    [Authored] public float lineLength = 0.8f;

    public Vec2 GetPoint(Vec2 radius, int index)
    {
        float angle = (angleOffset + index * 360f / values.Length) * Rot.RadiansPerDegree;
        return new Vec2(radius.X * ExactMath.Cos(angle), radius.Y * ExactMath.Sin(angle));
    }

    protected override void FillMesh(MeshBuilder mesh)
    {
        var radius = Rect.Rect.Size * 0.5f;
        for (int i = 0; i < values.Length; i++)
        {
            int next = (i + 1) % values.Length;
            var outer = GetPoint(radius, i) * values[i];
            var outerNext = GetPoint(radius, next) * values[next];
            float inner = isFill ? 0 : fillPercent;
            AddQuad(mesh, Color, outer, outer * inner, outerNext * inner, outerNext);
            if (useStateLine && i > 0)
                AddLine(mesh, GetPoint(radius, i) * lineLength);
        }
        if (useStateLine && values.Length > 0)
            AddLine(mesh, GetPoint(radius, 0) * lineLength);
    }

    /// <summary>From the middle.</summary>
    private void AddLine(MeshBuilder mesh, Vec2 end)
    {
        var side = (end.Y == 0 ? Vec2.Up : new Vec2(1, -end.X / end.Y)).Normalised * (lineWidth / 2);
        AddQuad(mesh, lineColor, side, end + side, end - side, -side);
    }

    private void AddQuad(MeshBuilder mesh, Color color, Vec2 a, Vec2 b, Vec2 c, Vec2 d)
    {
        var middle = Rect.Rect.Centre;
        mesh.Quad(
            mesh.Vertex(middle + a, color, new Vec2(0, 0)),
            mesh.Vertex(middle + b, color, new Vec2(0, 1)),
            mesh.Vertex(middle + c, color, new Vec2(1, 0)),
            mesh.Vertex(middle + d, color, new Vec2(1, 1)));
    }
}
