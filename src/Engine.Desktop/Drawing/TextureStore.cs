using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// Copies of the engine's textures on the graphics card. They are updated when they change, and deleted when they are no longer drawn.
internal sealed unsafe class TextureStore
{
    private const int PicturesUnused = 600; // pictures after which a texture that nobody draws is forgotten
    private const int Round = 60; // pictures between two looks for them
    private const int SmallestCut = 256; // pixels along an edge: smaller pictures are not cut

    /// A slot that no shader reads. A new texture may be created in the middle of a pass, and must not replace one that is in use.
    private const uint SpareSlot = 31;

    private sealed class Copy
    {
        public uint Id;
        public int Version;
        public int Cut;
        public int LastFrame;
        public int LastRead = int.MinValue;
        public RenderTarget? Target;
    }

    private readonly Dictionary<Texture, Copy> _copies = new(ReferenceEqualityComparer.Instance);

    private int _frame;

    public TextureStore()
    {
        // Figures are glossy where their texture is opaque. Figures without a texture must not be glossy, so they get the transparent
        // white.
        White = Plain(0xffffffff);
        Matt = Plain(0x00ffffff);
    }

    /// A texture of one colour. It has mipmaps like all others, or drivers would compile every shader twice.
    private static uint Plain(uint color)
    {
        var four = stackalloc uint[] { color, color, color, color };
        var texture = Textures.Load(four, 2, 2, GlName.Rgba8);
        Textures.Filter(GlName.LinearMipmaps, GlName.Linear, GlName.Clamp);
        Gl.TexImage2D(GlName.Texture2D, 1, (int)GlName.Rgba8, 1, 1, 0, GlName.Rgba, GlName.Byte, four);
        Gl.TexParameteri(GlName.Texture2D, GlName.LastLevel, 1);
        return texture;
    }

    public uint White { get; }
    public uint Matt { get; }

    public void NextFrame()
    {
        if (++_frame % Round != 0)
            return;
        foreach (var (texture, copy) in _copies.ToArray())
        {
            if (copy.LastFrame > _frame - PicturesUnused)
                continue;
            if (copy.Target is { } target)
                target.Dispose();
            else
                Gl.Delete(Gl.DeleteTextures, copy.Id);
            _copies.Remove(texture);
        }
    }

    /// The card's copy of a texture, halved `cut` times unless it is small already.
    public uint Find(Texture texture, int cut = 0)
    {
        var copy = CopyOf(texture);
        copy.LastRead = _frame;
        if (copy.Target is not null || copy.Version == texture.Version + 1 && copy.Cut == cut)
            return copy.Id;
        copy.Version = texture.Version + 1;
        copy.Cut = cut;
        if (copy.Id == 0)
            copy.Id = Gl.New(Gl.GenTextures);
        Gl.ActiveTexture(GlName.Texture0 + SpareSlot);
        Gl.BindTexture(GlName.Texture2D, copy.Id);
        Textures.Filter(
            texture.HasSmallerSizes ? GlName.LinearMipmaps : GlName.Linear,
            GlName.Linear,
            texture.Repeats ? GlName.Repeat : GlName.Clamp
        );
        Upload(texture, cut);
        return copy.Id;
    }

    /// Uploads a texture with all its mipmaps. They are worked out here, because a software driver would take several times as long. The
    /// buffer is outside of the collector's memory: large arrays that come and go cause full collections.
    private static void Upload(Texture texture, int cut)
    {
        var room = NativeMemory.Alloc((nuint)texture.Size);
        try
        {
            texture.Read(new(room, texture.Size));
            Upload(texture, cut, room);
        }
        finally
        {
            NativeMemory.Free(room);
        }
    }

    private static void Upload(Texture texture, int cut, void* room)
    {
        var pixels = new Span<uint>(room, texture.Size / sizeof(uint));
        var width = texture.Width;
        var height = texture.Height;
        for (; cut > 0 && Math.Min(width, height) > SmallestCut; cut--)
            Halve(pixels, ref width, ref height);
        var level = 0;
        for (Send(); texture.HasSmallerSizes && Math.Min(width, height) > 1; Send())
            Halve(pixels, ref width, ref height);
        Gl.TexParameteri(GlName.Texture2D, GlName.LastLevel, level - 1);

        void Send()
        {
            Gl.TexImage2D(GlName.Texture2D, level++, (int)GlName.Rgba8, width, height, 0, GlName.Rgba, GlName.Byte, room);
        }
    }

    /// Halves a picture in place: the written pixels are always behind those still to be read. Red and blue are added up together, green
    /// and alpha likewise.
    public static void Halve(Span<uint> pixels, ref int width, ref int height)
    {
        const uint Two = 0x00FF00FF;
        const uint Half = 0x00020002;
        var at = 0;
        for (var y = 0; y < height / 2; y++)
        {
            var upper = pixels.Slice(y * 2 * width, width);
            var lower = pixels.Slice((y * 2 + 1) * width, width);
            for (var x = 0; x + 1 < upper.Length && x + 1 < lower.Length; x += 2)
            {
                var a = upper[x];
                var b = upper[x + 1];
                var c = lower[x];
                var d = lower[x + 1];
                var even = (a & Two) + (b & Two) + (c & Two) + (d & Two) + Half >> 2 & Two;
                var odd = (a >> 8 & Two) + (b >> 8 & Two) + (c >> 8 & Two) + (d >> 8 & Two) + Half >> 2 & Two;
                pixels[at++] = even | odd << 8;
            }
        }
        width = width / 2;
        height = height / 2;
    }

    /// Whether the picture before this one used the texture.
    public bool WasRead(Texture texture) => CopyOf(texture).LastRead >= _frame - 1;

    /// The target that a camera draws into for this texture.
    public RenderTarget TargetOf(CameraTexture texture)
    {
        var copy = CopyOf(texture);
        copy.Target ??= new(texture.Width, texture.Height, null, GlName.Rgba8);
        copy.Id = copy.Target.ReadColor;
        return copy.Target;
    }

    private Copy CopyOf(Texture texture)
    {
        if (!_copies.TryGetValue(texture, out var copy))
            _copies[texture] = copy = new();
        copy.LastFrame = _frame;
        return copy;
    }
}
