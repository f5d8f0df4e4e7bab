/*
 * Exposes the encounter settings: the timer, the appearance distances, the starting level, the ban
 * durations and the info for each mission type. The plain values pass straight through from the
 * config. Only GetEncounterInfo makes a choice, between a type's own entry and the default.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IEncounterMissionConfiguration
{
    float NewEncounterTimer { get; }
    float MinEncounterAppearanceDistance { get; }
    float MaxEncounterAppearanceDistance { get; }
    int SpawnEncountersStartingFromLevel { get; }
    float BanAfterCompleteDuration { get; }
    float BanAfterSkipDuration { get; }
    IEncounterInfo GetEncounterInfo(MissionType missionType);
}

public sealed class EncounterMissionConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IEncounterMissionConfiguration
{
    /// <summary>
    /// Read through Config on each access rather than stored, so no copy is kept here.
    /// </summary>
    private EncounterSettings Settings => Config.EncounterSettings;

    public float NewEncounterTimer => Settings.NewEncounterTimer;
    public float MinEncounterAppearanceDistance => Settings.MinEncounterAppearanceDistance;
    public float MaxEncounterAppearanceDistance => Settings.MaxEncounterAppearanceDistance;
    public int SpawnEncountersStartingFromLevel => Settings.SpawnEncountersStartingFromLevel;
    public float BanAfterCompleteDuration => Settings.BanAfterCompleteDuration;
    public float BanAfterSkipDuration => Settings.BanAfterSkipDuration;

    /// <summary>
    /// The default is used both when the type has no entry and when its entry holds no encounter
    /// config.
    /// </summary>
    public IEncounterInfo GetEncounterInfo(MissionType missionType) =>
        Settings.EncounterByMissionTypeConfigs.Find(entry => entry.MissionType == missionType)?.EncounterConfig
        ?? Settings.DefaultEncounterConfig;
}
