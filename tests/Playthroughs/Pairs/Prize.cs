namespace Korrin.Playthroughs.Pairs;

/// Something that can be owned, as `Belongings` names it, and how a player comes by it.
internal sealed record Prize(string Thing, Action<Evening> Win);
