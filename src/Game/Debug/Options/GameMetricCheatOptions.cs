/*
 * Writes game metrics by hand, as if the deeds had happened. Three groups of options, for kills,
 * missions and loot boxes, each end in a Send button that builds one metric and passes it to Write
 * with its count. The selected district is shared by all three.
 */
namespace Korrin.Cheats;

/// Counts deeds as done.
public sealed class GameMetricCheatOptions(IGameMetricWriter writer) : ICheatOptions
{
    private MissionFamily _completeMissionFamily;

    public bool IsEnabled => false;

    [CheatOption(CheatCategory.GameMetric, "District", 0, Choices = nameof(GetDistricts))]
    public DistrictId SelectedDistrictCheatId { get; set; } = DistrictId.All[0];

    /// <summary>
    /// Starts at 0, below the option's minimum, so Send writes nothing until a count is set.
    /// </summary>
    [CheatOption(CheatCategory.GameMetric, "KillEnemyCount", 1, Min = 1)]
    public int KillEnemyCount { get; set; }

    [CheatOption(CheatCategory.GameMetric, "CompleteMissionCount", 3, Min = 1)]
    public int CompleteMissionCount { get; set; }

    /// Arenas are counted by a metric of their own.
    [CheatOption(CheatCategory.GameMetric, "CompleteMissionFamily", 4)]
    public MissionFamily CompleteMissionFamily
    {
        get => _completeMissionFamily;
        // Choosing Arena stores Debug instead, so an arena is not written as an ordinary mission.
        set => _completeMissionFamily = value == MissionFamily.Arena ? MissionFamily.Debug : value;
    }

    [CheatOption(CheatCategory.GameMetric, "CompleteMissionType", 5)]
    public MissionType CompleteMissionType { get; set; }

    [CheatOption(CheatCategory.GameMetric, "OpenLootBoxCount", 7, Min = 1)]
    public int OpenLootBoxCount { get; set; }

    [CheatOption(CheatCategory.GameMetric, "OpenLootBoxType", 8)]
    public LootBoxType OpenLootBoxType { get; set; }

    /// <summary>
    /// Builds a fresh id from the selected one's text for each metric.
    /// </summary>
    private DistrictId District => new(SelectedDistrictCheatId.ToString());

    /// <summary>
    /// The order numbers place each Send after its inputs: 1 before 2, 3 to 5 before 6, and 7 and 8
    /// before 9.
    /// </summary>
    [CheatOption(CheatCategory.GameMetric, "Send", 2)]
    public void WriteKillEnemy() => Write(KillEnemyCount, new KillEnemyMetric(null, District));

    [CheatOption(CheatCategory.GameMetric, "Send", 6)]
    public void WriteCompleteMission() =>
        Write(CompleteMissionCount, new CompleteMissionMetric(CompleteMissionFamily, CompleteMissionType, District));

    [CheatOption(CheatCategory.GameMetric, "Send", 9)]
    public void WriteOpenLootBox() => Write(OpenLootBoxCount, new OpenLootBoxMetric(OpenLootBoxType, District));

    public IReadOnlyList<DistrictId> GetDistricts() => DistrictId.All;

    /// <summary>
    /// Writes the same metric object count times: 3 gives three writes, while 0 or a negative count
    /// gives none.
    /// </summary>
    private void Write(int count, IGameMetric metric)
    {
        for (var i = 0; i < count; i++)
            writer.WriteMetric(metric);
    }
}
