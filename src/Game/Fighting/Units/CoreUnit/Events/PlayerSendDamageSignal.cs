namespace Korrin.Units.CoreUnit;

/// Fired when the player has hit these units. Declared for the whole game.
public sealed record PlayerSendDamageSignal(IReadOnlyList<IUnit> Targets);
