namespace Korrin.Missions;

/// Fired when the waves of that group are over, even if some of its units are alive.
public sealed record CompleteWaveSignal(EnemyGroupId EnemyGroupId);
