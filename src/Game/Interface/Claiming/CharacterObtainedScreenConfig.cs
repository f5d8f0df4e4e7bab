/*
 * Decides whether a new hero is greeted with a window. NeedToShowScreen answers true unless the
 * asset's exclusion list holds the id, so an empty list greets everyone.
 */
namespace Korrin.UI;

/// Lists the heroes for whom no greeting window is shown.
public sealed class CharacterObtainedScreenConfig : Asset
{
    public IReadOnlyList<CharacterId> Excluded { get; init; } = [];
}

public interface ICharacterObtainedScreenConfiguration
{
    bool NeedToShowScreen(CharacterId characterId);
}

public sealed class CharacterObtainedScreenConfiguration(CharacterObtainedScreenConfig config) : ICharacterObtainedScreenConfiguration
{
    public bool NeedToShowScreen(CharacterId characterId) => !config.Excluded.Contains(characterId);
}
