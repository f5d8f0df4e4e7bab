namespace Korrin.Units.CoreUnit.Combat;

/// The combat manager of companions and neutral units.
public sealed class CompanionCombatManager : HeroesCombatManager;
