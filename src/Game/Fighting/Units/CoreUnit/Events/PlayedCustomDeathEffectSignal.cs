namespace Korrin.Units.CoreUnit;

/// An enemy is gone after all that there was to see of its death.
public sealed record PlayedCustomDeathEffectSignal(EnemyGroupId EnemyGroupId);
