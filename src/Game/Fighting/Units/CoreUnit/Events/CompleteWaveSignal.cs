namespace Korrin.Missions;

/// The waves of that group are over, whoever still stands.
public sealed record CompleteWaveSignal(EnemyGroupId EnemyGroupId);
