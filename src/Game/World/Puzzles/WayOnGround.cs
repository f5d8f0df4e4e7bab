using System.Runtime.InteropServices;

namespace Korrin.World;

/// Arrows of light on the ground, from an object to its target. The part already done is hidden.
public sealed class WayOnGround : SceneComponent
{
    /// Metres: from one arrow to the next, and the thickness of an arrow's bars and of their outline.
    private const float Gap = 1.25f;
    private const float Thickness = 0.44f;
    private const float Rim = 0.09f;
    private const float Slant = 0.42f; // how far the bars go back for each metre of width

    /// Metres above and below the path in which ground is looked for, and metres from the ground to the arrows.
    private const float Above = 6;
    private const float Lift = 0.05f;
    private const float WaveSpeed = 5; // metres a second
    private const float WaveLength = 6; // metres

    private readonly List<Vertex> _corners = [];
    private readonly List<int> _triangles = [];
    private readonly Mesh _mesh = new();
    private MeshRenderer _renderer = null!;
    private (Vector3 Tip, Vector3 Ahead, Vector3 Up, float At)[] _arrows = [];

    /// The way, relative to the object.
    public required Spline Path { get; init; }

    /// The share of the way that is done and hidden.
    public float Start { get; set; }
    public float Width { get; init; } = 1.1f;
    public Color Color { get; init; } = Color.Hex("#FFB12B");

    /// An outline that keeps the arrows visible on sand and snow.
    public Color Outline { get; init; } = Color.Hex("#232B5CC0");
    public Color Crest { get; init; } = Color.Hex("#FFF3C4");
    public required Material Material { get; init; }

    protected override void OnStarted()
    {
        _renderer = Add(
            new MeshRenderer
            {
                Mesh = _mesh,
                Materials = [Material],
                CastsShadow = false,
            }
        );
        var count = (int)(Path.Length / Gap);
        _arrows =
        [
            .. Enumerable
                .Range(0, count)
                .Select(i =>
                {
                    var at = (i + 0.5f) / count;
                    var (point, up) = OnGround(Transform.ToWorld(Path.At(at)));
                    return (point, Transform.DirectionToWorld(Path.Tangent(at)).Without(up).Normalized, up, at);
                }),
        ];
    }

    protected override void OnFrame()
    {
        // Animate the light only while it is visible, and only in every second frame.
        if (_corners.Count > 0 && (!_renderer.IsVisible || Clock.Frame % 2 != 0))
            return;
        _corners.Clear();
        _triangles.Clear();
        var wave = (float)(Clock.Now * WaveSpeed / WaveLength % 1);
        foreach (var arrow in _arrows)
        {
            if (arrow.At < Start)
                continue;
            var crest = MathF.Pow(0.5f + 0.5f * MathF.Cos((arrow.At * Path.Length / WaveLength - wave) * MathF.Tau), 4);
            var size = 0.85f + 0.25f * crest;
            Draw(arrow.Tip, arrow.Ahead, arrow.Up, size, Rim, Outline);
            Draw(arrow.Tip + arrow.Up * 0.02f, arrow.Ahead, arrow.Up, size, 0, Color.Blend(Color, Crest, crest));
        }
        _mesh.Clear();
        _mesh.SetVertices(CollectionsMarshal.AsSpan(_corners));
        _mesh.SetTriangles(CollectionsMarshal.AsSpan(_triangles));
    }

    /// Draws an arrow: two bars that meet at the tip, made larger by the rim.
    private void Draw(Vector3 tip, Vector3 ahead, Vector3 up, float size, float rim, Color color)
    {
        var right = Vector3.Cross(up, ahead) * (Width / 2 * size + rim);
        var back = ahead * (Width * Slant * size + rim * Slant);
        var thick = ahead * (Thickness * size + rim * 3);
        tip += ahead * (rim * 1.5f);
        var first = _corners.Count;
        foreach (
            var corner in (ReadOnlySpan<Vector3>)
                [tip, tip - thick, tip - back + right, tip - back + right - thick, tip - back - right, tip - back - right - thick]
        )
            _corners.Add(new(Transform.ToLocal(corner), up, default, color));
        foreach (var corner in (ReadOnlySpan<int>)[0, 2, 3, 0, 3, 1, 0, 1, 5, 0, 5, 4])
            _triangles.Add(first + corner);
    }

    private static (Vector3 Point, Vector3 Up) OnGround(Vector3 point)
    {
        if (!Physics.Cast(new Ray(point + Vector3.Up * Above, Vector3.Down), Above * 2, (Layers)UnitUtils.StageLayer, out var hit))
            return (point, Vector3.Up);
        return Waters.Find(hit.Point) is { } pool && pool.Level > hit.Point.Y
            ? (hit.Point with { Y = pool.Level + Lift }, Vector3.Up)
            : (hit.Point + hit.Normal * Lift, hit.Normal);
    }
}
