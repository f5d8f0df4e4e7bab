namespace Korrin.Units.CoreUnit;

/// Fired after each attack of the player, with all units in its reach, even if it did them no harm. Declared for the whole game.
public sealed record PlayerSendDamageSignal(IReadOnlyList<IUnit> Targets);
