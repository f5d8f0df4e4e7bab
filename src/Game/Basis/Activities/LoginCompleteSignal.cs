namespace Korrin.Infrastructure;

/// The game has started and the saved game is loaded.
public sealed record LoginCompleteSignal;
