namespace Korrin.Common.Metagame.Configuration.Data;

/// The outfits of one hero.
public sealed class CharacterSkinSetConfig : Asset
{
    public CharacterId CharacterId { get; set; } = null!;
    public List<CharacterSkinConfig> CharacterSkinConfigs { get; set; } = [];
}
