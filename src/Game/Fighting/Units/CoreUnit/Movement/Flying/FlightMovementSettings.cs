namespace Korrin.Units.CoreUnit;

/// How gliding or flying reacts to the stick. Flight angles: 0 straight up, 90 horizontal, 180 straight down. "Each update" means sixty
/// times a second.
public sealed class FlightMovementSettings : Asset
{
    public float MaxSpeed { get; init; } = 34;
    public float GravityMultiplier { get; init; } = 1;

    /// The change of the upward speed at each update, over the flight angle. Negative values pull down.
    public Curve GravityByAngle { get; init; } = new(new(0, -0.3f), new(90, -0.03f), new(180, -0.3f));

    /// The share of gravity over horizontal speed ÷ greatest speed.
    public Curve GravityByHorizontalVelocity { get; init; } = Curve.Constant(1);

    /// Metres a second downwards, in addition to the velocity.
    public float DownForce { get; init; } = 2;
    public Curve DownForceByAngle { get; init; } = new(new(0, 0), new(90, 1), new(180, 0));

    /// Whether pulling the stick back makes the unit dive.
    public bool InvertPullControl { get; init; }

    /// The remaining share of a wanted climb, over speed ÷ greatest speed.
    public Curve VerticalDirectionBySpeed { get; init; } = new(new(0, 0.2f), new(0.3f, 0.9f), new(0.45f, 1));
    public Curve InputPowerBySpeed { get; init; } = new(new(0, 0.08f), new(0.3f, 0.2f), new(1, 0.25f));

    /// How far the body's front goes down, over the forward part of the stick.
    public Curve AngleOfAttackByInput { get; init; } = new(new(-1, -1), new(0, 0.2f), new(1, 1));

    /// The camera's downward pitch in degrees during horizontal flight. With the stick ahead the unit then flies in the camera's direction.
    /// Null: the stick ahead makes it dive.
    public float? LevelLook { get; init; }
    public float StickDeadZoneMagnitude { get; init; } = 0.1f;
    public Curve AnimationBySpeed { get; init; } = Curve.Line(0, 0, 1, 1);
    public Curve AnimationTiltByAngle { get; init; } = Curve.Line(0, -1, 180, 1);
    public float AnimationChangeSpeed { get; init; } = 4;
    public IReadOnlyList<AnimatorEventId> EnterAnimationTags { get; init; } = [];
    public IReadOnlyList<AnimatorEventId> ExitAnimationTags { get; init; } = [];

    /// How far the unit turns to the side, over the sideways part of the stick.
    public Curve XAxisProgress { get; init; } = Curve.Line(-1, -1, 1, 1);

    /// The range of flight angles that count as horizontal.
    public Vector2 HorizontalAnglesRange { get; init; } = new(75, 105);

    /// The share of the greatest speed to which horizontal flight slows down.
    public float HorizontalVelocityScale { get; init; } = 0.62f;
    public float DurationToStartClampVelocity { get; init; } = 0.5f;
    public float VelocityNormalizeSpeed { get; init; } = 4;
    public float MinimalHorizontalSpeedOnStart { get; init; } = 16;

    /// Metres a second per second of its own drive; 0: it only glides.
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

    /// The next velocity. It turns in the body's direction; gravity changes its speed.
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

    /// The direction to fly in. At low speed climbing is not possible.
    public Vector3 GetTargetDirection(Vector3 currentInput, Vector3 bodyVelocity, float speed)
    {
        currentInput.Y = (currentInput.Y + 1) * VerticalDirectionBySpeed.At(speed / MaxSpeed).Clamped01 - 1;
        return Vector3.Blend(bodyVelocity.Normalized, currentInput.Normalized, InputPowerBySpeed.At(speed / MaxSpeed));
    }

    public float GetTargetGravity(float angle, float horizontalSpeed) =>
        GravityByAngle.At(angle) * GravityByHorizontalVelocity.At(horizontalSpeed / MaxSpeed) * GravityMultiplier;
}
