namespace Korrin.Infrastructure;

/// A game that a newer version has saved. It is left as it is.
public sealed class NewerGameException(string savedBy, string version)
    : Exception($"Your game was saved by Korrin {savedBy}, and this is Korrin {version}. Nothing is lost: start the newer version again.");
