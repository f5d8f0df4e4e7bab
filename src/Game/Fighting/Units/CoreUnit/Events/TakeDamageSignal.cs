namespace Korrin.Units.CoreUnit;

/// Fired when the unit was hit. IsInterrupt: whether the hit interrupts its present action.
public sealed record TakeDamageSignal(DamageObject Damage, bool IsInterrupt);
