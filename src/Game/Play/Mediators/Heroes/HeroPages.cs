namespace Korrin.UI.ViewMediators;

/// Leads to a page of the heroes' window. Heroes whom the player does not have have none: then only the world is shown.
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

    /// All outfits of the hero whom this one fits.
    public bool TryShowOutfits(CharacterSkinId skin) => TryShow(skins.GetCharacter(skin), TabType.Skins);

    /// As long as nobody is there to carry it, the page tells how to win who could.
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
