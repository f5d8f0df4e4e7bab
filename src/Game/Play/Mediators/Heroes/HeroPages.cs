namespace Korrin.UI.ViewMediators;

/// Opens a page of the heroes' window.
public sealed class HeroPages(
    IUINavigator navigator,
    IWindowProvider windowProvider,
    ICharacterProvider characterProvider,
    IViewCharacterSelectionProvider characterSelection,
    IViewGadgetSelectionProvider gadgetSelection,
    ICharacterSkinConfiguration skins,
    IGadgetConfiguration gadgets
)
{
    public void Show(CharacterId hero, TabType tab)
    {
        LeaveWindow();
        var heroes = navigator.Show<HeroesScreenViewModel>();
        characterSelection.SelectCharacter(hero);
        heroes.SelectTab.Execute(tab);
    }

    /// Opens the outfits of the hero who can wear this one.
    public void ShowOutfits(CharacterSkinId skin) => Show(skins.GetCharacter(skin), TabType.Skins);

    /// A gadget whose hero the player does not have yet leads nowhere.
    public void ShowGadget(GadgetId gadget)
    {
        var hero = gadgets.GetCharacter(gadget);
        if (characterProvider.GetObtained().All(owned => owned.Id != hero))
        {
            LeaveWindow();
            return;
        }
        Show(hero, TabType.Gadgets);
        gadgetSelection.SelectGadget(gadget);
    }

    /// Players who come from the logbook go back to it: more may wait there.
    private void LeaveWindow()
    {
        if (!navigator.IsEqualToLastWindow(windowProvider.GetScreen<BattlePassScreenModel>()))
            navigator.Show<BattleScreenViewModel>();
    }
}
