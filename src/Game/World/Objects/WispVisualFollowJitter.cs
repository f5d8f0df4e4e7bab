/*
 * Moves its object every late frame to a smoothed copy of the target's position plus a separately
 * smoothed noise offset. Both smoothings carry their speed from frame to frame in fields, so Snap
 * clears the speeds and the offset together before it jumps. Without a living target the object
 * stays where it is.
 */
namespace Korrin.World;

/// Follows an object with a delay, and never keeps quite still.
public sealed class WispVisualFollowJitter : SceneComponent
{
    private const float Least = 0.001f;

    private Vector3 _smoothed;
    private Vector3 _speed;
    private Vector3 _offset;
    private Vector3 _offsetSpeed;

    public Transform? Target { get; private set; }

    /// How quickly it follows, and how quickly it jitters. Higher values follow more closely.
    public float FollowResponsiveness { get; set; } = 18;
    public float OffsetResponsiveness { get; init; } = 12;

    /// Metres.
    public float MaxOffsetRadius { get; init; } = 0.25f;
    public float NoiseSpeed { get; init; } = 1.2f;

    /// Pulls the jitter back to the middle.
    public float ReturnToCenter { get; init; } = 2.5f;
    public float VerticalWeight { get; init; } = 0.6f;
    public bool NoiseEnabled { get; set; } = true;

    public void SetTarget(Transform? target, bool snapToTarget = false)
    {
        // Only a follower without a target starts from where it stands; on a change of target it
        // glides on from the last smoothed point.
        if (Target is null)
            _smoothed = Transform.Position;
        Target = target;
        if (snapToTarget)
            Snap();
    }

    protected override void OnEnabled() => Snap();

    protected override void OnLateFrame()
    {
        if (Target is not { IsAlive: true } target)
            return;
        var delta = Clock.Delta;
        if (delta <= 0)
        {
            Transform.Position = target.Position;
            return;
        }
        // The smoothing time is the reciprocal: 18 gives about 0.056 seconds. Least keeps a zero
        // or negative setting from dividing by zero.
        _smoothed = Vector3.Smooth(_smoothed, target.Position, ref _speed, 1 / MathF.Max(FollowResponsiveness, Least), delta);
        if (NoiseEnabled)
        {
            // The time wraps at 4096 before it becomes a float, which would lose its fine steps at
            // large values.
            _offset = Vector3.Smooth(
                _offset,
                Jitter((float)(Clock.Now % 4096) * NoiseSpeed),
                ref _offsetSpeed,
                1 / MathF.Max(OffsetResponsiveness, Least),
                delta
            );
            // Decay by elapsed time doesn't depend on the frame rate: 2.5 over 0.1 seconds leaves
            // about 78 %.
            if (ReturnToCenter > 0)
                _offset *= MathF.Exp(-ReturnToCenter * delta);
        }
        Transform.Position = _smoothed + _offset;
    }

    private void Snap()
    {
        _speed = default;
        _offset = default;
        _offsetSpeed = default;
        if (Target is not { IsAlive: true } target)
            return;
        _smoothed = Transform.Position = target.Position;
    }

    /// Each object has its own jitter.
    private Vector3 Jitter(float time)
    {
        var own = SceneObject.Id % 1000;
        var way = new Vector3(At(0.137f, 0), At(0.271f, 11.3f) * VerticalWeight, At(0.419f, 27.9f));
        // The smoothed length runs from a fifth of the radius upwards: 0.5 gives 0.6 of it, 0.15 m
        // by default.
        var length = (At(0.137f, 5.7f) + 1) / 2;
        return (way.LengthSquared() > 1e-4f ? Vector3.Normalize(way) : Vector3.Up)
            * (MaxOffsetRadius * (0.2f + 0.8f * length * length * (3 - 2 * length)));

        float At(float seed, float later) => Noise.At(own * seed, time + later) * 2 - 1;
    }
}
