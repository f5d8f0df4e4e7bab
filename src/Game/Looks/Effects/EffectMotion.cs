namespace Korrin.Visuals;

/// Turns, tips, raises or lowers a part of an effect, from the moment when it is switched on.
public sealed class EffectMotion : SceneComponent
{
    private float _passed;
    private Place _rest;

    /// The duration of the curves. Turning goes on afterwards.
    public float Seconds { get; init; } = 1;

    /// Seconds before anything moves.
    public float Delay { get; init; }

    /// Degrees a second about its own upright axis.
    public float Turn { get; init; }

    /// Metres, over the duration from 0 to 1.
    public Curve Height { get; init; } = Curve.Constant(0);

    /// Degrees forwards, over the duration from 0 to 1.
    public Curve Tilt { get; init; } = Curve.Constant(0);

    protected override void OnCreated() => _rest = Transform.LocalPlace;

    protected override void OnEnabled()
    {
        _passed = 0;
        Show();
    }

    protected override void OnFrame()
    {
        _passed += Clock.Delta;
        Show();
    }

    private void Show()
    {
        var played = MathF.Max(0, _passed - Delay);
        var share = MathF.Min(1, played / Seconds);
        Transform.LocalPlace = new(
            _rest.Position + Vector3.Up * Height.At(share),
            _rest.Rotation * Quaternion.About(Vector3.Up, played * Turn) * Quaternion.About(Vector3.Right, Tilt.At(share))
        );
    }
}
