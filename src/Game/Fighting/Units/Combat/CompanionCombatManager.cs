namespace Korrin.Units.CoreUnit.Combat;

/// The fighting of everybody else who is no enemy.
public sealed class CompanionCombatManager : HeroesCombatManager;
