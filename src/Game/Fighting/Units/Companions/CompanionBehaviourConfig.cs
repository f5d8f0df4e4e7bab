using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Units;

/// How a kind of companion thinks.
public sealed record CompanionBehaviourConfig : IBehaviourConfig
{
    public MovementTacticSettings? MovementTactics { get; init; }
    public CompanionBehaviourConfiguration CompanionBehaviourConfiguration { get; init; } = new();
    public CompanionDialoguesConfig CompanionDialogues { get; init; } = new();
    public IReadOnlyList<SkillsSeriesConfig> Series { get; init; } = [];
}

/// Metres and seconds.
public sealed class CompanionBehaviourConfiguration : Asset
{
    public float DetectionDistance { get; init; } = 40;

    /// Seconds between two looks at who is there.
    public float DetectDelay { get; init; } = 1;

    public bool CanUseEvasion { get; init; }
    public EvadeSkillModel? EvadeSkillModel { get; init; }

    /// It may evade only while this holds; none: always.
    public IConditionConfig? SpecialEvadeCondition { get; init; }

    /// From 0 to 1, each time that it sees an attack coming.
    public float EvasionChance { get; init; } = 0.3f;

    /// How often it may evade before it must attack again.
    public int MaxEvasionsInARow { get; init; } = 5;

    /// Whether it gets out of what is marked on the ground as dangerous.
    public bool LeavesMarkedGround { get; init; }

    public bool HasSpawningAnimation { get; init; }
    public AnimatorTriggerInfo? SpawningAnimation { get; init; }

    public bool EnablePlayerFollowing { get; init; }
    public float FollowStopDistance { get; init; } = 3;
    public float FollowStartDistance { get; init; } = 15;

    /// What it keeps from the player while it has nothing to do: for a body that is longer than it is wide.
    public float Berth { get; init; }

    /// The distance from which on it is suddenly beside the player; 0: never.
    public float TeleportToPlayerDistance { get; init; } = 50;

    /// Whether it runs ahead to where the player should go.
    public bool EnablePositionGuidance { get; init; }
    public PositionDefinitionType GuidancePositionType { get; init; }
    public float GuidancePointReachedDistance { get; init; } = 3;

    /// How far behind the player may be until it waits and calls.
    public float GuidancePlayerWaitDistance { get; init; } = 15;
    public float GuidanceCallPlayerInterval { get; init; } = 5;
    public float GuidanceBubbleDuration { get; init; } = 2;
    public Vector3 GuidanceBubbleOffset { get; init; } = new(0, 3, 0);
    public LocalizationId? GuidanceBubbleMessage { get; init; }
    public AnimatorTriggerInfo? GuidanceCallPlayerAnimation { get; init; }
}
