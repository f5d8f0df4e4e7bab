namespace Engine.Desktop.Drawing;

/// The data that the rich look collects for every pixel before it lights it.
internal sealed class Surfaces : IDisposable
{
    /// Three textures: colour and share of the sun; normal and mirror; own light and softness.
    public readonly RenderTarget Parts;
    public readonly RenderTarget Rough;
    public readonly RenderTarget Contact;
    public readonly RenderTarget Sun;
    public readonly RenderTarget Lit;

    /// The lit picture, with the depth of `Parts`.
    public readonly RenderTarget Over;

    /// The contact shade may have a lower resolution than the rest.
    public Surfaces(int width, int height, float coarser)
    {
        try
        {
            Parts = new(width, height, RenderTarget.NewDepth, GlName.Rgba8, GlName.Rgba16F, GlName.Rgba16F);
            var small = Math.Max((int)(width / coarser), 1);
            var low = Math.Max((int)(height / coarser), 1);
            Rough = new(small, low, null, GlName.Rgba8);
            Contact = new(small, low, null, GlName.Rgba8);
            Sun = new(width, height, null, GlName.Rgba16F);
            Lit = new(width, height, null, GlName.Rgba16F);
            Over = new(Lit, Parts.Depth);
        }
        catch (InvalidOperationException)
        {
            Dispose(); // a card without room for all of it must not keep the half
            throw;
        }
    }

    public void Dispose()
    {
        Over?.Dispose();
        Parts?.Dispose();
        Rough?.Dispose();
        Contact?.Dispose();
        Sun?.Dispose();
        Lit?.Dispose();
    }
}
