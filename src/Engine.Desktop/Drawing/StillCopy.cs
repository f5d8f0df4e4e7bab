namespace Engine.Desktop.Drawing;

/// A drawn texture that shaders read many times. Where a processor draws and textures cannot share their memory (`DrawnTexture`), it is a
/// copy: otherwise the driver would wait for every pixel again and again while the world is drawn.
internal sealed unsafe class StillCopy : IDisposable
{
    private readonly RenderTarget _from;
    private readonly bool _isCopy;

    public uint Texture { get; }

    /// Copies the first colours of a target, or its depth when no format is given.
    public StillCopy(RenderTarget from, uint? format = null)
    {
        _from = from;
        var drawn = format is null ? from.Depth : from.Colors[0];
        var read = format is null ? from.ReadDepth : from.ReadColor;
        _isCopy = Gl.IsSoftware && read == drawn;
        Texture = _isCopy ? Textures.Empty(from.Width, from.Height, format ?? GlName.Depth24) : read;
    }

    /// Makes the copy. This waits for the driver, so first draw everything else that must be waited for.
    public void Take()
    {
        if (!_isCopy)
            return;
        _from.Begin();
        Gl.ActiveTexture(GlName.Texture0);
        Gl.BindTexture(GlName.Texture2D, Texture);
        Gl.CopyTexSubImage2D(GlName.Texture2D, 0, 0, 0, 0, 0, _from.Width, _from.Height);
    }

    public void Dispose()
    {
        if (_isCopy)
            Gl.Delete(Gl.DeleteTextures, Texture);
    }
}
