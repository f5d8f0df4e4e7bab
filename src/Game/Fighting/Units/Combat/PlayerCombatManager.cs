namespace Korrin.Units.CoreUnit.Combat;

/// The fighting of the player's hero.
public sealed class PlayerCombatManager : HeroesCombatManager;
