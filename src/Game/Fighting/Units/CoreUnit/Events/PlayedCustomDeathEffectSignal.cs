namespace Korrin.Units.CoreUnit;

/// An enemy is gone after all that there was to see of its death.
public readonly record struct PlayedCustomDeathEffectSignal(EnemyGroupId EnemyGroupId);
