namespace Korrin.World;

/// How something flies when it is thrown from where it is.
public interface IThrowableBehaviour
{
    void Throw(Transform target);
    void Stop();
}

/// Something that starts moving by itself once it has landed.
public interface ITweenable
{
    Transform Root { get; }
    Action GetCallback();
}

/// Throws in one hop to a random place around.
public sealed class TweenedThrowableBehaviour : IThrowableBehaviour
{
    public required ITweenable Tweenable { get; init; }
    public float JumpOutDuration { get; init; } = 1.5f;
    public float JumpOutHeight { get; init; } = 2;
    public float JumpOutRadius { get; init; } = 3;
    public bool IsRandomDirection { get; init; } = true;

    public void Stop() { }

    public void Throw(Transform target)
    {
        var offset = IsRandomDirection ? RandomOffset.InCircle() * JumpOutRadius : Vector3.Zero;
        Tween.Jump(Tweenable.Root, target.Position + offset, JumpOutHeight, JumpOutDuration).Then(Tweenable.GetCallback());
    }
}

/// Throws in one hop forward.
public sealed class TweenedForwardThrowableBehaviour : IThrowableBehaviour
{
    public required ITweenable Tweenable { get; init; }
    public float JumpOutDuration { get; init; } = 1.5f;
    public float JumpOutHeight { get; init; } = 2;
    public float JumpOutRadius { get; init; } = 3;

    public void Stop() { }

    public void Throw(Transform target) =>
        Tween
            .Jump(Tweenable.Root, target.Position + target.Forward * JumpOutRadius, JumpOutHeight, JumpOutDuration)
            .Then(Tweenable.GetCallback());
}

/// Throws along a curve, without physics.
public sealed class NonRigidbodyThrowableBehaviour : IThrowableBehaviour
{
    private readonly CoroutineContainer _arc = new();

    public Curve ThrowCurve { get; init; } = Curve.Constant(0);
    public float ThrowHeight { get; init; }
    public float ThrowDistance { get; init; }
    public float ThrowDuration { get; init; }

    public void Stop() => _arc.Stop();

    public void Throw(Transform target)
    {
        _arc.Start(Fly());

        Routine Fly()
        {
            var start = target.Position;
            var end = start + RandomOffset.InCircle() * RandomServiceProvider.GetDefault().Range(0f, ThrowDistance);
            for (var time = 0f; time < ThrowDuration && target.IsAlive; time += Clock.Delta)
            {
                var share = time / ThrowDuration;
                target.Position = Vector3.Lerp(start, end, share) + Vector3.Up * (ThrowCurve.At(share) * ThrowHeight);
                yield return Wait.Frame;
            }
        }
    }
}

/// Throws with an upward impulse; the rest is physics.
public sealed class RigidbodyThrowableBehaviour : IThrowableBehaviour
{
    public RigidBody? Rigidbody { get; init; }

    /// Degrees a second about the vertical axis.
    public Interval EulerRotation { get; init; } = new(600, 1500);
    public Interval ThrowForce { get; init; } = new(6, 9);

    /// The share of the impulse that goes up.
    public Interval TopDropAngle { get; init; } = new(0.7f, 0.9f);

    public void Stop() { }

    public void Throw(Transform target)
    {
        if (Rigidbody is not { } body)
            return;
        var dice = RandomServiceProvider.GetDefault();
        var up = dice.Range(TopDropAngle.Min, TopDropAngle.Max);
        body.Spin = Vector3.Up * dice.Range(EulerRotation.Min, EulerRotation.Max);
        body.Velocity = Vector3.Zero;
        body.Push(new Vector3(1 - up, up, 0).Normalized * dice.Range(ThrowForce.Min, ThrowForce.Max));
    }
}

internal static class RandomOffset
{
    /// A random point on the ground, within one metre.
    public static Vector3 InCircle()
    {
        var dice = RandomServiceProvider.GetDefault();
        return Vector3.Forward.Turned(dice.Range(0f, 360f)) * MathF.Sqrt(dice.Range(0f, 1f));
    }
}
