namespace Korrin.Infrastructure;

/// The game has started and the player is in.
public readonly record struct LoginCompleteSignal;
