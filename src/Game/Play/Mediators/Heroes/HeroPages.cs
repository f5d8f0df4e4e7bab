namespace Korrin.UI.ViewMediators;

/// Opens a page of the heroes' window. Heroes whom the player does not have yet have no such pages: then nothing is opened.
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
    public bool TryShow(CharacterId hero, TabType tab)
    {
        // Players who come from the logbook go back to it: more may wait there.
        if (!navigator.IsEqualToLastWindow(windowProvider.GetScreen<BattlePassScreenModel>()))
            navigator.Show<BattleScreenViewModel>();
        if (characterProvider.GetObtained().All(owned => owned.Id != hero))
            return false;
        Show(hero, tab);
        return true;
    }

    /// Opens the outfits of the hero who can wear this one.
    public bool TryShowOutfits(CharacterSkinId skin) => TryShow(skins.GetCharacter(skin), TabType.Skins);

    /// If the player does not have the gadget's hero yet, the page that tells how to win the hero is opened.
    public void ShowGadget(GadgetId gadget)
    {
        var hero = gadgets.GetCharacter(gadget);
        if (TryShow(hero, TabType.Gadgets))
            gadgetSelection.SelectGadget(gadget);
        else
            Show(hero, TabType.Details);
    }

    private void Show(CharacterId hero, TabType tab)
    {
        var heroes = navigator.Show<HeroesScreenViewModel>();
        characterSelection.SelectCharacter(hero);
        heroes.SelectTab.Execute(tab);
    }
}
