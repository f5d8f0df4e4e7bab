/*
 * Sets when and where scuffles appear and how long they are barred after one is completed or
 * skipped. A default set of rules stands beside a list of rules by mission type.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

/// Scuffles in the streets. Times are seconds, distances metres from the player.
public sealed class EncounterSettings
{
    public float NewEncounterTimer { get; set; }
    public float MinEncounterAppearanceDistance { get; set; }
    public float MaxEncounterAppearanceDistance { get; set; }
    public int SpawnEncountersStartingFromLevel { get; set; }
    public float BanAfterCompleteDuration { get; set; }
    public float BanAfterSkipDuration { get; set; }
    public EncounterConfig DefaultEncounterConfig { get; set; } = new();
    public List<EncounterByMissionTypeConfig> EncounterByMissionTypeConfigs { get; set; } = [];
}

public sealed class EncounterByMissionTypeConfig
{
    public MissionType MissionType { get; set; }
    /// <summary>
    /// Null when the entry names a mission type without giving rules, so a reader must check before
    /// use.
    /// </summary>
    public EncounterConfig? EncounterConfig { get; set; }
}
