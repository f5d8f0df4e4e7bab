namespace Korrin.World;

/// Shows the hero what is worth looking at.
public sealed class HeroSenseDetector : UnitComponent;
