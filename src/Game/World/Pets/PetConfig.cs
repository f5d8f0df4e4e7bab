/*
 * Describes a pet species and works out what a pet of it is like: the care count gives a level,
 * the level a growth stage, and the stage its prefab, presets, skills and combat values. Tables by
 * stage may have gaps, which UpTo fills from the nearest earlier stage. PetUnitLevelStatsProvider
 * hands the combat values on as unit stats.
 */
namespace Korrin.World;

/// <summary>
/// UpTo counts down through these values to Baby, so they have to stay consecutive, in order of
/// growth, with Baby lowest.
/// </summary>
public enum PetGrowthStage
{
    Baby = 0,
    Young = 1,
    Adult = 2,
}

public enum PetStatus
{
    Idle = 0,

    /// The pet is growing into its next stage and can't be used.
    Upgrading = 1,

    /// The pet follows the player through the world.
    Away = 2,
}

/// One species. A stage uses the values of the stage before for everything it doesn't set.
public sealed record PetConfig
{
    public string Id { get; init; } = "";
    public LocalizationId DisplayName { get; init; } = new();
    public LocalizationId Description { get; init; } = new();

    /// The mount that the grown-up pet becomes.
    public MountId? AssociatedMount { get; init; }
    public SpriteAssetId? IconAssetId { get; init; }
    public IReadOnlyList<ActiveSkillModel> Skills { get; init; } = [];
    public IReadOnlyDictionary<PetGrowthStage, GameObjectAssetId> StagePrefabs { get; init; } =
        new Dictionary<PetGrowthStage, GameObjectAssetId>();
    public int YoungLevel { get; init; } = 2;
    /// <summary>
    /// Tested before YoungLevel, so a value no higher than that one skips the young stage.
    /// </summary>
    public int AdultLevel { get; init; } = 4;
    /// <summary>
    /// Zero switches levels off: every pet then stays at level 1.
    /// </summary>
    public int CarePerLevel { get; init; } = 1;
    public EffectId? GrowthEffectId { get; init; }

    /// Seconds needed to grow into each stage.
    public IReadOnlyDictionary<PetGrowthStage, float> StageUpgradeDurationsSeconds { get; init; } = new Dictionary<PetGrowthStage, float>();
    public float UpgradeAdSpeedUpSeconds { get; init; } = 600;
    public EffectId? UpgradeEffectId { get; init; }
    public EffectId? CompanionAwayEffectId { get; init; }
    public PetGrowthStage CompanionMinStage { get; init; } = PetGrowthStage.Adult;
    public UnitPreset? BasePreset { get; init; }
    public IReadOnlyDictionary<PetGrowthStage, PetStageDefinition> DuelStageDefinitions { get; init; } =
        new Dictionary<PetGrowthStage, PetStageDefinition>();
    public IReadOnlyDictionary<PetGrowthStage, UnitPreset> StageCompanionPresets { get; init; } =
        new Dictionary<PetGrowthStage, UnitPreset>();

    /// <summary>
    /// Whole division: with 3 per level, care counts 0 to 2 give level 1, and 7 gives level 3.
    /// </summary>
    public int GetLevelFromCare(int careCount) => CarePerLevel == 0 ? 1 : careCount / CarePerLevel + 1;

    public PetGrowthStage GetGrowthStage(int level) =>
        level >= AdultLevel ? PetGrowthStage.Adult
        : level >= YoungLevel ? PetGrowthStage.Young
        : PetGrowthStage.Baby;

    public PetGrowthStage GetGrowthStageFromCare(int careCount) => GetGrowthStage(GetLevelFromCare(careCount));

    /// <summary>
    /// With 3 per level a count of 7 gives (1, 3). PerLevel can be zero, so check it before
    /// dividing by it.
    /// </summary>
    public (int Progress, int PerLevel) GetCareProgressInLevel(int careCount) =>
        (CarePerLevel == 0 ? careCount : careCount % CarePerLevel, CarePerLevel);

    /// <summary>
    /// With 4 per level a count of 6 gives 0.5. Below 2 the remainder would show no progress, so
    /// the bar counts as full.
    /// </summary>
    public float GetCareLevelProgress(int careCount) => CarePerLevel < 2 ? 1 : careCount % CarePerLevel / (float)CarePerLevel;

    public GameObjectAssetId? GetAssetIdForStage(PetGrowthStage stage) => UpTo(stage, StagePrefabs);

    public UnitPreset? GetCompanionPresetForStage(PetGrowthStage stage) => UpTo(stage, StageCompanionPresets);

    public PetStageDefinition? GetDuelStageDefinition(PetGrowthStage stage) => UpTo(stage, DuelStageDefinitions);

    public PetStageCombatStats? GetCombatStatsForStage(PetGrowthStage stage) => GetDuelStageDefinition(stage)?.CombatStats;

    /// <summary>
    /// Species skills come first. A later stage's definition replaces the earlier one whole, so an
    /// empty skill list in it adds nothing.
    /// </summary>
    public IEnumerable<ActiveSkillModel> GetSkillsForStage(PetGrowthStage stage) =>
        Skills.Concat(GetDuelStageDefinition(stage)?.Skills ?? []);

    /// <summary>
    /// If neither this stage nor an earlier one has an entry, the result is 0. An entry of 0 counts
    /// as set and ends the search.
    /// </summary>
    public float GetUpgradeDurationSeconds(PetGrowthStage targetStage) => UpTo(targetStage, StageUpgradeDurationsSeconds);

    private static T? UpTo<T>(PetGrowthStage stage, IReadOnlyDictionary<PetGrowthStage, T> each)
    {
        // With entries for Baby and Young, Adult gets the one for Young. Null entries are passed
        // over.
        for (; stage >= PetGrowthStage.Baby; stage--)
            if (each.TryGetValue(stage, out var found) && found is not null)
                return found;
        return default;
    }
}

public sealed record PetStageDefinition
{
    public Skin? Skin { get; init; }
    /// <summary>
    /// A definition that leaves this out gets the default values, not those of the stage before.
    /// </summary>
    public PetStageCombatStats CombatStats { get; init; } = new();
    public IReadOnlyList<ActiveSkillModel> Skills { get; init; } = [];
}

public sealed record PetStageCombatStats
{
    public float BaseHealth { get; init; } = 200;
    public float BaseDamageMultiplier { get; init; } = 1;
}

public sealed class PetUnitLevelStatsProvider(PetStageCombatStats stats) : IUnitLevelStatsProvider
{
    public IReadOnlyList<Stat> GetStats() =>
        [new(StatsUtility.BASE_HEALTH, stats.BaseHealth), new(StatsUtility.BASE_DAMAGE_MULTIPLIER, stats.BaseDamageMultiplier)];
}
