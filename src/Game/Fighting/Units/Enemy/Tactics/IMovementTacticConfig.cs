namespace Korrin.Units;

/// What designers say of a way to move. Angles are degrees, ranges go from least to most.
public interface IMovementTacticConfig
{
    BotNearWallBehaviour WallBehaviour { get; }
    MoveSpeed MoveSpeed { get; }

    /// Seconds, drawn anew each time.
    float RandomDuration { get; }
    bool LookAtTarget { get; }

    /// A target farther off than this is turned to.
    float AngleToStartRotation { get; }
    float AngleToStopRotation { get; }

    /// The turn that the animation shows at its fullest.
    float AngleOfRotateAnimation { get; }

    /// By how much the shown turn may shrink in a step.
    float RotateSpeed { get; }

    /// Seconds before it turns.
    Vector2 DelayBeforeRotate { get; }
}

/// Carried along for designers; nobody acts on it.
public enum BotNearWallBehaviour
{
    Idle = 0,
    Exit = 1,
    MoveBehindTarget = 2,
}
