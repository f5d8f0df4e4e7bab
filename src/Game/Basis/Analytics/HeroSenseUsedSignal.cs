namespace Korrin.World;

/// The player used the hero's sense. Something worth finding may be near.
public sealed record HeroSenseUsedSignal(bool IsPassiveSenseActive);
