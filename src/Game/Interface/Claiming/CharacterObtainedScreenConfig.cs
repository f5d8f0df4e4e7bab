namespace Korrin.UI;

/// Lists heroes who come without a greeting.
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
