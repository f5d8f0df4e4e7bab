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

    /// The hero whom the window shows; null before anybody was looked at.
    CharacterId? SelectedCharacterId { get; }
    void SelectCharacter(CharacterId characterId);

    /// Tells its listeners also when it is the same hero.
    void ForceSelectCharacter(CharacterId characterId);
}

/// The hero whom the player looks at in the heroes' window. The squad does not change.
public sealed class ViewCharacterSelectionProvider(ICharacterProvider characterProvider)
    : IViewCharacterSelectionProvider,
        IViewSkillOwnerSelectionProvider
{
    public event Action<CharacterId>? CharacterSelected;
    public event Action<string?>? SkillOwnerSelected;

    public CharacterId? SelectedCharacterId { get; private set; }
    public string? SelectedSkillOwnerId => SelectedCharacterId?.ToString();

    public void SelectCharacter(CharacterId characterId)
    {
        if (characterId != SelectedCharacterId)
            ForceSelectCharacter(characterId);
    }

    public void ForceSelectCharacter(CharacterId characterId)
    {
        SelectedCharacterId = characterProvider.Get(characterId).Id;
        CharacterSelected?.Invoke(SelectedCharacterId);
        SkillOwnerSelected?.Invoke(SelectedSkillOwnerId);
    }
}

public interface IViewGadgetSelectionProvider
{
    event Action<GadgetId?>? GadgetSelected;
    GadgetId? SelectedGadgetId { get; }

    /// Tells its listeners also when it is the same gadget.
    void SelectGadget(GadgetId? gadgetId);
    void UnselectGadget();
}

/// The gadget that the player looks at. What the heroes carry does not change.
public sealed class ViewGadgetSelectionProvider(IGadgetProvider gadgetProvider)
    : IViewGadgetSelectionProvider,
        IViewSkillOwnerSelectionProvider
{
    public event Action<GadgetId?>? GadgetSelected;
    public event Action<string?>? SkillOwnerSelected;

    public GadgetId? SelectedGadgetId { get; private set; }
    public string? SelectedSkillOwnerId => SelectedGadgetId?.ToString();

    public void SelectGadget(GadgetId? gadgetId)
    {
        SelectedGadgetId = string.IsNullOrEmpty(gadgetId?.ToString()) ? null : gadgetProvider.Find(gadgetId)?.Id;
        GadgetSelected?.Invoke(SelectedGadgetId);
        SkillOwnerSelected?.Invoke(SelectedSkillOwnerId);
    }

    public void UnselectGadget() => SelectGadget(null);
}
