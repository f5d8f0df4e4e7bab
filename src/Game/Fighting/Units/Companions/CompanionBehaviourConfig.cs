using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Units;

/// The behaviour of a companion preset.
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

    /// Seconds between two searches for targets.
    public float DetectDelay { get; init; } = 1;

    public bool CanUseEvasion { get; init; }
    public EvadeSkillModel? EvadeSkillModel { get; init; }

    /// The condition for evading; null: always allowed.
    public IConditionConfig? SpecialEvadeCondition { get; init; }

    /// The chance from 0 to 1 at each decision, usually every second frame, while the target uses a skill.
    public float EvasionChance { get; init; } = 0.3f;

    /// The greatest number of evasions before it must attack again.
    public int MaxEvasionsInARow { get; init; } = 5;

    public bool HasSpawningAnimation { get; init; }
    public AnimatorTriggerInfo? SpawningAnimation { get; init; }

    public bool EnablePlayerFollowing { get; init; }
    public float FollowStopDistance { get; init; } = 3;
    public float FollowStartDistance { get; init; } = 15;

    /// Metres that an idle companion keeps from the player. For bodies that are longer than wide.
    public float Berth { get; init; }

    /// Metres from which the companion is brought back to the player; 0: never.
    public float TeleportToPlayerDistance { get; init; } = 50;

    /// Whether it runs ahead to where the player should go.
    public bool EnablePositionGuidance { get; init; }
    public PositionDefinitionType GuidancePositionType { get; init; }
    public float GuidancePointReachedDistance { get; init; } = 3;

    /// Metres to the player from which it waits and calls.
    public float GuidancePlayerWaitDistance { get; init; } = 15;
    public float GuidanceCallPlayerInterval { get; init; } = 5;
    public float GuidanceBubbleDuration { get; init; } = 2;
    public Vector3 GuidanceBubbleOffset { get; init; } = new(0, 3, 0);
    public LocalizationId? GuidanceBubbleMessage { get; init; }
    public AnimatorTriggerInfo? GuidanceCallPlayerAnimation { get; init; }
}
