namespace Korrin.Units.CoreUnit.Combat;

/// Of the player's hero.
public sealed class PlayerCombatManager : HeroesCombatManager;
