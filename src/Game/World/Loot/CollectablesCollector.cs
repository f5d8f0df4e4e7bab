namespace Korrin.World;

/// Picks up what lies near.
public sealed class CollectablesCollector : UnitComponent;
