namespace Korrin.Visuals;

/// The base of projectiles, flashes, loot and other things that the game throws about.
public abstract class PoolableElement : AbstractPoolableElement;
