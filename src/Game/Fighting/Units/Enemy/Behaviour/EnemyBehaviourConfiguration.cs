namespace Korrin.Units;

/// How a kind of enemy sees, searches and fights. Metres, seconds and degrees.
public sealed class EnemyBehaviourConfiguration : Asset
{
    /// How far it sees.
    public float DetectionDistance { get; init; } = 40;
    public Layers IgnoreLayersToDetectPlayerBones { get; init; }

    /// How far away others may be whom it tells about its targets.
    public float NotifyAlliesDistance { get; init; } = 10;

    /// How far it hears, at ease and in a fight.
    public float MinDetectRadius { get; init; } = 3;
    public float MaxDetectRadius { get; init; } = 15;

    /// The degrees that it sees, from edge to edge.
    public float FieldOfView { get; init; } = 80;

    /// The longest that it walks to where it lost somebody.
    public float EnemyLooseTime { get; init; } = 5;

    /// How long it looks around there.
    public float EnemyStandTime { get; init; } = 3;
    public Vector2 LastTargetPositionRandomOffsetRange { get; init; } = new(1, 4);

    /// The bones of a target that it must see, all of them.
    public IReadOnlyList<HumanBone> DetectionBones { get; init; } = [HumanBone.Chest, HumanBone.Head];

    public float WanderMaxPauseDuration { get; init; } = 1;
    public float WanderMinPauseDuration { get; init; } = 0.5f;

    /// How much it turns from one way to the next.
    public float WanderRate { get; init; } = 5;
    public float WanderMinDistance { get; init; } = 2;
    public float WanderMaxDistance { get; init; } = 3;
    public int WanderTargetRetries { get; init; } = 2;

    /// Seconds between two looks at who is there.
    public float DetectPlayerDelay { get; init; } = 1;

    /// Whether it may attack while a skill still runs.
    public bool DoNotWaitForSkillCompletions { get; init; }

    public bool CanUseEvasion { get; init; }
    public ActiveSkillModel? EvadeSkillModel { get; init; }

    /// From 0 to 1, each time that it sees an attack coming.
    public float EvasionChance { get; init; } = 0.3f;

    /// How often it may evade before it must attack again.
    public int MaxEvasionsInARow { get; init; } = 5;

    /// Whether each series says how long it rests after it.
    public bool UseCustomAttackSeriesCooldown { get; init; }

    /// Whether its attacks are shown as more dangerous than usual.
    public bool UseThreatMaxValue { get; init; }
    public bool HasSpawningAnimation { get; init; }
    public AnimatorTriggerInfo? SpawningAnimation { get; init; }

    /// Whether it attacks from where it stands, again and again, once it has a turn.
    public bool LockOnSkillUsing { get; init; }

    /// Whether it goes its rounds while there is nobody; else it stands.
    public bool PatrolWhileSearchingForTarget { get; init; }
    public bool CanFindTargetWithoutScoreCalculation { get; init; }
}
