namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class CharacterLevelConfig
{
    public int Level { get; set; }
    public List<Stat> Stats { get; set; } = [];

    /// The price of the next level.
    public IPrice LevelUpPrice { get; set; } = null!;
}
