namespace Engine.Desktop.Drawing;

/// A copy of what was drawn, for shaders to read. Mesa, which draws by processor, waits for every pixel whenever a shader is given a
/// texture that it has drawn into, again and again while the world is drawn; for a copy it does not. A card needs none.
internal sealed unsafe class StillCopy : IDisposable
{
    private readonly RenderTarget _from;
    private readonly bool _isCopy = Gl.IsSoftware;

    public uint Texture { get; }

    /// Copies the first colours of a target, or its depth when no format is given.
    public StillCopy(RenderTarget from, uint? format = null)
    {
        _from = from;
        Texture =
            _isCopy ? Textures.Empty(from.Width, from.Height, format ?? GlName.Depth24)
            : format is null ? from.Depth
            : from.Colors[0];
    }

    /// Takes the copy, which waits for the driver: draw first all that has to be waited for.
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
