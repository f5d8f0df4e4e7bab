namespace Korrin.Units.CoreUnit.Combat;

/// The combat manager of all other units that are no enemies.
public sealed class CompanionCombatManager : HeroesCombatManager;
