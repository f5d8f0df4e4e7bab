namespace Korrin.Units.CoreUnit.Skills;

/// Flies its object along a curve to a point. Metres and seconds.
public sealed class ThrowController : SceneComponent
{
    private const float Step = 0.01f;

    private readonly CoroutineContainer _flight = new();

    public bool IsActive => this.IsAlive && _flight.IsPlaying;

    /// The curve gives the height above the target, from 0 to 1. With calculateStartLerp the flight starts at the point of the curve that
    /// matches the object's present height, or at its top if the object is higher.
    public void Throw(Curve heightCurve, float duration, float height, Vector3 target, bool calculateStartLerp, Action? finalAction)
    {
        Transform.AttachTo(null);
        var from = Transform.Position;
        var start = 0f;
        while (calculateStartLerp && start < 1 && from.Y > target.Y + heightCurve.At(start).Clamped01 * height)
            start += Step;
        if (start >= 1)
            (start, height) = (TopOf(heightCurve), from.Y - target.Y);
        _flight.Start(Fly(from, start));

        Routine Fly(Vector3 origin, float share)
        {
            var begun = share;
            while (share < 1)
            {
                yield return Wait.Frame;
                share += Clock.Delta / MathF.Max(duration, Clock.Delta);
                var way = Vector3.Lerp(origin, target, ((share - begun) / (1 - begun)).Clamped01);
                Transform.Position = way with { Y = target.Y + height * heightCurve.At(share).Clamped01 };
            }
            finalAction?.Invoke();
        }
    }

    /// The share of the flight at which the curve is highest.
    private static float TopOf(Curve heightCurve)
    {
        var top = 0f;
        for (var share = Step; share < 1; share += Step)
            if (heightCurve.At(share) > heightCurve.At(top))
                top = share;
        return top;
    }

    protected override void OnDisabled() => _flight.Stop();
}
