/*
 * Turns renderers, meshes and queued items into vertices in the batch. For a camera, Collect fills
 * a list of places and sorts it where needed, and the Draw overloads then go through it from back
 * to front. Sprites, skeletons, particles and meshes with pictures end in Quad, while other meshes
 * write their vertices straight into the batch. Positions reach the batch in picture coordinates,
 * from -1 to 1 both ways. The list, the corner buffer and the last paint are kept between calls,
 * so calls must not overlap.
 */
using System.Runtime.InteropServices;

namespace Engine.Window;

/// <summary>Draws what cameras see: by group and order, then the farther first, then the older.</summary>
internal sealed class ScenePainter(Batch batch, Pages pages)
{
    /// <summary>
    /// Outer and OuterAge belong to the sorting group, or to the renderer itself when it has none;
    /// Inner and InnerAge order the members within a group. As the group's pair is compared first,
    /// nothing of another rank or age can come between its members. A null Renderer means that Item
    /// is an index into the queued items.
    /// </summary>
    private readonly record struct Place(ulong Outer, int OuterAge, ulong Inner, int InnerAge, Renderer? Renderer, int Item) : IComparable<Place>
    {
        public int CompareTo(Place other)
        {
            if (Outer != other.Outer)
                return Outer < other.Outer ? -1 : 1;
            if (OuterAge != other.OuterAge)
                return OuterAge - other.OuterAge;
            if (Inner != other.Inner)
                return Inner < other.Inner ? -1 : 1;
            // A difference serves as the comparison as long as ages are not negative; otherwise it
            // could overflow and turn the order round.
            return InnerAge - other.InnerAge;
        }
    }

    /// <summary>A twentieth of the picture, which is 2 wide and 2 high.</summary>
    private const float LargeSurface = 0.2f;

    private readonly List<Place> places = [];
    private Vec2[] corners = new Vec2[256];
    private bool inOrder;
    private float facing = 1;
    private Color lastColor = Color.White;
    private Paint lastPaint = Paint.White;

    public void Draw(Camera camera)
    {
        var view = Affine.View(camera);
        // A camera turned half round sees the far side first.
        facing = (camera.Transform.Rotation * new Vec3(0, 0, 1)).Z < 0 ? -1 : 1;
        // Collect ranks depths with facing, so facing has to be set before.
        Collect(camera.Mask);
        // The span looks straight into the list, which must not grow or shrink during this loop.
        foreach (ref readonly var place in CollectionsMarshal.AsSpan(places))
        {
            if (place.Renderer is { } renderer)
            {
                Draw(renderer, view);
                continue;
            }
            var item = Engine.Draw.Items[place.Item];
            Draw(item.Mesh, item.Material, view * Affine.Of(item.Position, item.Rotation, item.Scale));
        }
    }

    public void Draw(Renderer renderer, in Affine view)
    {
        switch (renderer)
        {
            case SpriteRenderer sprite:
                Draw(sprite, view);
                break;
            case SkeletonAnimation skeleton:
                Draw(skeleton, view);
                break;
            case ParticleSystem particles:
                Draw(particles, view);
                break;
            case MeshRenderer { Mesh: { } mesh } surface:
                Draw(mesh, surface.Materials.Count > 0 ? surface.Materials[0] : null, view * Affine.Of(surface.Transform));
                break;
        }
    }

    /// <summary>A surface in local units; its places on the picture go from the lower left to the upper right.</summary>
    public void Draw(Mesh mesh, Material? material, in Affine at) =>
        Draw(mesh, material.Alive()?.GetTexture(Material.MainTexture), material, at);

    /// <summary>
    /// A mesh with Pictures is drawn as separate quads, four vertices each, from the lower left
    /// clockwise; each takes its paint from its first vertex, and the texture passed in is not
    /// used. Any other mesh goes to the batch whole, with one texture or none.
    /// </summary>
    public void Draw(Mesh mesh, Texture? texture, Material? material, in Affine at)
    {
        int count = mesh.VertexCount;
        if (count == 0 || mesh.IndexCount == 0)
            return;
        if (mesh.Pictures is { } pictures)
        {
            for (int i = 0; i * 4 < count; i++)
            {
                var v = mesh.Vertices.AsSpan(i * 4, 4);
                Quad(pictures[i], Paint.Of(mesh.Colors[i * 4], material), at[v[0].X, v[0].Y], at[v[1].X, v[1].Y], at[v[2].X, v[2].Y], at[v[3].X, v[3].Y]);
            }
            return;
        }
        if (corners.Length < count)
            corners = new Vec2[count * 2];
        float left = float.MaxValue, right = float.MinValue, low = float.MaxValue, high = float.MinValue;
        for (int i = 0; i < count; i++)
        {
            var corner = at[mesh.Vertices[i].X, mesh.Vertices[i].Y];
            corners[i] = corner;
            left = MathF.Min(left, corner.X);
            right = MathF.Max(right, corner.X);
            low = MathF.Min(low, corner.Y);
            high = MathF.Max(high, corner.Y);
        }
        // The box around the corners is tested, not the triangles: a mesh is left out only when
        // the box lies wholly beyond one side.
        if (left > 1 || right < -1 || low > 1 || high < -1 || IsClear(mesh))
            return;
        var region = texture.Alive() is { } shown ? pages.Find(shown) : null;
        // Without a texture the size of the box decides: 0.5 by 0.5 makes 0.25, above 0.2, and
        // takes the plain page; 0.4 by 0.4 makes 0.16 and takes page 0.
        uint page = region?.Page ?? ((right - left) * (high - low) > LargeSurface ? Batch.Plain : 0);
        var room = batch.Add(page, count, mesh.IndexCount, out var order, out int first);
        // No ordinary colour matches NaN, so the first vertex makes its paint; later ones reuse it
        // while the colour stays the same.
        var knownColor = new Color(float.NaN, 0, 0);
        var paint = Paint.White;
        for (int i = 0; i < count; i++)
        {
            var color = i < mesh.Colors.Length ? mesh.Colors[i] : Color.White;
            if (!color.SameAs(knownColor))
            {
                knownColor = color;
                // What a colour has above 1 brightens the picture.
                var glow = new Color(MathF.Max(0, color.R - 1), MathF.Max(0, color.G - 1), MathF.Max(0, color.B - 1));
                paint = Paint.Of(color, glow, material);
            }
            // The region's Height is negative and its V is the lower edge, so a v of 0 gives the
            // bottom of the picture and 1 its top.
            room[i] = region is null
                ? new Vertex(corners[i].X, corners[i].Y, -1, -1, paint.Color, paint.Added)
                : new Vertex(corners[i].X, corners[i].Y, region.U + mesh.Uvs[i].X * region.Width, region.V + mesh.Uvs[i].Y * region.Height, paint.Color, paint.Added);
        }
        // The mesh counts its vertices from 0, the batch from further on: with first at 100, index
        // 2 becomes 102. The sum has to fit in 16 bits.
        for (int i = 0; i < order.Length; i++)
            order[i] = (ushort)(first + mesh.Indices[i]);
    }

    /// <summary>Faded overlays and places that only catch touches cover much and show nothing.</summary>
    private static bool IsClear(Mesh mesh)
    {
        // Vertices without a colour are drawn white, so such a mesh does show.
        if (mesh.Colors.Length < mesh.VertexCount)
            return false;
        for (int i = 0; i < mesh.VertexCount; i++)
        {
            if (mesh.Colors[i].A > 0)
                return false;
        }
        return true;
    }

    private void Draw(SpriteRenderer renderer, in Affine view)
    {
        if (renderer.Sprite.Alive() is not { } sprite)
            return;
        var at = view * Affine.Of(renderer.Transform);
        var size = renderer.Size;
        if (size.X == 0 && size.Y == 0)
            size = sprite.Size;
        // The pivot is a fraction of the size: at 0.5 and 0.5, a sprite of 2 by 4 begins at -1 and
        // -2.
        float x = -size.X * sprite.Pivot.X;
        float y = -size.Y * sprite.Pivot.Y;
        var corner = at[x, y];
        // The edges are turned and scaled without the shift; added to the one transformed corner,
        // they give the other three.
        var wide = new Vec2(at.Ax * size.X, at.Ay * size.X);
        var high = new Vec2(at.Bx * size.Y, at.By * size.Y);
        float shown = renderer.Material.Alive() is { } material && material.Has(Material.Fill) ? Scalar.Clamp01(material.GetFloat(Material.Fill)) : 1;
        // The sprite is cut from above. Quad shortens the texture by the same part, so at 0.25 the
        // lowest quarter shows unsquashed.
        high *= shown;
        Quad(sprite.Texture, PaintOf(renderer), corner, corner + high, corner + high + wide, corner + wide, shown);
    }

    /// <summary>Neighbours mostly share their colour.</summary>
    private Paint PaintOf(SpriteRenderer renderer)
    {
        var color = renderer.Color;
        // This paint depends on the material too, so it stays out of the remembered pair, which is
        // keyed by colour alone.
        if (renderer.Material.Alive() is { } material)
            return Paint.Of(color, material);
        if (!color.SameAs(lastColor))
        {
            lastColor = color;
            lastPaint = Paint.Of(color);
        }
        return lastPaint;
    }

    private void Draw(SkeletonAnimation skeleton, in Affine view)
    {
        if (!skeleton.Visible || skeleton.Tint.A <= 0)
            return;
        // Read from the right: the quad is stretched and shifted in the skeleton's own units, then
        // placed by its transform, then seen by the camera.
        var at = view * Affine.Of(skeleton.Transform) * new Affine(skeleton.Stretch.X, 0, 0, skeleton.Stretch.Y, skeleton.Shift.X, skeleton.Shift.Y);
        var tint = skeleton.Tint;
        foreach (ref readonly var quad in skeleton.Quads)
        {
            var color = quad.Color;
            color.A *= tint.A;
            Quad(quad.Texture, Paint.Of(color, tint, quad.Material),
                at[quad.LowerLeft.X, quad.LowerLeft.Y], at[quad.UpperLeft.X, quad.UpperLeft.Y],
                at[quad.UpperRight.X, quad.UpperRight.Y], at[quad.LowerRight.X, quad.LowerRight.Y]);
        }
    }

    private void Draw(ParticleSystem particles, in Affine view)
    {
        foreach (ref readonly var quad in particles.Quads)
        {
            var right = quad.Right * (quad.Size.X * 0.5f);
            // Right turned by a quarter, so that the quad keeps its right angles however the
            // particle is turned.
            var up = new Vec2(-quad.Right.Y, quad.Right.X) * (quad.Size.Y * 0.5f);
            float alpha = Scalar.Clamp01(quad.Color.A);
            // Colours are multiplied by alpha beforehand. Glow lowers only the alpha that is
            // passed on: at 1 it becomes 0, and the particle adds its light without dimming what
            // lies behind; at 0 it covers as usual.
            var paint = new Paint(Paint.Pack(quad.Color.R * alpha, quad.Color.G * alpha, quad.Color.B * alpha, alpha * (1 - quad.Glow)), 0);
            var a = quad.Centre - right - up;
            var b = quad.Centre - right + up;
            var c = quad.Centre + right + up;
            var d = quad.Centre + right - up;
            Quad(quad.Sprite.Texture, paint, view[a.X, a.Y], view[b.X, b.Y], view[c.X, c.Y], view[d.X, d.Y]);
        }
    }

    private void Quad(Texture texture, Paint paint, Vec2 lowerLeft, Vec2 upperLeft, Vec2 upperRight, Vec2 lowerRight, float shown = 1)
    {
        if (paint.IsNothing || IsOutside(lowerLeft.X, upperLeft.X, upperRight.X, lowerRight.X) || IsOutside(lowerLeft.Y, upperLeft.Y, upperRight.Y, lowerRight.Y))
            return;
        var high = upperLeft - lowerLeft;
        var wide = lowerRight - lowerLeft;
        // The cross product of two edges is the area covered. A large quad of a texture with one
        // plain colour needs no page, only that colour.
        if (texture.Plain is not null && MathF.Abs(Vec2.Cross(high, wide)) > LargeSurface)
        {
            AddPlain(paint.Times(texture.Plain.Value), lowerLeft, upperLeft, upperRight, lowerRight);
            return;
        }
        var region = pages.Find(texture);
        // Twice the pixels that it covers, since the picture is 2 wide.
        float pixels = MathF.Abs(wide.X) * batch.Whole.Width + MathF.Abs(wide.Y) * batch.Whole.Height;
        // True when the picture appears at less than half its width: in a view 1000 wide, an edge
        // of 0.4 counts as 400 though it covers 200, and a picture of 512 is shrunk.
        var room = batch.AddQuad(region.Page, pixels < region.Pixels);
        float u = region.U + region.Width;
        float v = region.V + region.Height * shown;
        room[0] = new Vertex(lowerLeft.X, lowerLeft.Y, region.U, region.V, paint.Color, paint.Added);
        room[1] = new Vertex(upperLeft.X, upperLeft.Y, region.U, v, paint.Color, paint.Added);
        room[2] = new Vertex(upperRight.X, upperRight.Y, u, v, paint.Color, paint.Added);
        room[3] = new Vertex(lowerRight.X, lowerRight.Y, u, region.V, paint.Color, paint.Added);
    }

    private void AddPlain(Paint paint, Vec2 a, Vec2 b, Vec2 c, Vec2 d)
    {
        var room = batch.AddQuad(Batch.Plain);
        room[0] = new Vertex(a.X, a.Y, -1, -1, paint.Color, paint.Added);
        room[1] = new Vertex(b.X, b.Y, -1, -1, paint.Color, paint.Added);
        room[2] = new Vertex(c.X, c.Y, -1, -1, paint.Color, paint.Added);
        room[3] = new Vertex(d.X, d.Y, -1, -1, paint.Color, paint.Added);
    }

    /// <summary>
    /// Corners beyond different sides do not count, since the quad may still cross the picture.
    /// </summary>
    private static bool IsOutside(float a, float b, float c, float d) =>
        (a > 1 && b > 1 && c > 1 && d > 1) || (a < -1 && b < -1 && c < -1 && d < -1);

    private void Collect(int mask)
    {
        places.Clear();
        inOrder = true;
        foreach (var renderer in Renderer.Live)
        {
            var place = renderer.Object;
            if ((mask & (1 << place.Layer)) == 0)
                continue;
            ulong own = Rank(renderer.Order, place.Transform.Position.Z);
            SortingGroup? group = null;
            var at = place;
            // Below an interface element it is drawn with its canvas.
            while (at is not null && at.Rect is null)
            {
                // The walk goes on after a find and overwrites it, so the outermost active group
                // wins and those nested in it have no effect.
                if (SortingGroup.LiveCount > 0 && at.Get<SortingGroup>() is { IsActive: true } found)
                    group = found;
                at = at.Parent;
            }
            if (at is not null)
                continue;
            // Without a group the renderer's own rank stands outside, where it competes with whole
            // groups.
            Add(group is null
                ? new Place(own, renderer.Id, 0, 0, renderer, 0)
                : new Place(Rank(group.Order, group.Transform.Position.Z), group.Id, own, renderer.Id, renderer, 0));
        }
        for (int i = 0; i < Engine.Draw.Items.Count; i++)
        {
            var item = Engine.Draw.Items[i];
            // Items rank with order 0. The highest age puts them after renderers and groups of the
            // same rank, and the index keeps them in the order they were queued.
            if ((mask & (1 << item.Layer)) != 0)
                Add(new Place(Rank(0, item.Position.Z), int.MaxValue, 0, i, null, i));
        }
        if (!inOrder)
            places.Sort();
    }

    /// <summary>
    /// Comparing with the last place is enough, because one step that does not rise already calls
    /// for a sort.
    /// </summary>
    private void Add(in Place place)
    {
        // Many frames find everything in order already.
        inOrder = inOrder && (places.Count == 0 || CollectionsMarshal.AsSpan(places)[^1].CompareTo(place) < 0);
        places.Add(place);
    }

    /// <summary>The order, then the depth with the farther first, as one number that grows with the time of drawing.</summary>
    private ulong Rank(int order, float z)
    {
        // Adding 0 makes a negative zero a plain one.
        uint bits = BitConverter.SingleToUInt32Bits(z * facing + 0f);
        // Makes the bits of a float grow with its value: negative ones are inverted, the others
        // get the top bit and so lie above them.
        uint rising = (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
        // Flipping the top bit puts negative orders below positive ones: -1 becomes 0x7FFFFFFF and
        // 0 becomes 0x80000000. The depth is inverted so that the farther gets the smaller number:
        // a z of 2 gives 0x3FFFFFFF, a z of 1 gives 0x407FFFFF.
        return (ulong)((uint)order ^ 0x80000000) << 32 | ~rising;
    }
}
