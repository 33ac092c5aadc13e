using System.Runtime.InteropServices;

namespace Engine.Window;

/// <summary>
/// One corner as the shader takes it: place from -1 to 1, place on the page, a premultiplied colour that multiplies
/// and one that is added. The second colour's alpha says how grey the result is.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Vertex(float x, float y, float u, float v, uint color, uint added)
{
    public float X = x;
    public float Y = y;
    public float U = u;
    public float V = v;
    public uint Color = color;
    public uint Added = added;
}

/// <summary>The colours of one drawn thing, worked out once for all its corners.</summary>
internal readonly struct Paint(uint color, uint added)
{
    public readonly uint Color = color;
    public readonly uint Added = added;

    public static Paint White => new(uint.MaxValue, 0);

    /// <summary>Leaves the picture as it is. The highest byte of what is added only says how grey.</summary>
    public bool IsNothing => (Color | Added & 0xffffff) == 0;

    /// <summary>An additive picture covers nothing: its alpha is 0.</summary>
    public static Paint Of(Color color, Material? material = null) => Of(color, default, material);

    public static Paint Of(Color color, Color added, Material? material)
    {
        float grey = 0;
        bool additive = false;
        if (material is not null)
        {
            if (material.Has(Material.MainColor))
                color *= material.GetColor(Material.MainColor);
            if (material.Has(Material.Glow))
                added += material.GetColor(Material.Glow);
            grey = material.GetFloat(Material.Greyness);
            additive = material.Shader == Shader.Additive;
            if (material.Shader == Shader.Ghost)
            {
                added += color * 0.3f;
                color = (color * 0.6f).WithAlpha(color.A);
            }
        }
        float alpha = Scalar.Clamp01(color.A);
        uint multiplied = Pack(color.R * alpha, color.G * alpha, color.B * alpha, additive ? 0 : alpha);
        return new Paint(multiplied, Pack(added.R * alpha, added.G * alpha, added.B * alpha, grey));
    }

    /// <summary>As it looks on a surface of that colour.</summary>
    public Paint Times(Color surface) => new(
        Pack((Color & 255) / 255f * surface.R, (Color >> 8 & 255) / 255f * surface.G, (Color >> 16 & 255) / 255f * surface.B, (Color >> 24) / 255f), Added);

    public static uint Pack(float r, float g, float b, float a) => Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(a) << 24;

    private static uint Byte(float value) => value <= 0 ? 0 : value >= 1 ? 255 : (uint)(value * 255 + 0.5f);
}

/// <summary>A flat place: two axes and an origin.</summary>
internal readonly struct Affine(float ax, float ay, float bx, float by, float x, float y)
{
    public readonly float Ax = ax;
    public readonly float Ay = ay;
    public readonly float Bx = bx;
    public readonly float By = by;
    public readonly float X = x;
    public readonly float Y = y;

    public static Affine Of(Transform transform) => Of(transform.Position, transform.Rotation, transform.WorldScale);

    public static Affine Of(Vec3 at, Rot turn, Vec3 scale)
    {
        if (turn.X == 0 && turn.Y == 0 && turn.Z == 0)
            return new Affine(scale.X, 0, 0, scale.Y, at.X, at.Y);
        return new Affine(
            (1 - 2 * (turn.Y * turn.Y + turn.Z * turn.Z)) * scale.X,
            2 * (turn.X * turn.Y + turn.W * turn.Z) * scale.X,
            2 * (turn.X * turn.Y - turn.W * turn.Z) * scale.Y,
            (1 - 2 * (turn.X * turn.X + turn.Z * turn.Z)) * scale.Y,
            at.X, at.Y);
    }

    /// <summary>What the camera sees becomes -1 to 1.</summary>
    public static Affine View(Camera camera)
    {
        var at = camera.Transform.Position;
        var back = Of(default, camera.Transform.Rotation.Inverse, Vec3.One);
        float kx = 1 / camera.Reach.X;
        float ky = 1 / camera.Reach.Y;
        return new Affine(
            back.Ax * kx, back.Ay * ky, back.Bx * kx, back.By * ky,
            -(back.Ax * at.X + back.Bx * at.Y) * kx, -(back.Ay * at.X + back.By * at.Y) * ky);
    }

    /// <summary>Screen pixels become -1 to 1.</summary>
    public static Affine Screen(int width, int height) => new(2f / width, 0, 0, 2f / height, -1, -1);

    public Vec2 this[float x, float y] => new(Ax * x + Bx * y + X, Ay * x + By * y + Y);

    /// <summary>First the right one, then the left.</summary>
    public static Affine operator *(in Affine outer, in Affine inner) => new(
        outer.Ax * inner.Ax + outer.Bx * inner.Ay, outer.Ay * inner.Ax + outer.By * inner.Ay,
        outer.Ax * inner.Bx + outer.Bx * inner.By, outer.Ay * inner.Bx + outer.By * inner.By,
        outer.Ax * inner.X + outer.Bx * inner.Y + outer.X, outer.Ay * inner.X + outer.By * inner.Y + outer.Y);
}
