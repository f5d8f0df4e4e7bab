namespace Korrin.Units.CoreUnit;

/// How a glide or flight answers the stick. Flight angles: 0 nose up, 90 level, 180 nose down. "Each update" is sixty times a second.
public sealed class FlightMovementSettings : Asset
{
    public float MaxSpeed { get; init; } = 34;
    public float GravityMultiplier { get; init; } = 1;

    /// Speed upwards that is gained each update, over the flight angle.
    public Curve GravityByAngle { get; init; } = new(new(0, -0.3f), new(90, -0.03f), new(180, -0.3f));

    /// The share of gravity, over horizontal speed ÷ the fastest.
    public Curve GravityByHorizontalVelocity { get; init; } = Curve.Constant(1);

    /// Metres a second down, apart from the velocity.
    public float DownForce { get; init; } = 2;
    public Curve DownForceByAngle { get; init; } = new(new(0, 0), new(90, 1), new(180, 0));

    /// Whether pulling the stick dives.
    public bool InvertPullControl { get; init; }

    /// How much is left of the wish to climb, over speed ÷ the fastest.
    public Curve VerticalDirectionBySpeed { get; init; } = new(new(0, 0.2f), new(0.3f, 0.9f), new(0.45f, 1));
    public Curve InputPowerBySpeed { get; init; } = new(new(0, 0.08f), new(0.3f, 0.2f), new(1, 0.25f));

    /// How far the nose goes down, over the stick's way ahead.
    public Curve AngleOfAttackByInput { get; init; } = new(new(-1, -1), new(0, 0.2f), new(1, 1));

    /// Degrees that the camera looks down in level flight: with the stick ahead it goes where the player looks.
    /// Left out, the stick ahead dives.
    public float? LevelLook { get; init; }
    public float StickDeadZoneMagnitude { get; init; } = 0.1f;
    public Curve AnimationBySpeed { get; init; } = Curve.Line(0, 0, 1, 1);
    public Curve AnimationTiltByAngle { get; init; } = Curve.Line(0, -1, 180, 1);
    public float AnimationChangeSpeed { get; init; } = 4;
    public IReadOnlyList<AnimatorEventId> EnterAnimationTags { get; init; } = [];
    public IReadOnlyList<AnimatorEventId> ExitAnimationTags { get; init; } = [];

    /// How far it goes to the side, over the stick's way to the side.
    public Curve XAxisProgress { get; init; } = Curve.Line(-1, -1, 1, 1);

    /// Flight angles that count as level.
    public Vector2 HorizontalAnglesRange { get; init; } = new(75, 105);

    /// The share of the fastest speed that level flight settles to.
    public float HorizontalVelocityScale { get; init; } = 0.62f;
    public float DurationToStartClampVelocity { get; init; } = 0.5f;
    public float VelocityNormalizeSpeed { get; init; } = 4;
    public float MinimalHorizontalSpeedOnStart { get; init; } = 16;

    /// Metres a second gained each second by itself; 0: it only glides.
    public float Acceleration { get; init; }
    public float RollTrailEffectChangeSpeed { get; init; } = 1;
    public float TargetRoll { get; init; } = 25;
    public float RollSpeed { get; init; } = 60;
    public float TurnSpeed { get; init; } = 110;
    public IReadOnlyList<AnimatorTriggerInfo> Tricks { get; init; } = [];
    public Vector2 MinMaxTrickInterval { get; init; } = new(6, 12);
    public bool ResetTrickTimerOnStart { get; init; }

    public bool IsUnitHorizontal(float angle) => HorizontalAnglesRange.IsBetween(angle);

    public float GetDownForce(float angle) => DownForceByAngle.At(angle) * DownForce;

    public float GetAnimatorMoveSpeed(Vector3 velocity) => AnimationBySpeed.At(velocity.Flat.Length() / MaxSpeed);

    public float GetAnimationTilt(Vector3 bodyForward) => AnimationTiltByAngle.At(Vector3.Angle(Vector3.Up, bodyForward));

    public (Vector3 Velocity, Vector3 Direction) GetSpeedAndDirection(
        IUnitBody body,
        Vector3 targetDirection,
        float angle,
        float horizontalMovementDuration
    )
    {
        var speed = body.HorizontalVelocity.Length();
        var settles = horizontalMovementDuration >= DurationToStartClampVelocity;
        return (GetVelocity(speed, body, angle, settles), GetTargetDirection(targetDirection, body.Velocity, speed));
    }

    /// The next velocity: it goes with the nose, and gravity takes or gives.
    public Vector3 GetVelocity(float horizontalSpeed, IUnitBody body, float angle, bool isNeedToClampSpeed)
    {
        var velocity = body.Forward * body.Velocity.Length();
        if (Acceleration > 0)
            velocity += body.Forward * (Acceleration * Clock.Delta);
        else if (isNeedToClampSpeed)
            velocity = Vector3.MoveTowards(
                velocity,
                velocity.AtMost(MaxSpeed * HorizontalVelocityScale),
                VelocityNormalizeSpeed * Clock.Delta
            );

        var result = Vector3.Blend(body.Velocity, velocity, InputPowerBySpeed.At(horizontalSpeed / MaxSpeed));
        result.Y += GetTargetGravity(angle, horizontalSpeed);
        return result.AtMost(MaxSpeed);
    }

    /// Where it wants to go: whoever is slow cannot climb.
    public Vector3 GetTargetDirection(Vector3 currentInput, Vector3 bodyVelocity, float speed)
    {
        currentInput.Y = (currentInput.Y + 1) * VerticalDirectionBySpeed.At(speed / MaxSpeed).Clamped01 - 1;
        return Vector3.Blend(bodyVelocity.Normalized, currentInput.Normalized, InputPowerBySpeed.At(speed / MaxSpeed));
    }

    public float GetTargetGravity(float angle, float horizontalSpeed) =>
        GravityByAngle.At(angle) * GravityByHorizontalVelocity.At(horizontalSpeed / MaxSpeed) * GravityMultiplier;
}
