namespace Korrin.Common.Metagame.Core;

public interface ISuitcaseInfo
{
    Rarity SuitcaseRarity { get; }
    bool IsBlowEnabled { get; }
    float DropChance { get; }
    int KilledEnemiesForChanceDrop { get; }
    int KilledEnemiesForGuaranteedDrop { get; }
    float BlowTimerSeconds { get; }
    int BlowRange { get; }
    int DisappearDistance { get; }
    int BlowDamage { get; }
    EffectId? BlowEffectId { get; }
    IReadOnlyList<MissionEnvironmentAssetId> ExcludeDropOnMissionEnvironments { get; }
    bool IsNeedWaitForSuitcasesCollect { get; }
    bool IsSuitcaseTimerEnabled { get; }
    bool IsAdsEnabled { get; }
}
