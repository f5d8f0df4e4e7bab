namespace Korrin.Visuals;

/// Falls onto its place each time it is switched on, is squashed by the landing, and shrinks away.
public sealed class FallsFromSky : SceneComponent
{
    private const float SquashTime = 0.22f;
    private const float GoneTime = 0.18f;

    private Vector3 _place;
    private Vector3 _size;
    private float _passed;

    /// Metres.
    public float Height { get; init; } = 12;
    public float Seconds { get; init; } = 0.28f;

    /// Seconds for which it stands there before it shrinks away.
    public float StaysFor { get; init; } = 0.7f;

    protected override void OnCreated()
    {
        _place = Transform.LocalPosition;
        _size = Transform.LocalScale;
    }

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
        var fallen = Math.Min(1, _passed / Seconds);
        var landed = ((_passed - Seconds) / SquashTime).Clamped01;
        // After the landing the object is flat at first, then stretched, then back to its own height.
        var squash = fallen < 1 ? -0.25f : 0.45f * (1 - landed) * MathF.Cos(landed * MathF.PI * 1.5f);
        var left = 1 - ((_passed - Seconds - StaysFor) / GoneTime).Clamped01;
        Transform.LocalPosition = _place + Vector3.Up * (Height * (1 - fallen * fallen));
        Transform.LocalScale = _size * new Vector3(1 + squash / 2, 1 - squash, 1 + squash / 2) * left;
    }
}
