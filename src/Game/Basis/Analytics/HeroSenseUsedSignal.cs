namespace Korrin.World;

/// The hero looks closer. Something worth it may be near.
public sealed record HeroSenseUsedSignal(bool IsPassiveSenseActive);
