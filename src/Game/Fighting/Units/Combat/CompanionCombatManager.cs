namespace Korrin.Units.CoreUnit.Combat;

/// Of everybody else who is no enemy.
public sealed class CompanionCombatManager : HeroesCombatManager;
