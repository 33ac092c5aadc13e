/*
 * Gathers the triangles of a frame in two arrays and draws them through OpenGL with as few calls
 * as their order allows. Add reserves room and decides whether a surface joins the last call or
 * begins another; the caller then fills the spans that it gets back. Flush uploads everything,
 * picks a shader for each call, draws and empties the arrays. It runs by itself when room is
 * short, but the end of a frame needs a Flush from outside.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Engine.Window;

/// <summary>A part of the picture outside which nothing is drawn, in pixels from the lower left.</summary>
internal readonly record struct Clip(int X, int Y, int Width, int Height)
{
    /// <summary>
    /// Parts that do not meet give a size of zero, never a negative one: 0 to 100 against 120 to
    /// 200 starts at 120, and 100 - 120 becomes 0.
    /// </summary>
    public Clip Intersect(Clip other)
    {
        int x = Math.Max(X, other.X);
        int y = Math.Max(Y, other.Y);
        return new Clip(x, y, Math.Max(0, Math.Min(X + Width, other.X + other.Width) - x), Math.Max(0, Math.Min(Y + Height, other.Y + other.Height) - y));
    }
}

/// <summary>
/// Collects corners in drawing order and hands them over in one upload. A new draw call begins only where the page or the
/// clip changes; plain surfaces need no page and join whatever surrounds them.
/// </summary>
internal sealed unsafe class Batch : IDisposable
{
    /// <summary>
    /// As many corners as a ushort can number, so the last index is 65535. More room would need
    /// wider indices.
    /// </summary>
    private const int VertexRoom = 65536;
    private const int IndexRoom = VertexRoom * 3;
    private const uint NoPage = uint.MaxValue;
    private const int Float = 0x1406;
    private const int UnsignedByte = 0x1401;

    /// <summary>
    /// Places arrive in the -1 to 1 range of the screen and are passed on unchanged. The added
    /// colour is flat: a triangle takes it from one corner, so its corners should agree.
    /// </summary>
    private const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 added;
        out vec2 pageUv;
        out vec4 multiplied;
        flat out vec4 sum;
        void main()
        {
            pageUv = uv;
            multiplied = color;
            sum = added;
            gl_Position = vec4(place, 0.0, 1.0);
        }
        """;

    /// <summary>For calls in which nothing is tinted or greyed: nearly all. Devices made of software know these two by heart.</summary>
    private const string PageSimply = """
        #version 330
        in vec2 pageUv;
        in vec4 multiplied;
        uniform sampler2D page;
        out vec4 result;
        void main()
        {
            result = texture(page, pageUv) * multiplied;
        }
        """;

    private const string PlainSimply = """
        #version 330
        in vec4 multiplied;
        out vec4 result;
        void main()
        {
            result = multiplied;
        }
        """;

    private const string FragmentHead = """
        #version 330
        in vec2 pageUv;
        in vec4 multiplied;
        flat in vec4 sum;
        uniform sampler2D page;
        out vec4 result;
        void main()
        {

        """;

    /// <summary>
    /// Plain corners within a page's call carry a negative u and count as white. The page is read
    /// before the test, because a texture's automatic level of detail is undefined inside such a
    /// branch.
    /// </summary>
    private const string PageTexel = """
            vec4 texel = texture(page, pageUv);
            if (pageUv.x < 0.0)
                texel = vec4(1.0);

        """;

    private const string PlainTexel = """
            vec4 texel = vec4(1.0);

        """;

    /// <summary>
    /// Added colour is scaled by the texel's alpha, so it does not light up empty parts of a page.
    /// Its own alpha says how far the result turns grey; the three weights add up to 1.
    /// </summary>
    private const string FragmentTail = """
            vec3 lit = texel.rgb * multiplied.rgb + sum.rgb * texel.a;
            lit = mix(lit, vec3(dot(lit, vec3(0.3, 0.59, 0.11))), sum.a);
            result = vec4(lit, texel.a * multiplied.a);
        }
        """;

    /// <summary>In place of a page: large plain surfaces, which have a shader without pixels. Looking them up is most of what a picture costs.</summary>
    public const uint Plain = uint.MaxValue - 1;

    /// <summary>
    /// A run of indices with one page and one clip. It stores no end: the next call's start, or the
    /// total, closes it.
    /// </summary>
    private struct Call
    {
        public uint Page;

        /// <summary>Something on it is drawn at less than half its size.</summary>
        public bool Shrunk;
        public Clip Clip;
        public int First;
        public int FirstCorner;
    }

    private readonly Vertex[] vertices = new Vertex[VertexRoom];
    private readonly ushort[] indices = new ushort[IndexRoom];
    /// <summary>
    /// Used in turn, so that an upload does not overwrite the buffer of the draw just before it,
    /// which the device may still be reading.
    /// </summary>
    private readonly (uint Array, uint Vertices, uint Indices)[] buffers = new (uint, uint, uint)[3];
    /// <summary>
    /// Shaders are loaded as the object is made, so the window's graphics context must exist by
    /// then.
    /// </summary>
    private readonly uint simplePageShader = Load(PageSimply);
    private readonly uint simplePlainShader = Load(PlainSimply);
    private readonly uint pageShader = Load(FragmentHead + PageTexel + FragmentTail);
    private readonly uint plainShader = Load(FragmentHead + PlainTexel + FragmentTail);
    private bool[] shrunkPages = new bool[64];
    private Call[] calls = new Call[256];
    private int callCount;
    private int vertexCount;
    private int indexCount;
    private int turn;
    private Clip clip;

    /// <summary>What joins the last call without a further look.</summary>
    private uint openPage = NoPage;

    public Batch()
    {
        for (int i = 0; i < buffers.Length; i++)
        {
            uint array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(array);
            // The attributes below attach to the array and buffer bound at this moment, so both
            // come first. Offsets 0, 8, 16 and 20 must match the layout of Vertex; colour bytes
            // reach the shader as 0 to 1.
            uint corners = Rlgl.LoadVertexBuffer(null, VertexRoom * sizeof(Vertex), true);
            SetAttribute(0, 2, Float, false, 0);
            SetAttribute(1, 2, Float, false, 8);
            SetAttribute(2, 4, UnsignedByte, true, 16);
            SetAttribute(3, 4, UnsignedByte, true, 20);
            buffers[i] = (array, corners, Rlgl.LoadVertexBufferElement(null, IndexRoom * sizeof(ushort), true));
        }
        Rlgl.DisableVertexArray();
    }

    /// <summary>Of the frame that is being drawn.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>
    /// Corners sent since BeginFrame. Flush adds to it, so what is still waiting is not counted.
    /// </summary>
    public int Corners { get; private set; }

    public Clip Clip
    {
        get => clip;
        set
        {
            clip = value;
            // Forces the next Add to compare clips. Setting the same clip again costs that look,
            // but no new call.
            openPage = NoPage;
        }
    }

    /// <summary>The part of the window that the picture takes.</summary>
    public Clip Whole { get; private set; }

    public void BeginFrame(Clip whole)
    {
        Whole = whole;
        Clip = whole;
        DrawCalls = 0;
        Corners = 0;
    }

    /// <summary>Room for a surface. Indices count from <paramref name="first"/>. Page 0 is none: such corners have a negative u.</summary>
    public Span<Vertex> Add(uint page, int corners, int indexNumber, out Span<ushort> order, out int first)
    {
        // Flushing comes before any room is handed out, as it sets the counts back to zero. A
        // single surface larger than the arrays still fails at AsSpan.
        if (vertexCount + corners > VertexRoom || indexCount + indexNumber > IndexRoom)
            Flush();
        if (page != openPage)
        {
            // Page 0 joins any call with the same clip. Pages 0, 7, 0, 7 under one clip thus make
            // one call, and 7, 8, 7 make three.
            if (callCount == 0 || calls[callCount - 1].Clip != clip || (page != 0 && calls[callCount - 1].Page != page))
                BeginCall(page);
            // The call's page, which may differ from the one asked for: a plain surface that
            // joined page 7 leaves 7 open.
            openPage = calls[callCount - 1].Page;
        }
        first = vertexCount;
        var room = vertices.AsSpan(vertexCount, corners);
        order = indices.AsSpan(indexCount, indexNumber);
        vertexCount += corners;
        indexCount += indexNumber;
        return room;
    }

    /// <summary>Four corners around a surface.</summary>
    public Span<Vertex> AddQuad(uint page, bool shrunk = false)
    {
        var room = Add(page, 4, 6, out var order, out int first);
        ref ushort at = ref MemoryMarshal.GetReference(order);
        // Two triangles that share a diagonal: with first at 8 the indices are 8, 9, 10 and 10,
        // 11, 8.
        at = (ushort)first;
        Unsafe.Add(ref at, 1) = (ushort)(first + 1);
        Unsafe.Add(ref at, 2) = (ushort)(first + 2);
        Unsafe.Add(ref at, 3) = (ushort)(first + 2);
        Unsafe.Add(ref at, 4) = (ushort)(first + 3);
        Unsafe.Add(ref at, 5) = (ushort)first;
        // Only after Add is the last call the one that holds this quad. One shrunk quad marks the
        // whole call.
        calls[callCount - 1].Shrunk |= shrunk;
        return room;
    }

    /// <summary>Sends everything collected so far.</summary>
    public void Flush()
    {
        if (indexCount == 0)
            return;
        var (array, corners, order) = buffers[turn];
        turn = (turn + 1) % buffers.Length;
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* data = vertices)
            Rlgl.UpdateVertexBuffer(corners, data, vertexCount * sizeof(Vertex), 0);
        fixed (ushort* data = indices)
            Rlgl.UpdateVertexBufferElements(order, data, indexCount * sizeof(ushort), 0);
        Rlgl.EnableScissorTest();
        // Zero stands for nothing bound yet, so the first call sets its shader, and its page if it
        // has one.
        uint bound = 0, running = 0;
        for (int i = 0; i < callCount; i++)
        {
            ref var call = ref calls[i];
            int end = i + 1 < callCount ? calls[i + 1].First : indexCount;
            // A call without indices or with an empty clip would show nothing, so it is not
            // counted either.
            if (end == call.First || call.Clip.Width == 0 || call.Clip.Height == 0)
                continue;
            int lastCorner = i + 1 < callCount ? calls[i + 1].FirstCorner : vertexCount;
            bool isPlain = call.Page is Plain or 0;
            // The short shaders serve only if every corner of the call allows it; one tinted
            // corner moves the whole call to the longer one.
            uint shader = IsSimple(call.FirstCorner, lastCorner, isPlain) ? (isPlain ? simplePlainShader : simplePageShader) : isPlain ? plainShader : pageShader;
            if (running != shader)
                Rlgl.EnableShader(running = shader);
            // Plain calls leave the bound page alone, so page 5, a plain call and page 5 again
            // bind it once.
            if (!isPlain && bound != call.Page)
            {
                Pages.LetShrink(call.Page, ref ShrunkFlag(call.Page), call.Shrunk);
                Rlgl.EnableTexture(bound = call.Page);
            }
            Rlgl.Scissor(call.Clip.X, call.Clip.Y, call.Clip.Width, call.Clip.Height);
            Rlgl.DrawVertexArrayElements(call.First, end - call.First, null);
            DrawCalls++;
        }
        Rlgl.DisableScissorTest();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.DisableVertexArray();
        Corners += vertexCount;
        vertexCount = indexCount = callCount = 0;
        // Must go with the emptied calls: if a page stayed open, Add would skip BeginCall and
        // AddQuad would look for a call at index -1.
        openPage = NoPage;
    }

    public void Dispose()
    {
        foreach (var (array, corners, order) in buffers)
        {
            Rlgl.UnloadVertexArray(array);
            Rlgl.UnloadVertexBuffer(corners);
            Rlgl.UnloadVertexBuffer(order);
        }
        Rlgl.UnloadShaderProgram(simplePageShader);
        Rlgl.UnloadShaderProgram(simplePlainShader);
        Rlgl.UnloadShaderProgram(pageShader);
        Rlgl.UnloadShaderProgram(plainShader);
    }

    /// <summary>
    /// Added colour needs the long shader. So does a negative u in a page's call, since the short
    /// one would sample the page there; in a plain call u is not read.
    /// </summary>
    private bool IsSimple(int from, int to, bool isPlain)
    {
        foreach (ref readonly var corner in vertices.AsSpan(from, to - from))
        {
            if (corner.Added != 0 || (corner.U < 0 && !isPlain))
                return false;
        }
        return true;
    }

    private void BeginCall(uint page)
    {
        // A call that began with plain surfaces takes the first page that comes.
        if (callCount > 0 && calls[callCount - 1].Page == 0 && calls[callCount - 1].Clip == clip)
        {
            // The plain corners already in the call keep their negative u, by which the long
            // shader tells them from the page's.
            calls[callCount - 1].Page = page;
            return;
        }
        if (callCount == calls.Length)
            Array.Resize(ref calls, callCount * 2);
        // Starts where the arrays now end, which also closes the call before it.
        calls[callCount++] = new Call { Page = page, Clip = clip, First = indexCount, FirstCorner = vertexCount };
    }

    /// <summary>The next page with this number is a new one.</summary>
    public void Forget(uint page) => ShrunkFlag(page) = false;

    /// <summary>
    /// Grows to twice the number asked for: page 64 makes room for 128. Only real page numbers may
    /// come here, not Plain or NoPage. Use the reference at once, since growing replaces the array.
    /// </summary>
    private ref bool ShrunkFlag(uint page)
    {
        if (page >= shrunkPages.Length)
            Array.Resize(ref shrunkPages, (int)page * 2);
        return ref shrunkPages[page];
    }

    private static uint Load(string body)
    {
        // OpenGL reads the text up to a zero byte, hence the added one; the arrays stay pinned
        // until the shader is loaded.
        fixed (byte* vertex = Encoding.ASCII.GetBytes(VertexCode + "\0"))
        fixed (byte* fragment = Encoding.ASCII.GetBytes(body + "\0"))
            return Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
    }

    private static void SetAttribute(uint place, int size, int type, bool normalised, int offset)
    {
        Rlgl.SetVertexAttribute(place, size, type, normalised, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
