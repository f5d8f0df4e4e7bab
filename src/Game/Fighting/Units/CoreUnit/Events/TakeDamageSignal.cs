namespace Korrin.Units.CoreUnit;

/// The unit was hit; the hit may interrupt what it does.
public sealed record TakeDamageSignal(DamageObject Damage, bool IsInterrupt);
