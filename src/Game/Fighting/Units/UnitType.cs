namespace Korrin.Units;

/// Which template a unit is made from, and whose numbers it has.
public enum UnitType
{
    Player = 0,
    Enemy = 1,
    Neutral = 2,
    Companion = 3,
}
