using System.Buffers;

namespace Engine.Desktop.Drawing;

/// Copies of the engine's textures on the graphics card, renewed when they change and forgotten when nobody draws them.
internal sealed unsafe class TextureStore
{
    private const int Patience = 600; // pictures
    private const int SmallestCut = 256; // pixels

    private sealed class Copy
    {
        public uint Id;
        public int Version, Cut, LastFrame;
        public RenderTarget? Target;
    }

    private readonly Dictionary<Texture, Copy> _copies = new(ReferenceEqualityComparer.Instance);
    private int _frame;

    public TextureStore()
    {
        // Figures shine where their texture is opaque: without one they do not.
        uint white = 0xffffffff, matt = 0x00ffffff;
        White = Textures.Load(&white, 1, 1, GlName.Rgba8);
        Matt = Textures.Load(&matt, 1, 1, GlName.Rgba8);
    }

    public uint White { get; }
    public uint Matt { get; }

    public void NextFrame()
    {
        if (++_frame % Patience != 0) return;
        foreach (var (texture, copy) in _copies.ToArray())
        {
            if (copy.LastFrame > _frame - Patience || copy.Target is not null) continue;
            Gl.Delete(Gl.DeleteTextures, copy.Id);
            _copies.Remove(texture);
        }
    }

    /// Halved so many times, unless it is small already.
    public uint Find(Texture texture, int cut = 0)
    {
        var copy = CopyOf(texture);
        if (copy.Target is not null || copy.Version == texture.Version + 1 && copy.Cut == cut) return copy.Id;
        if (copy.Cut != cut && copy.Id != 0)
        {
            Gl.Delete(Gl.DeleteTextures, copy.Id);
            copy.Id = 0;
        }
        var image = ArrayPool<byte>.Shared.Rent(texture.Size);
        texture.Read(image);
        var (width, height) = (texture.Width, texture.Height);
        for (var i = 0; i < cut && Math.Min(width, height) > SmallestCut; i++)
        {
            Halve(image, width, height);
            (width, height) = (width / 2, height / 2);
        }
        fixed (byte* pixels = image)
        {
            if (copy.Id == 0) copy.Id = Textures.Load(pixels, width, height, GlName.Rgba8);
            else Textures.Replace(copy.Id, pixels, width, height, GlName.Rgba8);
        }
        ArrayPool<byte>.Shared.Return(image);
        (copy.Version, copy.Cut) = (texture.Version + 1, cut);
        if (texture.HasSmallerSizes) Gl.GenerateMipmap(GlName.Texture2D);
        Textures.Filter(texture.HasSmallerSizes ? GlName.LinearMipmaps : GlName.Linear, GlName.Linear, texture.Repeats ? GlName.Repeat : GlName.Clamp);
        return copy.Id;
    }

    /// In its place: what is written lies behind what is still to be read.
    private static void Halve(Span<byte> pixels, int width, int height)
    {
        for (int y = 0, at = 0; y < height / 2; y++)
        {
            var upper = pixels.Slice(y * 2 * width * 4, width * 4);
            var lower = pixels.Slice((y * 2 + 1) * width * 4, width * 4);
            for (var x = 0; x < width / 2 * 8; x += 8)
                for (var part = x; part < x + 4; part++) pixels[at++] = (byte)((upper[part] + upper[part + 4] + lower[part] + lower[part + 4] + 2) / 4);
        }
    }

    /// What cameras draw into.
    public RenderTarget TargetOf(CameraTexture texture)
    {
        var copy = CopyOf(texture);
        copy.Target ??= new(texture.Width, texture.Height, null, GlName.Rgba8);
        copy.Id = copy.Target.Colors[0];
        return copy.Target;
    }

    private Copy CopyOf(Texture texture)
    {
        if (!_copies.TryGetValue(texture, out var copy)) _copies[texture] = copy = new();
        copy.LastFrame = _frame;
        return copy;
    }
}
