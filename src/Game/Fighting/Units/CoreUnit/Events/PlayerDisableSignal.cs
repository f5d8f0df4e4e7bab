namespace Korrin.Units.CoreUnit;

/// Fired when a scene takes control of the player's hero. Flights end then. Declared for the whole game.
public sealed record PlayerDisableSignal;
