namespace Korrin.Common.Metagame.Entities;

/// The player has got something.
public sealed record ContentObtainedSignal(IContent Content);
