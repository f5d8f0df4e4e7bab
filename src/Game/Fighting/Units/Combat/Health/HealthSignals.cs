namespace Korrin.Session;

/// The next hit takes the last health of a unit that stands still; it has not been taken yet.
public readonly record struct StaticUnitDyingSignal(IUnit Unit);

public readonly record struct SubtractUnitHealthSignal(IUnit Unit, IUnit Sender, int SubtractedHealth, IReadOnlyList<DamageAttribute> DamageAttributes);

/// One hit of a chain has landed.
public readonly record struct ShowHitsDamageSignal(int CurrentItemIndex, int MaxItemsCount, float DamageMultiplier);
