namespace Korrin.Infrastructure;

/// The game has started and the player is in.
public sealed record LoginCompleteSignal;
