namespace Engine;

/// <summary>An interface element that is drawn. Its mesh is built when it is drawn, not when a value changes.</summary>
public abstract class Graphic : Component
{
    private Color color = Color.White;
    private Color tint = Color.White;
    private MeshBuilder? built;
    private Vec2 builtSize;
    private Vec2 builtPivot;
    private bool changed = true;

    [Authored]
    public Color Color
    {
        get => color;
        set
        {
            if (color.SameAs(value))
                return;
            color = value;
            changed = true;
        }
    }

    /// <summary>Multiplies all its colours, and brightens above 1: the looks of buttons, which leave <see cref="Color"/> to the game.</summary>
    public Color Tint
    {
        get => tint;
        set
        {
            if (tint.SameAs(value))
                return;
            tint = value;
            changed = true;
        }
    }

    [Authored]
    public Material? Material { get; set; }

    [Authored]
    public bool CatchesTouches { get; set; } = true;

    public UiRect Rect => (UiRect)Transform;

    /// <summary>What its mesh shows; none is plain colour. Places on it go from (0, 0), the lower left, to (1, 1).</summary>
    public virtual Texture? Picture => Material.Alive()?.GetTexture(Material.MainTexture);

    /// <summary>Its mesh is filled anew before it is next drawn.</summary>
    public void MarkChanged() => changed = true;

    /// <summary>Corners in local units.</summary>
    protected internal virtual void FillMesh(MeshBuilder mesh)
    {
    }

    /// <summary>A say on touches that fall into its rectangle.</summary>
    public virtual bool AcceptsTouch(Vec2 screen) => true;

    /// <summary>For the drawing side: the mesh as it has to look now.</summary>
    public Mesh BuildMesh()
    {
        var rect = Rect.Rect;
        var pivot = Rect.Pivot;
        if (built is not null && !changed && builtSize.SameBits(rect.Size) && builtPivot.SameBits(pivot))
            return built.Mesh;
        built ??= new MeshBuilder();
        built.Clear();
        changed = false;
        builtSize = rect.Size;
        builtPivot = pivot;
        try
        {
            FillMesh(built);
        }
        catch (Exception e)
        {
            built.Clear();
            Lifecycle.Report(this, nameof(FillMesh), e);
        }
        if (!tint.SameAs(Color.White))
            built.Multiply(tint);
        return built.Mesh;
    }

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        changed = true;
    }
}

/// <summary>Collects corners in local units. A quad a b c d is drawn as abc and cda.</summary>
public sealed class MeshBuilder
{
    public Mesh Mesh { get; } = new();

    public void Clear()
    {
        Mesh.VertexCount = 0;
        Mesh.IndexCount = 0;
    }

    public void Multiply(Color tint)
    {
        for (int i = 0; i < Mesh.VertexCount; i++)
            Mesh.Colors[i] *= tint;
    }

    public int Vertex(Vec2 position, Color color, Vec2 uv = default)
    {
        int i = Mesh.VertexCount++;
        if (i >= Mesh.Vertices.Length)
        {
            int room = Math.Max(16, i * 2);
            Array.Resize(ref Mesh.Vertices, room);
            Array.Resize(ref Mesh.Uvs, room);
            Array.Resize(ref Mesh.Colors, room);
        }
        Mesh.Vertices[i] = position;
        Mesh.Uvs[i] = uv;
        Mesh.Colors[i] = color;
        return i;
    }

    public void Triangle(int a, int b, int c)
    {
        int i = Mesh.IndexCount;
        if (i + 3 > Mesh.Indices.Length)
            Array.Resize(ref Mesh.Indices, Math.Max(24, i * 2));
        Mesh.Indices[i] = a;
        Mesh.Indices[i + 1] = b;
        Mesh.Indices[i + 2] = c;
        Mesh.IndexCount = i + 3;
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(c, d, a);
    }
}
