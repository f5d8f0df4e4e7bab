using R3;

namespace Korrin.UI.ViewMediators;

/// Gives the interface the colour of the selected hero, and shows the resource that the open page needs: cash for outfits, and the hero's
/// own resource for skills.
public sealed class HeroAccentViewMediator(
    IViewCharacterSelectionProvider selectionProvider,
    IHeroesSquadService squad,
    ICharacterResourceConfiguration characterResourceConfiguration,
    IWindowModelsFactory windowModelsFactory,
    HeroInks inks
) : IHeroesScreenPart
{
    private IDisposable? _tabListener;

    private HeroesScreenViewModel Screen => windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);

    public void Enable()
    {
        selectionProvider.CharacterSelected += Show;
        Accent.Ink.Value = inks.Of(selectionProvider.SelectedCharacterId!);
        _tabListener = Screen.CurrentTabType.Subscribe(_ => ShowPurse());
    }

    public void Disable()
    {
        selectionProvider.CharacterSelected -= Show;
        _tabListener?.Dispose();
        if (squad.HasSelectedMember)
            Accent.Ink.Value = inks.Of(squad.SelectedMember.CharacterId);
    }

    private void Show(CharacterId hero)
    {
        Accent.Ink.Value = inks.Of(hero);
        ShowPurse();
    }

    private void ShowPurse() =>
        windowModelsFactory
            .Build<ResourcesPopupViewModel>(asSingle: true)
            .SetCounterTo.Execute(
                Screen.CurrentTabType.Value == TabType.Skins
                    ? ResourceType.Cash
                    : characterResourceConfiguration.GetResource(selectionProvider.SelectedCharacterId!)
            );
}
