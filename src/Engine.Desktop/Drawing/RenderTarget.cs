namespace Engine.Desktop.Drawing;

/// Textures to draw into.
internal sealed unsafe class RenderTarget : IDisposable
{
    /// Used in place of a depth texture to request a new one.
    public const uint NewDepth = 0;

    private readonly uint _id;

    /// The colour textures, followed by the depth texture if it is the target's own.
    private readonly List<DrawnTexture> _own = [];

    /// A target that stands for the window itself.
    public RenderTarget(int width, int height)
    {
        Width = width;
        Height = height;
        Colors = [];
    }

    /// A target with its own textures. The depth may be another target's.
    public RenderTarget(int width, int height, uint? depth, params ReadOnlySpan<uint> formats)
    {
        Width = width;
        Height = height;
        foreach (var format in formats)
            _own.Add(new(width, height, format));
        if (depth == NewDepth)
            _own.Add(new(width, height, GlName.Depth24));
        Colors = new uint[formats.Length];
        Depth = ReadDepth = depth ?? 0;

        _id = Gl.New(Gl.GenFramebuffers);
        Attach();
        var places = stackalloc uint[Math.Max(formats.Length, 1)];
        for (var i = 0; i < formats.Length; i++)
            places[i] = GlName.Color0 + (uint)i;
        Gl.DrawBuffers(formats.Length, places);
        if (formats.Length == 0)
            Gl.ReadBuffer(0);
        if (Gl.CheckFramebufferStatus(GlName.Framebuffer) == GlName.Complete)
            return;
        Dispose();
        throw new InvalidOperationException($"The graphics driver cannot draw into {width} × {height} pixels.");
    }

    /// A target with the same colours and another one's depth, for drawing into a picture behind its existing contents.
    public RenderTarget(RenderTarget colors, uint depth)
    {
        Width = colors.Width;
        Height = colors.Height;
        Colors = colors.Colors;
        Depth = ReadDepth = depth;
        ReadColor = colors.ReadColor;
        _id = Gl.New(Gl.GenFramebuffers);
        Gl.BindFramebuffer(GlName.Framebuffer, _id);
        Gl.FramebufferTexture2D(GlName.Framebuffer, GlName.Color0, GlName.Texture2D, Colors[0], 0);
        Gl.FramebufferTexture2D(GlName.Framebuffer, GlName.DepthAttachment, GlName.Texture2D, depth, 0);
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public uint[] Colors { get; }
    public uint Depth { get; private set; }

    /// The first colour texture and the depth, for shaders that read them while drawing continues: see DrawnTexture.
    public uint ReadColor { get; private set; }
    public uint ReadDepth { get; private set; }

    /// Changes the size if this is possible without waiting. The old contents are lost.
    public bool TryResize(int width, int height)
    {
        if (_own.Count == 0 || !_own.TrueForAll(texture => texture.HasRoomFor(width, height)))
            return false;
        Width = width;
        Height = height;
        foreach (var texture in _own)
            texture.Resize(width, height);
        Attach();
        return true;
    }

    /// Binds the target and attaches its textures.
    private void Attach()
    {
        Gl.BindFramebuffer(GlName.Framebuffer, _id);
        for (var i = 0; i < Colors.Length; i++)
        {
            Colors[i] = _own[i].Drawn;
            Gl.FramebufferTexture2D(GlName.Framebuffer, GlName.Color0 + (uint)i, GlName.Texture2D, Colors[i], 0);
        }
        ReadColor = Colors.Length > 0 ? _own[0].Read : 0;
        if (_own.Count > Colors.Length)
            (Depth, ReadDepth) = (_own[^1].Drawn, _own[^1].Read);
        if (Depth != 0)
            Gl.FramebufferTexture2D(GlName.Framebuffer, GlName.DepthAttachment, GlName.Texture2D, Depth, 0);
    }

    public void Begin(uint clear = 0)
    {
        Gl.BindFramebuffer(GlName.Framebuffer, _id);
        Gl.Viewport(0, 0, Width, Height);
        DriverQueue.BeginPass();
        if (clear != 0)
            Gl.Clear(clear);
    }

    /// Whether the first colour texture is in shared memory.
    public bool IsShared => _own.Count > 0 && _own[0].IsShared;

    /// The present row of the first colours, the lowest first. Only if they are shared.
    public ReadOnlySpan<uint> Row(int row) => _own[0].Row(row);

    /// Reads the pixels: four bytes each, the lowest row first.
    public byte[] Read()
    {
        var pixels = new byte[Width * Height * 4];
        Gl.BindFramebuffer(GlName.Framebuffer, _id);
        fixed (byte* first = pixels)
            Gl.ReadPixels(0, 0, Width, Height, GlName.Rgba, GlName.Byte, first);
        return pixels;
    }

    public void Dispose()
    {
        if (_id != 0)
            Gl.Delete(Gl.DeleteFramebuffers, _id);
        foreach (var texture in _own)
            texture.Dispose();
    }
}
