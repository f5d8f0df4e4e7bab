namespace Korrin.Units.CoreUnit;

/// The player hit these. Declared for the whole game.
public readonly record struct PlayerSendDamageSignal(IReadOnlyList<IUnit> Targets);
