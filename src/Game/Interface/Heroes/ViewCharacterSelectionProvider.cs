namespace Korrin.UI;

/// The hero or gadget whose skills are shown.
public interface IViewSkillOwnerSelectionProvider
{
    event Action<string?>? SkillOwnerSelected;
    string? SelectedSkillOwnerId { get; }
}

public interface IViewCharacterSelectionProvider
{
    event Action<CharacterId>? CharacterSelected;

    /// The hero in the heroes' window; null until one was selected.
    CharacterId? SelectedCharacterId { get; }
    void SelectCharacter(CharacterId characterId);

    /// Calls the listeners also when the hero stays the same.
    void ForceSelectCharacter(CharacterId characterId);
}

/// The hero selected in the heroes' window. The squad does not change.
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

    /// Calls the listeners also when the gadget stays the same.
    void SelectGadget(GadgetId? gadgetId);
    void UnselectGadget();
}

/// The gadget selected in the window. What the heroes carry does not change.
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
