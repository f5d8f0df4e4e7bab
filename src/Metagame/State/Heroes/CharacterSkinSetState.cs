/*
 * Saves skins as a list of entries that hold only an id.
 */
namespace Korrin.Common.Metagame.State;

public sealed class CharacterSkinSetState
{
    public List<CharacterSkinState> Skins { get; set; } = [];
}

public sealed class CharacterSkinState
{
    public CharacterSkinId Id { get; set; } = null!;
}
