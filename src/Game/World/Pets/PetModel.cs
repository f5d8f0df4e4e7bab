using Korrin.Common.Metagame.State.Pets;

namespace Korrin.World;

/// One tame pet: its saved data together with the settings of its species. The caller saves changes.
public sealed class PetModel(PetInstanceData data, PetConfig config, Func<bool>? isActiveCompanion = null)
{
    public string InstanceId => data.InstanceId;
    public PetId PetId => data.PetId;
    public int CareCount => data.CareCount;
    public PetGrowthStage GrowthStage => (PetGrowthStage)data.CurrentStage;
    public int DuelWins => data.DuelWins;
    public int DuelLosses => data.DuelLosses;

    public LocalizationId DisplayNameLocalizationId => config.DisplayName;
    public LocalizationId DescriptionLocalizationId => config.Description;
    public SpriteAssetId? Icon => config.IconAssetId;
    public EffectId? UpgradeEffectId => config.UpgradeEffectId;
    public EffectId? CompanionAwayEffectId => config.CompanionAwayEffectId;
    public EffectId? GrowthEffectId => config.GrowthEffectId;

    public int Level => config.GetLevelFromCare(CareCount);

    /// The stage that the pet can reach at its level.
    public PetGrowthStage TargetStage => config.GetGrowthStage(Level);
    public bool IsUpgrading => data.UpgradeEndUtcTicks > 0;
    public bool IsActiveCompanion => isActiveCompanion?.Invoke() ?? false;
    public PetStatus Status =>
        IsUpgrading ? PetStatus.Upgrading
        : IsActiveCompanion ? PetStatus.Away
        : PetStatus.Idle;
    public DateTime UpgradeEndUtc => data.UpgradeEndUtc;
    public DateTime LastCareAtUtc => data.LastCareAtUtc;
    public (int Progress, int PerLevel) CareProgress => config.GetCareProgressInLevel(CareCount);
    public bool CanBeCompanion => !IsUpgrading && GrowthStage >= config.CompanionMinStage;
    public GameObjectAssetId? StageAssetId => config.GetAssetIdForStage(GrowthStage);
    public UnitPreset? CompanionPreset => config.GetCompanionPresetForStage(GrowthStage);

    public TimeSpan GetUpgradeRemaining(DateTime nowUtc) => IsUpgrading && UpgradeEndUtc > nowUtc ? UpgradeEndUtc - nowUtc : TimeSpan.Zero;

    public void RegisterCare(DateTime nowUtc)
    {
        data.LastCareAtUtcTicks = nowUtc.Ticks;
        data.CareCount++;
    }

    public void RegisterDuelResult(bool won)
    {
        if (won)
            data.DuelWins++;
        else
            data.DuelLosses++;
    }

    /// Starts to grow by one stage. If that takes no time, it is finished at once.
    public bool TryStartUpgrade(DateTime nowUtc)
    {
        if (IsUpgrading || GrowthStage >= TargetStage)
            return false;
        var seconds = config.GetUpgradeDurationSeconds(GrowthStage + 1);
        if (seconds > 0)
            data.UpgradeEndUtcTicks = nowUtc.AddSeconds(seconds).Ticks;
        else
            data.CurrentStage++;
        return true;
    }

    public bool TryCompleteUpgrade(DateTime nowUtc)
    {
        if (!IsUpgrading || UpgradeEndUtc > nowUtc)
            return false;
        data.UpgradeEndUtcTicks = 0;
        data.CurrentStage++;
        return true;
    }

    /// Shortens the time to grow. A stage that is over by then is finished at the next check.
    public void SpeedUpUpgrade()
    {
        if (IsUpgrading)
            data.UpgradeEndUtcTicks = Math.Max(1, data.UpgradeEndUtcTicks - TimeSpan.FromSeconds(config.UpgradeAdSpeedUpSeconds).Ticks);
    }
}
