namespace Korrin.Common.Metagame.Core;

/// <summary>
/// Values double from Common upwards, so each occupies its own bit.
/// </summary>
public enum Rarity
{
    None = 0,
    Common = 1,
    Uncommon = 2,
    Rare = 4,
    Epic = 8,
    Legendary = 16,
}
