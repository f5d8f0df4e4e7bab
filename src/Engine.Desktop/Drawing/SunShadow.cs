namespace Engine.Desktop.Drawing;

/// Shadows of the city around the eye. The city does not move, so they are drawn again only when the eye or the sun has moved far enough.
internal sealed unsafe class SunShadow(int pixels, float radius, int coarser, float smallest) : IDisposable
{
    public const float Depth = 2600; // metres
    private const float Ahead = 0.8f; // of the radius by which the map's middle lies before the eye
    private const float EyeShareOfRadius = 0.09f; // of the radius that the eye may go until the map is drawn again
    private const float SunDegrees = 0.2f; // degrees that the sun may go until then

    private readonly RenderTarget _target = new(pixels, pixels, RenderTarget.NewDepth);
    private Vector3 _middle;
    private Vector3 _sun;

    public uint Map => _target.Depth;
    public Matrix4x4 ToMap { get; private set; }
    public Vector4 Size => new(radius * 2, Depth, 0, 0);

    /// Draws the map again if it is out of date, and returns whether it was.
    public bool Refresh(in DrawView view, Vector3 toSun, SceneryOnCard scenery, GraphicsQuality quality, DrawCount count)
    {
        var area = scenery.Scenery.MapArea;
        var holdsAll = radius * 2 >= area.Z;
        var middle = holdsAll
            ? new Vector3(area.X + area.Z / 2, 0, area.Y + area.W / 2)
            : view.Eye + Vector3.Normalize(view.Forward with { Y = Math.Min(view.Forward.Y, 0) }) * radius * Ahead;
        if (
            Vector3.Distance(middle, _middle) < radius * EyeShareOfRadius
            && Vector3.Dot(toSun, _sun) > MathF.Cos(SunDegrees * MathF.PI / 180)
        )
            return false;
        _middle = middle;
        _sun = toSun;

        var facing = Quaternion.Look(-toSun);
        var light = DrawView.Parallel(new(Whole(middle, facing) + toSun * Depth * 0.5f, facing), radius, Depth);
        var toMap = ToMap = light.ViewProjection;
        _target.Begin(GlName.DepthBits);
        Gl.FrontFace(GlName.Clockwise);
        scenery.Draw(
            new("depth.frag", "DEPTH", shader => shader.Set("ViewProjection", toMap), new Frustum(toMap), view.Eye, quality)
            {
                Coarser = coarser,
                Smallest = smallest,
                Choice = CopyChoice.Still,
            },
            count
        );
        return true;
    }

    /// The centre of the map, rounded to whole texels. This keeps the shadows' edges from trembling.
    private Vector3 Whole(Vector3 middle, Quaternion facing)
    {
        var texel = radius * 2 / pixels;
        var seen = Vector3.Transform(middle, Quaternion.Conjugate(facing)) / texel;
        return Vector3.Transform(new Vector3(MathF.Round(seen.X), MathF.Round(seen.Y), seen.Z) * texel, facing);
    }

    public void Dispose() => _target.Dispose();
}
