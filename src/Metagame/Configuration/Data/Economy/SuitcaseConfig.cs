/*
 * Holds the rules for the suitcases of one rarity: how they drop, blow up and disappear.
 * GameConfig.GetSuitcaseConfig picks the entry by SuitcaseRarity.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class SuitcaseConfig : ISuitcaseInfo
{
    public Rarity SuitcaseRarity { get; set; }
    public bool IsBlowEnabled { get; set; }
    public float DropChance { get; set; }
    public int KilledEnemiesForChanceDrop { get; set; }
    public int KilledEnemiesForGuaranteedDrop { get; set; }
    public float BlowTimerSeconds { get; set; }
    public int BlowRange { get; set; }
    public int DisappearDistance { get; set; }
    public int BlowDamage { get; set; }
    public EffectId? BlowEffectId { get; set; }
    public List<MissionEnvironmentAssetId> ExcludeDropOnMissionEnvironments { get; set; } = [];
    public bool IsNeedWaitForSuitcasesCollect { get; set; }
    public bool IsSuitcaseTimerEnabled { get; set; }
    public bool IsAdsEnabled { get; set; }

    /// <summary>
    /// C# wants the exact property type for an implicit implementation, so the List above needs
    /// this explicit one. It returns the same list, not a copy, and later changes show through.
    /// </summary>
    IReadOnlyList<MissionEnvironmentAssetId> ISuitcaseInfo.ExcludeDropOnMissionEnvironments => ExcludeDropOnMissionEnvironments;
}

public sealed class SuitcaseSetConfig : ListConfigAsset<SuitcaseConfig>;
