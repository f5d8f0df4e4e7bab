/*
 * Shows the splayed threads at a strand's end and animates their scale and tint. SpawnAnimation
 * and DespawnAnimation choose a pair of keys through Play, which resets the clock. OnFrame then
 * advances the clock, and Apply writes the blended look until the duration is over. The effects
 * share one mesh, built once by MakeSplay and assigned in OnCreated.
 */
namespace Korrin.Visuals;

/// Threads that reach from the end of a strand to the surface that it sticks to.
public sealed class WebConeEffect : SceneComponent, IWebConeEffect
{
    private const int Threads = 7;
    private const float ThreadWidth = 0.025f;

    private static readonly NameId Tint = "Color";
    private static readonly Mesh Splay = MakeSplay();

    private WebConeAnimationData? _animation;
    private float _seconds;
    private float _passed;

    public float Height { get; init; } = 0.25f;
    public float AnimationDuration { get; init; } = 0.12f;
    public WebConeAnimationData SpawnKeys { get; init; } =
        new(new(new(0.2f), Color.White), new(Vector3.One, Color.White), Curve.Line(0, 0, 1, 1));
    public WebConeAnimationData DestroyKeys { get; init; } =
        new(new(Vector3.One, Color.White), new(Vector3.One, Color.White with { A = 0 }), Curve.Line(0, 0, 1, 1));
    public MeshRenderer? ConeMesh { get; init; }

    public void SetPosition(Vector3 position, Vector3 lookDirection)
    {
        Transform.Position = position;
        if (lookDirection != Vector3.Zero)
            Transform.Forward = lookDirection;
    }

    public void SpawnAnimation()
    {
        // Records compare by value, so a repeated call restarts neither a running spawn nor a
        // finished one. Once DespawnAnimation has set DestroyKeys, a new spawn can start.
        if (_animation == SpawnKeys)
            return;
        SceneObject.IsActive = true;
        Play(SpawnKeys, AnimationDuration);
    }

    public void DespawnAnimation(float duration) => Play(DestroyKeys, duration);

    /// <summary>
    /// Holds only while no animation runs, since Apply writes the same tint in each frame.
    /// </summary>
    public void SetAlpha(float alpha) => ConeMesh?.Overrides.Set(Tint, Color.White with { A = alpha });

    protected override void OnCreated() => ConeMesh?.Mesh = Splay;

    protected override void OnFrame()
    {
        if (_animation is null || _passed >= _seconds)
            return;
        _passed += Clock.Delta;
        Apply(Math.Min(1, _passed / _seconds));
    }

    private void Play(WebConeAnimationData animation, float seconds)
    {
        _animation = animation;
        _seconds = seconds;
        _passed = 0;
        // Shows the first key without waiting for a frame. A duration of zero jumps to the last
        // key, and OnFrame then has nothing left to do.
        Apply(seconds <= 0 ? 1 : 0);
    }

    private void Apply(float share)
    {
        var (scale, color) = _animation!.GetCurrentKey(share);
        Transform.LocalScale = scale;
        ConeMesh?.Overrides.Set(Tint, color);
    }

    /// Threads of different lengths that spread from one point to a wall a metre ahead.
    private static Mesh MakeSplay()
    {
        var corners = new List<Vertex>();
        var triangles = new List<int>();
        for (var i = 0; i < Threads; i++)
        {
            // Threads are Tau / 7, about 0.90 radians, apart. The sine shifts each by at most
            // 0.35, so neighbours close in by 0.70 at most and keep their order.
            var turn = i * MathF.Tau / Threads + 0.35f * MathF.Sin(i * 2.4f);
            var (sin, cos) = MathF.SinCos(turn);
            var end = new Vector3(cos, sin, 0) * (0.55f + 0.45f * MathF.Abs(MathF.Sin(i * 1.9f))) + Vector3.Forward;
            var aside = new Vector3(-sin, cos, 0) * ThreadWidth;
            var first = corners.Count;
            foreach (var corner in (ReadOnlySpan<Vector3>)[-aside, aside, end + aside * 2, end - aside * 2])
                corners.Add(new() { Position = corner });
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        var mesh = new Mesh();
        mesh.SetVertices([.. corners]);
        mesh.SetTriangles([.. triangles]);
        return mesh;
    }
}
