namespace Korrin.Units;

/// Decides on the template of a unit and on the source of its stats.
public enum UnitType
{
    Player = 0,
    Enemy = 1,
    Neutral = 2,
    Companion = 3,
}
