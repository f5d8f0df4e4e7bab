namespace Korrin.Units.CoreUnit;

/// Fired when an enemy has vanished after its death effects.
public sealed record PlayedCustomDeathEffectSignal(EnemyGroupId EnemyGroupId);
