using Korrin.Units.CoreUnit.Combat;

namespace Korrin.Missions;

/// Tells the metagame who has fallen and which missions are done: by that the logbook fills and outfits come nearer.
public sealed class Deeds(ISignalObservable signals, IGameMetricWriter metricWriter, IDistrictIdProvider districts)
    : IInitialize,
        IDisposable
{
    public void Initialize() => signals.Subscribe<SubtractUnitHealthSignal>(CountFallen);

    public void Dispose() => signals.Unsubscribe<SubtractUnitHealthSignal>(CountFallen);

    public void MissionCompleted(IMissionInfo mission) =>
        metricWriter.WriteMetric(new CompleteMissionMetric(mission.Family, mission.Type, districts.PlayerCurrentDistrictId));

    /// Counts enemies who fell. Things that can be broken are on the enemy's side too, and count for nothing.
    private void CountFallen(SubtractUnitHealthSignal signal)
    {
        if (signal.Unit is not { Team: UnitTeam.Enemy, IsStatic: false } enemy || enemy.State.Health.CurrentValue > 0)
            return;
        if (signal.DamageAttributes.Contains(DamageAttributesUtility.IgnoreKillEnemyMetric))
            return;
        var kind = enemy.Stats.Preset;
        metricWriter.WriteMetric(new KillEnemyMetric(kind.Id, districts.GetDistrictId(enemy.Body.Position)) { Gang = kind.Gang });
    }
}
