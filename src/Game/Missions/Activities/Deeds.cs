using Korrin.Units.CoreUnit.Combat;

namespace Korrin.Missions;

/// Reports defeated enemies and completed missions to the metagame, which fills the logbook and unlocks outfits.
public sealed class Deeds(ISignalObservable signals, IGameMetricWriter metricWriter, IDistrictIdProvider districts)
    : IInitialize,
        IDisposable
{
    public void Initialize() => signals.Subscribe<SubtractUnitHealthSignal>(CountFallen);

    public void Dispose() => signals.Unsubscribe<SubtractUnitHealthSignal>(CountFallen);

    public void MissionCompleted(IMissionInfo mission) =>
        metricWriter.WriteMetric(new CompleteMissionMetric(mission.Family, mission.Type, districts.PlayerCurrentDistrictId));

    /// Counts defeated enemies. Breakable objects belong to the enemies' team, too, but do not count.
    private void CountFallen(SubtractUnitHealthSignal signal)
    {
        if (signal.Unit is not { Team: UnitTeam.Enemy, IsStatic: false } enemy || enemy.State.Health.CurrentValue > 0)
            return;
        if (signal.DamageAttributes.Contains(DamageAttributesUtility.IgnoreKillEnemyMetric))
            return;
        metricWriter.WriteMetric(new KillEnemyMetric(enemy.Stats.Preset.Id, districts.GetDistrictId(enemy.Body.Position)));
    }
}
