namespace Korrin.Session;

/// Fired before a static unit loses its last health.
public sealed record StaticUnitDyingSignal(IUnit Unit);

public sealed record SubtractUnitHealthSignal(
    IUnit Unit,
    IUnit Sender,
    int SubtractedHealth,
    IReadOnlyList<DamageAttribute> DamageAttributes
);

/// Fired for each hit of a chain.
public sealed record ShowHitsDamageSignal(int CurrentItemIndex, int MaxItemsCount, float DamageMultiplier);
