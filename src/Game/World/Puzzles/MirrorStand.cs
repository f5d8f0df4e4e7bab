namespace Korrin.World;

/// A mirror on a turntable. Whoever uses it turns it by one notch.
public sealed class MirrorStand : SceneComponent
{
    private const float Notch = 15, Speed = 90; // degrees, degrees a second

    private float _wanted;

    /// It stands still again.
    public event Action? Turned;

    public required Transform Glass { get; init; }
    /// Shines while light falls on the glass.
    public required SceneObject Lit { get; init; }
    /// Metres.
    public float Width { get; init; } = 1.5f;

    public Vector3 Middle => Glass.Position;
    public Vector3 Normal => Glass.Forward;

    public void Turn() => _wanted += Notch;

    protected override void OnCreated() => _wanted = Glass.LocalAngles.Y;

    protected override void OnFrame()
    {
        var left = float.AngleBetween(Glass.LocalAngles.Y, _wanted);
        if (MathF.Abs(left) < 0.01f) return;
        var step = Speed * Clock.Delta;
        Glass.LocalRotation = Quaternion.About(Vector3.Up, Glass.LocalAngles.Y + Math.Clamp(left, -step, step));
        if (MathF.Abs(left) <= step) Turned?.Invoke();
    }

    /// Where a ray meets the glass, in metres from its beginning; none when it passes.
    public float? Meets(Vector3 from, Vector3 way)
    {
        var towards = Vector3.Dot(way, Normal);
        if (MathF.Abs(towards) < 0.05f) return null;
        var far = Vector3.Dot(Middle - from, Normal) / towards;
        return far > 0.05f && Vector3.Distance((from + way * far).Flat, Middle.Flat) < Width / 2 ? far : null;
    }
}
