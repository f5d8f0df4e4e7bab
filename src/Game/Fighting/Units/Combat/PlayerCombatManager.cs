namespace Korrin.Units.CoreUnit.Combat;

/// The combat manager of the player's hero.
public sealed class PlayerCombatManager : HeroesCombatManager;
