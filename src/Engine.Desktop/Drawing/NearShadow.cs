namespace Engine.Desktop.Drawing;

/// Shadows around the place where the eye looks: of what moves, and of all things that stand about where no other map has them.
internal sealed class NearShadow(int pixels, float radius, CopyChoice choice) : IDisposable
{
    private const float Depth = 200, SmallestThing = 0.6f; // metres

    private readonly RenderTarget _target = TargetOf(pixels);

    public uint Map => _target.Depth;
    /// Before anything was drawn every place lies outside of the map.
    public Matrix4x4 ToMap { get; private set; } = new() { M41 = 10, M44 = 1 };

    public void Draw(in DrawView view, Vector3 toSun, ItemTable items, SceneryOnCard scenery, GraphicsQuality quality, ShaderSet shaders, DrawCount count)
    {
        var middle = view.Eye + view.Forward * radius * 0.8f;
        var light = DrawView.Parallel(Place.Facing(middle + toSun * Depth * 0.5f, -toSun), radius, Depth);
        ToMap = light.ViewProjection;
        _target.Begin(GlName.DepthBits);
        scenery.Draw("depth.frag", "DEPTH", shader => shader.Set("ViewProjection", light.ViewProjection), new Frustum(ToMap), view.Eye, quality, 1, SmallestThing, count, choice: choice);
        items.Draw(new(shaders, "depth.frag", "DEPTH", new Frustum(ToMap), view.Sees, shader => shader.Set("ViewProjection", light.ViewProjection)) { OnlyShadows = true }, count);
    }

    private static RenderTarget TargetOf(int pixels)
    {
        var target = new RenderTarget(pixels, pixels, RenderTarget.NewDepth);
        Textures.Compare(target.Depth);
        return target;
    }

    public void Dispose() => _target.Dispose();
}
