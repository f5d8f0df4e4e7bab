namespace Korrin.Units.CoreUnit.Combat;

/// Whom a unit hit last.
public readonly record struct LastAttack(IReadOnlyList<IUnit>? Targets);
