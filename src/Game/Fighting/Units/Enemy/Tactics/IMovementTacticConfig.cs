namespace Korrin.Units;

/// The settings of a movement tactic. Angles in degrees; ranges from least to greatest.
public interface IMovementTacticConfig
{
    BotNearWallBehaviour WallBehaviour { get; }
    MoveSpeed MoveSpeed { get; }

    /// The duration in seconds. Each call returns another random value.
    float RandomDuration { get; }
    bool LookAtTarget { get; }

    /// Degrees from which the unit starts to turn to the target.
    float AngleToStartRotation { get; }
    float AngleToStopRotation { get; }

    /// Degrees at which the turning animation has its full strength.
    float AngleOfRotateAnimation { get; }

    /// How much the strength of the turning animation can decrease in one step.
    float RotateSpeed { get; }

    /// Seconds before the unit turns: least and greatest.
    Vector2 DelayBeforeRotate { get; }
}

/// The behaviour near walls. It exists only in the documents and has no effect.
public enum BotNearWallBehaviour
{
    Idle = 0,
    Exit = 1,
    MoveBehindTarget = 2,
}
