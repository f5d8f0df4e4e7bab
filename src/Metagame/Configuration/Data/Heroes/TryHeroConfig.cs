namespace Korrin.Common.Metagame.Configuration.Data;

/// A hero on loan, with what the hero can do meanwhile.
public sealed class TryHeroConfig
{
    public TemporaryCharacterContent TemporaryCharacterContent { get; set; } = null!;
    public List<TemporarySkillContent> TemporarySkillsContent { get; set; } = [];
}

public sealed class TryHeroSetConfig : ListConfigAsset<TryHeroConfig>;

public interface ITryHeroConfiguration
{
    TryHeroConfig GetCharacter(CharacterId characterId);
    IReadOnlyList<CharacterId> GetAllCharacters();
}
