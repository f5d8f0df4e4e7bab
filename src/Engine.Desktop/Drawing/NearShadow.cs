namespace Engine.Desktop.Drawing;

/// Shadows around the place that the eye looks at: of moving things, and of all small things that no other shadow map contains.
internal sealed class NearShadow : IDisposable
{
    private const float Depth = 200; // metres
    private const float SmallestThing = 0.6f; // metres

    private readonly float _radius;
    private readonly CopyChoice _choice;
    private readonly RenderTarget _target;
    private readonly StillCopy _still;

    public NearShadow(int pixels, float radius, CopyChoice choice)
    {
        _radius = radius;
        _choice = choice;
        _target = new(pixels, pixels, RenderTarget.NewDepth);
        _still = new(_target);
        Textures.Compare(Map);
    }

    public uint Map => _still.Texture;

    /// Transforms world places to places on the map. Before the first drawing every place lies outside of it.
    public Matrix4x4 ToMap { get; private set; } = new() { M41 = 10, M44 = 1 };

    public void Draw(
        in DrawView view,
        Vector3 toSun,
        ItemTable items,
        SceneryOnCard scenery,
        GraphicsQuality quality,
        ShaderSet shaders,
        DrawCount count,
        ShadowReach? reach = null
    )
    {
        var middle = view.Eye + view.Forward * _radius * 0.8f;
        var light = DrawView.Parallel(Place.Facing(middle + toSun * Depth * 0.5f, -toSun), _radius, Depth);
        ToMap = light.ViewProjection;
        _target.Begin(GlName.DepthBits);
        scenery.Draw(
            new("depth.frag", "DEPTH", shader => shader.Set("ViewProjection", light.ViewProjection), new Frustum(ToMap), view.Eye, quality)
            {
                Coarser = 1,
                Smallest = SmallestThing,
                Choice = _choice,
                Reach = reach,
            },
            count
        );
        items.Draw(
            new(shaders, "depth.frag", "DEPTH", new Frustum(ToMap), view.Sees, shader => shader.Set("ViewProjection", light.ViewProjection))
            {
                OnlyShadows = true,
                Reach = reach,
            },
            count
        );
    }

    /// Makes the map readable for shaders.
    public void Finish() => _still.Take();

    public void Dispose()
    {
        _still.Dispose();
        _target.Dispose();
    }
}
