namespace Korrin.Units.CoreUnit;

/// A scene takes the player by the hand: flights end. Declared for the whole game.
public sealed record PlayerDisableSignal;
