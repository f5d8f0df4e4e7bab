using Newtonsoft.Json;

namespace Korrin.Units;

public abstract record AbstractBaseTacticConfig : IMovementTacticConfig
{
    /// Seconds that the tactic lasts: least and greatest.
    public Vector2 ExecuteDuration { get; init; }
    public bool LookAtTarget { get; init; }
    public MoveSpeed MoveSpeed { get; init; }
    public BotNearWallBehaviour WallBehaviour { get; init; }
    public float AngleToStartRotation { get; init; } = 45;
    public float AngleToStopRotation { get; init; } = 10;
    public float RotateSpeed { get; init; } = 0.01f;
    public Vector2 DelayBeforeRotate { get; init; }
    public float AngleOfRotateAnimation { get; init; } = 90;

    [JsonIgnore]
    public float RandomDuration => RandomUtility.GetRandom(ExecuteDuration);
}

public sealed record IdleTacticConfig : AbstractBaseTacticConfig;

public sealed record RunAwayMovementTacticConfig : AbstractBaseTacticConfig;

public sealed record KeepDistanceTacticConfig : AbstractBaseTacticConfig
{
    /// Metres to the target.
    public Vector2 AllowedDistance { get; init; } = new(0.7f, 0.9f);

    /// Degrees around the target that the unit may move.
    public Vector2 AngleRange { get; init; }
}

public sealed record LostTargetMovementTacticConfig : AbstractBaseTacticConfig
{
    /// Metres from the target.
    public Vector2 DistanceRange { get; init; }
}

public sealed record RandomMoveTacticConfig : AbstractBaseTacticConfig
{
    /// Inner and outer radius of the ring around the target in which each walk ends.
    public Vector2 TargetAreasRadius { get; init; }

    /// The least and the greatest length of a walk.
    public Vector2 UnitAreasRadius { get; init; }

    /// Seconds of waiting after each walk.
    public Vector2 StayInPointDuration { get; init; }
}

public sealed record RetreatMovementTacticConfig : AbstractBaseTacticConfig
{
    /// Metres to the target.
    public Vector2 DistanceRange { get; init; }

    /// Degrees by which the way may differ from straight back.
    public Vector2 AngleRange { get; init; }
}
