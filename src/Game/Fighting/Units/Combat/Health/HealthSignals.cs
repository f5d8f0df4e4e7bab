namespace Korrin.Session;

/// Fired before a static unit loses its last health.
public sealed record StaticUnitDyingSignal(IUnit Unit);

/// Fired when a unit has lost health. The sender is the attacker, if there was one. A unit that dies without a hit is its own sender.
public sealed record SubtractUnitHealthSignal(
    IUnit Unit,
    IUnit? Sender,
    int SubtractedHealth,
    IReadOnlyList<DamageAttribute> DamageAttributes
);

/// Fired for each blow of the player's ChainStrikesSkill.
public sealed record ShowHitsDamageSignal(int CurrentItemIndex, int MaxItemsCount, float DamageMultiplier);
