namespace Korrin.UI;

/// Who of those that can learn is looked at: a hero or a gadget.
public interface IViewSkillOwnerSelectionProvider
{
    event Action<string?>? SkillOwnerSelected;
    string? SelectedSkillOwnerId { get; }
}

public interface IViewCharacterSelectionProvider
{
    event Action<CharacterId>? CharacterSelected;
    /// None before anybody was looked at.
    CharacterId? SelectedCharacterId { get; }
    void SelectCharacter(CharacterId characterId);
    /// Tells it also when it is the same.
    void ForceSelectCharacter(CharacterId characterId);
}

/// The hero whom the player looks at in the heroes' window. The squad does not change.
public sealed class ViewCharacterSelectionProvider(ICharacterProvider characterProvider) : IViewCharacterSelectionProvider, IViewSkillOwnerSelectionProvider
{
    public event Action<CharacterId>? CharacterSelected;
    public event Action<string?>? SkillOwnerSelected;

    public CharacterId? SelectedCharacterId { get; private set; }
    public string? SelectedSkillOwnerId => SelectedCharacterId?.ToString();

    public void SelectCharacter(CharacterId characterId)
    {
        if (characterId != SelectedCharacterId) ForceSelectCharacter(characterId);
    }

    public void ForceSelectCharacter(CharacterId characterId)
    {
        SelectedCharacterId = characterProvider.Get(characterId).Id;
        CharacterSelected?.Invoke(SelectedCharacterId);
        SkillOwnerSelected?.Invoke(SelectedSkillOwnerId);
    }
}
