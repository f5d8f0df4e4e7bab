namespace Korrin.Units;

/// How an enemy preset sees, searches and fights. Metres, seconds and degrees.
public sealed class EnemyBehaviourConfiguration : Asset
{
    /// The greatest distance at which it sees targets.
    public float DetectionDistance { get; init; } = 40;
    public Layers IgnoreLayersToDetectPlayerBones { get; init; }

    /// The distance within which it reports its targets to other enemies.
    public float NotifyAlliesDistance { get; init; } = 10;

    /// The distance at which it hears targets without a fight.
    public float MinDetectRadius { get; init; } = 3;

    /// The distance at which it hears targets in a fight.
    public float MaxDetectRadius { get; init; } = 15;

    /// The whole field of view in degrees.
    public float FieldOfView { get; init; } = 80;

    /// The greatest time of walking to the place where it lost its target.
    public float EnemyLooseTime { get; init; } = 5;

    /// The time of looking around where it lost its target.
    public float EnemyStandTime { get; init; } = 3;
    public Vector2 LastTargetPositionRandomOffsetRange { get; init; } = new(1, 4);

    /// All of these bones of a target must be visible.
    public IReadOnlyList<HumanBone> DetectionBones { get; init; } = [HumanBone.Chest, HumanBone.Head];

    public float WanderMaxPauseDuration { get; init; } = 1;
    public float WanderMinPauseDuration { get; init; } = 0.5f;

    /// How much the direction can change from one walk to the next.
    public float WanderRate { get; init; } = 5;
    public float WanderMinDistance { get; init; } = 2;
    public float WanderMaxDistance { get; init; } = 3;
    public int WanderTargetRetries { get; init; } = 2;

    /// Seconds between two searches for targets.
    public float DetectPlayerDelay { get; init; } = 1;

    /// Whether it may attack while a skill still runs.
    public bool DoNotWaitForSkillCompletions { get; init; }

    public bool CanUseEvasion { get; init; }
    public ActiveSkillModel? EvadeSkillModel { get; init; }

    /// The chance from 0 to 1 at each decision, usually every second frame, while the target uses a skill.
    public float EvasionChance { get; init; } = 0.3f;

    /// The greatest number of evasions before it must attack again.
    public int MaxEvasionsInARow { get; init; } = 5;

    /// Whether each series defines its own cooldown.
    public bool UseCustomAttackSeriesCooldown { get; init; }

    /// Whether its attacks show a higher threat than normal.
    public bool UseThreatMaxValue { get; init; }
    public bool HasSpawningAnimation { get; init; }
    public AnimatorTriggerInfo? SpawningAnimation { get; init; }

    /// Whether it attacks repeatedly from where it stands, once it has had an attack token.
    public bool LockOnSkillUsing { get; init; }

    /// Whether it patrols while there is no target; otherwise it stands.
    public bool PatrolWhileSearchingForTarget { get; init; }

    /// Whether an enemy without a target takes the first one that it knows, instead of the best one.
    public bool CanFindTargetWithoutScoreCalculation { get; init; }
}
