namespace Korrin.Playthroughs.Pairs;

/// A thing that can be owned, by its name in `Belongings`, and how a player wins it.
internal sealed record Prize(string Thing, Action<Evening> Win);
