namespace Korrin.Common.Metagame.Configuration.Data;

public interface ICharacterSkinUnlockerConfig
{
    CharacterSkinId CharacterSkinId { get; }
    bool IsDeferredSkinDisplay { get; }
}

/// A way to an outfit.
public abstract class CharacterSkinUnlockerConfig : ICharacterSkinUnlockerConfig
{
    public CharacterSkinId CharacterSkinId { get; set; } = null!;

    /// Whether the outfit is shown later, not at once.
    public bool IsDeferredSkinDisplay { get; set; }
}

public sealed class CharacterSkinUnlockerSetConfig : Asset
{
    public List<ICharacterSkinUnlockerConfig> Items { get; set; } = [];
}
