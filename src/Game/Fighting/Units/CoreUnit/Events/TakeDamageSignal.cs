namespace Korrin.Units.CoreUnit;

/// The unit was hit; the hit may interrupt what it does.
public readonly record struct TakeDamageSignal(DamageObject Damage, bool IsInterrupt);
