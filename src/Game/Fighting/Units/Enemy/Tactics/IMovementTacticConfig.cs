namespace Korrin.Units;

/// What designers say of a way to move. Angles are degrees, ranges go from least to most.
public interface IMovementTacticConfig
{
    BotNearWallBehaviour WallBehaviour { get; }
    MoveSpeed MoveSpeed { get; }

    /// Seconds that it lasts, drawn anew each time.
    float RandomDuration { get; }
    bool LookAtTarget { get; }

    /// Degrees from which on it turns to the target.
    float AngleToStartRotation { get; }
    float AngleToStopRotation { get; }

    /// Degrees of a turn that the animation shows at its fullest.
    float AngleOfRotateAnimation { get; }

    /// How much the shown turn may shrink in a step.
    float RotateSpeed { get; }

    /// Seconds before it turns.
    Vector2 DelayBeforeRotate { get; }
}

/// What to do near walls. Carried along for designers; nobody acts on it.
public enum BotNearWallBehaviour
{
    Idle = 0,
    Exit = 1,
    MoveBehindTarget = 2,
}
