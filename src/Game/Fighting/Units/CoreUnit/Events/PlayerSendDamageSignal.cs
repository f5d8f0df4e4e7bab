namespace Korrin.Units.CoreUnit;

/// The player hit these. Declared for the whole game.
public sealed record PlayerSendDamageSignal(IReadOnlyList<IUnit> Targets);
