/*
 * Checks the meshes that Image builds for partial fills and for sliced frames. New makes an image
 * of 200 by 100, and Measure reduces its mesh to an area and a centre, so the fill cases need not
 * know how the shape is cut into triangles. The sliced test reads vertices directly and so depends
 * on their order. The host is not kept, because BuildMesh is called without running a frame.
 */
namespace Engine.Tests;

public class ImageTests : IDisposable
{
    public ImageTests() => _ = new HeadlessHost();

    public void Dispose() => App.Reset();

    private static Image New(FillMethod method, int origin, bool clockwise, float fill)
    {
        var image = SceneObject.NewUi("Image").Add<Image>();
        image.Rect.SizeDelta = new Vec2(200, 100);
        image.FillMethod = method;
        image.FillOrigin = origin;
        image.FillClockwise = clockwise;
        image.Fill = fill;
        return image;
    }

    /// <summary>The share of the picture that is drawn, and where its middle lies, both from 0 to 1.</summary>
    private static (float Area, Vec2 Centre) Measure(Image image)
    {
        // Works on texture coordinates, where the whole picture has area 1 whatever the size of
        // the rectangle.
        var mesh = image.BuildMesh();
        float area = 0;
        var sum = Vec2.Zero;
        for (int i = 0; i < mesh.IndexCount; i += 3)
        {
            Vec2 a = mesh.Uvs[mesh.Indices[i]], b = mesh.Uvs[mesh.Indices[i + 1]], c = mesh.Uvs[mesh.Indices[i + 2]];
            // Half the cross product of two edges is the area of the triangle; Abs makes its
            // winding irrelevant.
            float part = MathF.Abs(Vec2.Cross(b - a, c - a)) * 0.5f;
            area += part;
            // The middle of a triangle is the mean of its corners, weighted here by its area. Two
            // halves with middles (1/3, 2/3) and (2/3, 1/3) give (0.5, 0.5).
            sum += (a + b + c) * (part / 3);
        }
        // An empty fill has no area to divide by, so its centre is reported as zero, which the
        // last case expects.
        return (area, area > 0 ? sum / area : sum);
    }

    /// <summary>
    /// FillMethod.None ignores the fill of 0.3 and shows all. Half of Radial90 is the triangle
    /// (0,0), (0,1), (1,1), with area 0.5 and its middle at (1/3, 2/3).
    /// </summary>
    [Theory]
    [InlineData(FillMethod.None, 0, true, 0.3f, 1f, 0.5f, 0.5f)]
    [InlineData(FillMethod.Horizontal, 0, true, 0.25f, 0.25f, 0.125f, 0.5f)]
    [InlineData(FillMethod.Horizontal, 1, true, 0.25f, 0.25f, 0.875f, 0.5f)]
    [InlineData(FillMethod.Vertical, 0, true, 0.5f, 0.5f, 0.5f, 0.25f)]
    [InlineData(FillMethod.Vertical, 1, true, 0.5f, 0.5f, 0.5f, 0.75f)]
    [InlineData(FillMethod.Radial360, 2, true, 0.25f, 0.25f, 0.75f, 0.75f)]
    [InlineData(FillMethod.Radial360, 2, false, 0.25f, 0.25f, 0.25f, 0.75f)]
    [InlineData(FillMethod.Radial360, 0, true, 0.5f, 0.5f, 0.25f, 0.5f)]
    [InlineData(FillMethod.Radial180, 0, true, 0.5f, 0.5f, 0.25f, 0.5f)]
    [InlineData(FillMethod.Radial180, 1, true, 0.5f, 0.5f, 0.5f, 0.75f)]
    [InlineData(FillMethod.Radial90, 0, true, 0.5f, 0.5f, 0.3333f, 0.6667f)]
    [InlineData(FillMethod.Radial360, 0, true, 1f, 1f, 0.5f, 0.5f)]
    [InlineData(FillMethod.Radial360, 0, true, 0f, 0f, 0f, 0f)]
    public void A_fill_shows_its_share_at_its_side(FillMethod method, int origin, bool clockwise, float fill, float area, float x, float y)
    {
        var (shown, centre) = Measure(New(method, origin, clockwise, fill));
        Assert.Equal(area, shown, 0.001f);
        Assert.Equal(x, centre.X, 0.001f);
        Assert.Equal(y, centre.Y, 0.001f);
    }

    [Fact]
    public void A_sliced_frame_keeps_its_corners_and_shrinks_them_only_when_it_must()
    {
        var image = New(FillMethod.None, 0, true, 1);
        image.Sliced = true;
        image.Sprite = new Sprite { Texture = new Texture { Width = 40, Height = 40 }, Size = new Vec2(40, 40), Border = (10, 10, 10, 10) };
        var mesh = image.BuildMesh();
        // Nine patches of two triangles each take 9 * 6 = 54 indices.
        Assert.Equal(54, mesh.IndexCount);
        // The rectangle runs from -100 to 100, so borders of 10 put the inner columns at -90 and
        // 90.
        Assert.Equal(-90, mesh.Vertices[1].X);
        Assert.Equal(90, mesh.Vertices[2].X);
        // Two borders of 10 don't fit into a width of 10. Each shrinks to 5, and the inner columns
        // meet at 0.
        image.Rect.SizeDelta = new Vec2(10, 100);
        mesh = image.BuildMesh();
        Assert.Equal(mesh.Vertices[1].X, mesh.Vertices[2].X, 0.001f);
        Assert.Equal(0, mesh.Vertices[1].X, 0.001f);
    }
}
