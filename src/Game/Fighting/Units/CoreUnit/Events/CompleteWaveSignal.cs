namespace Korrin.Missions;

/// The waves of that group are over, whoever still stands.
public readonly record struct CompleteWaveSignal(EnemyGroupId EnemyGroupId);
