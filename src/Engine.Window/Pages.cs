using Raylib_cs;
using SkiaSharp;

namespace Engine.Window;

/// <summary>One sheet of pixels in the drawing device.</summary>
internal sealed class Page(uint id, int width, int height)
{
    public readonly uint Id = id;
    public readonly float UnitU = 1f / width;
    public readonly float UnitV = 1f / height;
}

/// <summary>Where a texture lies on its page: u and v of its lower left corner, and what 1 is worth from there.</summary>
internal sealed class Region(Pages owner, Page page, Texture texture)
{
    public readonly Pages Owner = owner;
    public readonly uint Page = page.Id;
    public readonly float U = texture.PageX * page.UnitU;
    public readonly float V = (texture.PageY + texture.Height) * page.UnitV;
    public readonly int Pixels = texture.Width;
    public readonly float Width = texture.Width * page.UnitU;
    public readonly float Height = -texture.Height * page.UnitV;
}

/// <summary>
/// Unpacks pages beside the frames once a picture on them is loaded, so that none has to wait when it is first drawn. A page goes
/// with the last of its pictures: the ground of a map that was left takes a hundred megabytes.
/// </summary>
/// <param name="dropped">Hears the numbers of pages that have gone: the device gives them to others.</param>
internal sealed unsafe class Pages(Action<uint> dropped) : IDisposable
{
    private const int MinFilter = 0x2801;
    private const int MagFilter = 0x2800;
    private const int Linear = 0x2601;
    private const int LinearBetweenSizes = 0x2701;

    /// <summary>The device gives the memory of a page back only when the frames are done that it is still drawing.</summary>
    private const int FramesUntilFree = 10;

    private readonly Dictionary<string, Page> known = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Task<Pixels?>> coming = new(StringComparer.Ordinal);

    private readonly Dictionary<string, List<WeakReference<Texture>>> users = new(StringComparer.Ordinal);
    private int collections;
    private int trimsIn;

    /// <summary>From before the content was patched. Who still shows them may go on.</summary>
    private readonly List<Page> former = [];
    private int mounts = Assets.Mounts;

    static Pages() => LargeMemory.KeepPicturesTogether();

    public void Expect(Texture texture)
    {
        if (mounts != Assets.Mounts)
            ForgetNames();
        if (!users.TryGetValue(texture.Page, out var pictures))
            users[texture.Page] = pictures = [];
        pictures.Add(new WeakReference<Texture>(texture));
        if (known.ContainsKey(texture.Page) || coming.ContainsKey(texture.Page))
            return;
        var data = SKData.CreateCopy(texture.Encoded is { } own ? own : Assets.ReadRaw("page", texture.Page));
        coming[texture.Page] = Task.Run(() => Unpack(data));
    }

    /// <summary>Hands over one page that is ready: a frame can spare the time for one, not for all.</summary>
    public void TakeOne()
    {
        foreach (var (path, task) in coming)
        {
            if (!task.IsCompleted)
                continue;
            Take(path, task);
            return;
        }
    }

    /// <summary>Without a cleaning of the memory no picture has gone.</summary>
    public void DropUnused()
    {
        if (trimsIn > 0 && --trimsIn == 0)
            LargeMemory.KeepPicturesApart();
        int now = GC.CollectionCount(GC.MaxGeneration);
        if (now == collections)
            return;
        collections = now;
        int before = users.Count;
        foreach (var (path, pictures) in users)
        {
            pictures.RemoveAll(static picture => !picture.TryGetTarget(out _));
            if (pictures.Count > 0 || !known.Remove(path, out var page))
                continue;
            Rlgl.UnloadTexture(page.Id);
            dropped(page.Id);
            users.Remove(path);
        }
        if (users.Count < before)
            trimsIn = FramesUntilFree;
    }

    public Region Find(Texture texture)
    {
        if (texture.Drawn is Region region && region.Owner == this)
            return region;
        region = new Region(this, Load(texture), texture);
        texture.Drawn = region;
        return region;
    }

    /// <summary>Premultiplied pixels, the upper row first.</summary>
    public static uint Upload(void* pixels, int width, int height, bool smaller)
    {
        uint id = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        if (smaller)
        {
            int count;
            Rlgl.GenTextureMipmaps(id, width, height, PixelFormat.UncompressedR8G8B8A8, &count);
        }
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, MinFilter, Linear);
        return id;
    }

    /// <summary>Choosing between the smaller copies of a page costs something for each pixel: it is done only where one is needed.</summary>
    public static void LetShrink(uint page, ref bool known, bool wanted)
    {
        if (known == wanted)
            return;
        known = wanted;
        Rlgl.TextureParameters(page, MinFilter, wanted ? LinearBetweenSizes : Linear);
    }

    public void Dispose()
    {
        ForgetNames();
        foreach (var page in former)
            Rlgl.UnloadTexture(page.Id);
        former.Clear();
    }

    /// <summary>A pack that came in may have other pictures under the same names.</summary>
    private void ForgetNames()
    {
        mounts = Assets.Mounts;
        former.AddRange(known.Values);
        known.Clear();
        foreach (var task in coming.Values)
            task.ContinueWith(static late => late.Result?.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        coming.Clear();
    }

    private Page Load(Texture texture)
    {
        if (known.TryGetValue(texture.Page, out var page))
            return page;
        Expect(texture);
        return Take(texture.Page, coming[texture.Page]);
    }

    private Page Take(string path, Task<Pixels?> task)
    {
        using var pixels = task.Result;
        coming.Remove(path);
        return known[path] = pixels is null
            ? Missing(path)
            : new Page(Upload(pixels.Start, pixels.Width, pixels.Height, smaller: true), pixels.Width, pixels.Height);
    }

    /// <summary>Null when there is no picture in it.</summary>
    private static Pixels? Unpack(SKData encoded)
    {
        using (encoded)
        {
            using var codec = SKCodec.Create(encoded);
            if (codec is null)
                return null;
            var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            var pixels = new Pixels(info.Width, info.Height);
            if (codec.GetPixels(info, (nint)pixels.Start) is SKCodecResult.Success or SKCodecResult.IncompleteInput)
                return pixels;
            pixels.Dispose();
            return null;
        }
    }

    /// <summary>A loud colour, so that the fault is seen.</summary>
    private static Page Missing(string path)
    {
        Log.Error($"the picture page '{path}' is missing or damaged");
        uint pixel = 0xffff00ff;
        return new Page(Upload(&pixel, 1, 1, smaller: false), 1, 1);
    }
}
