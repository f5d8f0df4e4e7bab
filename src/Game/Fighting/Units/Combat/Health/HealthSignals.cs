namespace Korrin.Session;

/// The next hit will take the last health of a unit that stands still; it has not been taken yet.
public sealed record StaticUnitDyingSignal(IUnit Unit);

public sealed record SubtractUnitHealthSignal(
    IUnit Unit,
    IUnit Sender,
    int SubtractedHealth,
    IReadOnlyList<DamageAttribute> DamageAttributes
);

/// One hit of a chain has landed.
public sealed record ShowHitsDamageSignal(int CurrentItemIndex, int MaxItemsCount, float DamageMultiplier);
