namespace Korrin.Common.Metagame.Entities;

/// The player has received something.
public sealed record ContentObtainedSignal(IContent Content);
