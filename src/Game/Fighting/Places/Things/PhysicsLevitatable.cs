namespace Korrin.World;

/// Lifts an object by its physics body, so that it still collides, holds it in the air and drops it.
public sealed class PhysicsLevitatable : SceneComponent
{
    private const float UsualLiftTime = 0.5f;

    private RigidBody? _rigidBody;
    private CancellationTokenSource? _levitation;
    private EffectPoolableElement? _activeEffect;

    /// Metres.
    public float LiftHeight { get; init; } = 5;

    /// Seconds until the object has reached its height, and seconds that it stays there.
    public float LiftDuration { get; init; } = UsualLiftTime;
    public float HoldDuration { get; init; } = 2;

    /// The height over the share of the lift. Without a curve the lift starts and ends softly.
    public Curve? LiftCurve { get; init; }

    /// Metres a second.
    public float MaxVelocity { get; init; } = 30;

    public bool IsLevitating { get; private set; }

    public void Levitate() => Levitate(LiftHeight, LiftDuration, HoldDuration, LiftCurve, MaxVelocity);

    public void Levitate(float height, float liftTime, float holdTime, Curve? curve, float maxVelocity)
    {
        if (IsLevitating)
            return;
        Cancel();
        _levitation = new();
        LevitateAsync(height, liftTime > 0 ? liftTime : UsualLiftTime, holdTime, curve, maxVelocity, _levitation.Token).Forget();
    }

    public void Cancel()
    {
        _levitation?.Cancel();
        _levitation = null;
    }

    /// The effect ends when the object drops.
    public void AttachEffect(EffectPoolableElement? effect) => _activeEffect = effect ?? _activeEffect;

    public void ReleaseEffect()
    {
        _activeEffect?.StopLoop();
        _activeEffect = null;
    }

    protected override void OnCreated() => _rigidBody = Find<RigidBody>();

    protected override void OnGone() => Cancel();

    private async Task LevitateAsync(float height, float liftTime, float holdTime, Curve? curve, float maxVelocity, CancellationToken token)
    {
        if (_rigidBody is not { } body)
            return;
        IsLevitating = true;
        body.SetTaken(true);
        var hadGravity = body.HasGravity;
        var keptRotation = body.KeepsRotation;
        body.HasGravity = false;
        body.KeepsRotation = true;
        var start = Transform.Position;
        try
        {
            for (var elapsed = 0f; elapsed < liftTime + holdTime; )
            {
                await Wait.FixedStep.With(token);
                elapsed += Clock.FixedDelta;
                var share = (elapsed / liftTime).Clamped01;
                var reached = (curve is { Keys.Count: > 0 } ? curve.At(share) : share * share * (3 - 2 * share)).Clamped01;
                body.Velocity =
                    elapsed <= liftTime
                        ? ((start + Vector3.Up * (height * reached) - Transform.Position) / Clock.FixedDelta).AtMost(maxVelocity)
                        : Vector3.Zero;
            }
        }
        catch (OperationCanceledException) { }
        finally
        {
            IsLevitating = false;
            ReleaseEffect();
            if (body.IsAlive)
            {
                body.HasGravity = hadGravity;
                body.KeepsRotation = keptRotation;
                body.Push(Vector3.Down);
                body.SetTaken(false);
            }
        }
    }
}
