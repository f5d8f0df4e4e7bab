namespace Engine.Desktop.Drawing;

/// A map of things near the eye, seen from below. The floor is darker around the places where they touch it, also in the shade. The map is
/// drawn small and blurred once, so that each surface needs only one read.
internal sealed unsafe class FootMap : IDisposable
{
    private const float Radius = 13; // metres from the map's middle to its edges
    private const float Depth = 16; // metres of height that the map covers
    private const float Below = 12; // metres under the eye at which the map begins
    private const float SmallestThing = 0.3f; // metres
    private const float Reach = 0.38f; // metres around a foot in which the floor is dark
    public const float Margin = Reach + 0.2f;
    private const int Parts = 32; // parts along an edge of the map: each is wider than twice the reach

    private readonly bool _isQuick;
    private readonly RenderTarget _things;
    private readonly RenderTarget _parts = new(Parts, Parts, null, GlName.R16F);
    private readonly RenderTarget _soft;
    private readonly StillCopy _still;

    public FootMap(int pixels, bool isQuick = false)
    {
        _isQuick = isQuick;
        _things = new(pixels * 2, pixels * 2, RenderTarget.NewDepth);
        _soft = new(pixels, pixels, null, GlName.Rgba16F);
        _still = new(_soft, GlName.Rgba16F);
    }

    public uint Map => _still.Texture;

    /// Transforms world places to places on the map. Before the first drawing every place lies outside of it.
    public Matrix4x4 ToMap { get; private set; } = new() { M41 = 10, M44 = 1 };

    public void Draw(DrawView view, DrawKit kit, SceneryOnCard scenery, GraphicsQuality quality, DrawCount count, ShadowReach? reach = null)
    {
        var middle = view.Eye + (view.Forward with { Y = 0 }) * Radius * 0.8f;
        var up = DrawView.Parallel(new(middle with { Y = view.Eye.Y - Below }, Quaternion.Angles(-90, 0, 0)), Radius, Depth);
        ToMap = up.ViewProjection;
        var toMap = ToMap;
        _things.Begin(GlName.DepthBits);
        // The line of sight to the hero is used here, too: a thing that is left out of the picture would otherwise leave a dark spot on the
        // floor.
        Gl.Disable(GlName.CullFace); // back faces too: many things have no underside, and the coarser people no shoes
        scenery.Draw(
            new("depth.frag", "DEPTH", shader => shader.Set("ViewProjection", toMap), new Frustum(toMap), view.Eye, quality)
            {
                Coarser = _isQuick ? 2 : 0,
                Smallest = SmallestThing,
                Choice = CopyChoice.Copies,
                InSight = view.InSight,
                Reach = reach,
            },
            count
        );
        Gl.Enable(GlName.CullFace);
        kit.Items.Draw(
            new(kit.Shaders, "depth.frag", "DEPTH", new Frustum(toMap), view.Sees, shader => shader.Set("ViewProjection", toMap))
            {
                OnlyShadows = true,
                Way = new(view.Eye, view.InSight),
                Reach = reach,
            },
            count
        );

        var near = kit.Use("feetnear.frag");
        near.SetTexture("Things", 0, _things.ReadDepth);
        near.Set("Edge", _things.Width / Parts);
        kit.Screen.Fill(_parts, count);

        var soften = kit.Use("feet.frag");
        soften.SetTexture("Things", 0, _things.ReadDepth);
        soften.SetTexture("Parts", 1, _parts.ReadColor);
        soften.Set("Depth", Depth);
        soften.Set("Reach", Reach / (2 * Radius));
        kit.Screen.Fill(_soft, count);
    }

    /// Makes the map readable for shaders.
    public void Finish() => _still.Take();

    public void Dispose()
    {
        _still.Dispose();
        _things.Dispose();
        _parts.Dispose();
        _soft.Dispose();
    }
}
