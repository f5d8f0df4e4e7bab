namespace Korrin.UI.ViewMediators;

/// Leads to a page of the heroes' window. Heroes whom the player does not have have none: then only the world is shown.
public sealed class HeroPages(
    IUINavigator navigator,
    ICharacterProvider characterProvider,
    IViewCharacterSelectionProvider characterSelection,
    IViewGadgetSelectionProvider gadgetSelection,
    ICharacterSkinConfiguration skins,
    IGadgetConfiguration gadgets
)
{
    public bool TryShow(CharacterId hero, TabType tab)
    {
        navigator.Show<BattleScreenViewModel>();
        if (characterProvider.GetObtained().All(owned => owned.Id != hero))
            return false;
        var heroes = navigator.Show<HeroesScreenViewModel>();
        characterSelection.SelectCharacter(hero);
        heroes.SelectTab.Execute(tab);
        return true;
    }

    /// All outfits of the hero whom this one fits.
    public bool TryShowOutfits(CharacterSkinId skin) => TryShow(skins.GetCharacter(skin), TabType.Skins);

    public void ShowGadget(GadgetId gadget)
    {
        if (TryShow(gadgets.GetCharacter(gadget), TabType.Gadgets))
            gadgetSelection.SelectGadget(gadget);
    }
}
