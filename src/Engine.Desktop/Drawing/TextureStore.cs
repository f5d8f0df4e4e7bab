namespace Engine.Desktop.Drawing;

/// Copies of the engine's textures on the graphics card, renewed when they change and forgotten when nobody draws them.
internal sealed unsafe class TextureStore
{
    private const int Patience = 600; // pictures

    private sealed class Copy
    {
        public uint Id;
        public int Version, LastFrame;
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

    public uint Find(Texture texture)
    {
        var copy = CopyOf(texture);
        if (copy.Target is not null || copy.Version == texture.Version + 1) return copy.Id;
        fixed (byte* pixels = texture.Pixels)
        {
            if (copy.Id == 0) copy.Id = Textures.Load(pixels, texture.Width, texture.Height, GlName.Rgba8);
            else Textures.Replace(copy.Id, pixels, texture.Width, texture.Height, GlName.Rgba8);
        }
        copy.Version = texture.Version + 1;
        if (texture.HasSmallerSizes) Gl.GenerateMipmap(GlName.Texture2D);
        Textures.Filter(texture.HasSmallerSizes ? GlName.LinearMipmaps : GlName.Linear, GlName.Linear, texture.Repeats ? GlName.Repeat : GlName.Clamp);
        return copy.Id;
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
