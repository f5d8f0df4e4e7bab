namespace Korrin.World;

/// The player used the hero's sense. It is passively active when its button was lit, because something worth finding was near.
public sealed record HeroSenseUsedSignal(bool IsPassiveSenseActive);
