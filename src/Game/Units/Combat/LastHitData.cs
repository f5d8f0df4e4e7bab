namespace Korrin.Units.CoreUnit.Combat;

/// What a unit was hit by last, and when.
public readonly record struct LastHitData(DamageObject? Damage, int DeathId, float Time);
