namespace Korrin.UI.ViewMediators;

/// Gives everything the colour of the hero who is looked at, and the purse what they learn for.
public sealed class HeroAccentViewMediator(
    IViewCharacterSelectionProvider selectionProvider,
    IHeroesSquadService squad,
    ICharacterResourceConfiguration characterResourceConfiguration,
    IWindowModelsFactory windowModelsFactory,
    HeroInks inks
) : IHeroesScreenPart
{
    public void Enable()
    {
        selectionProvider.CharacterSelected += Show;
        Show(selectionProvider.SelectedCharacterId!);
    }

    public void Disable()
    {
        selectionProvider.CharacterSelected -= Show;
        if (squad.HasSelectedMember)
            Accent.Ink.Value = inks.Of(squad.SelectedMember.CharacterId);
    }

    private void Show(CharacterId hero)
    {
        Accent.Ink.Value = inks.Of(hero);
        windowModelsFactory
            .Build<ResourcesPopupViewModel>(asSingle: true)
            .SetCounterTo.Execute(characterResourceConfiguration.GetResource(hero));
    }
}
