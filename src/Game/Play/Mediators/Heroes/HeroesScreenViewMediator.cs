using R3;

namespace Korrin.UI.ViewMediators;

/// Opens the heroes' window and pauses the game. For heroes whom the player does not have yet, a page tells how to win them.
public sealed class HeroesScreenViewMediator(
    IReadOnlyList<IHeroesScreenPart> parts,
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IWindowProvider windowProvider,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IViewCharacterSelectionProvider selectionProvider,
    IHeroesSquadService squad,
    IPauseService pauseService,
    IVisualNotificationsService notificationsService,
    ICharacterProvider characterProvider,
    ITutorialService tutorialService,
    TutorialController tutorialController,
    IHeroBoxService heroBoxService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize, IDisposable
{
    private readonly List<IDisposable> _badges = [];
    private readonly CancellationTokenSource _end = new();
    private HeroesScreenViewModel _viewModel = null!;

    /// A player who leaves the window during a lesson finds the lesson's page again: on another page the same key would buy something else.
    private TabType _firstTab = TabType.Details;

    private bool IsHere =>
        selectionProvider.SelectedCharacterId is not { } hero || characterProvider.GetObtained().Any(owned => owned.Id == hero);

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<HeroesScreenViewModel>(this);
        _viewModel.Back.AddListener(() => navigator.Back());
        windowModelsFactory.Build<BattleScreenViewModel>(asSingle: true).OpenSkills.AddListener(Open);
        _viewModel.SelectTab.AddListener(SelectTab);
        _viewModel.PreviewCharacterViewModel.MoveToBattlePass.AddListener(OpenLogbook);
        _viewModel.PreviewCharacterViewModel.ShowInWorld.AddListener(ShowInWorld);
        selectionProvider.CharacterSelected += OnCharacterSelected;
        Rehearse().Forget();
    }

    public void Dispose()
    {
        _end.Cancel();
        selectionProvider.CharacterSelected -= OnCharacterSelected;
        _badges.DisposeAll();
    }

    protected override void OnEnable()
    {
        selectionProvider.SelectCharacter(squad.SelectedMember.CharacterId);
        // Pictures are painted in the order in which they are requested: the largest one comes first.
        _viewModel.PreviewCharacterViewModel.ShowCharacter(characterProvider.Get(squad.SelectedMember.CharacterId));
        _viewModel.Show.Execute(null);
        foreach (var part in parts)
            part.Enable();
        SelectTab(_firstTab);
        Analytics.HeroesScreenOpened();
        tutorialService.AddEvent(TutorialEventId.VisitedHeroesScreenBeforeTutorial);
    }

    protected override void OnDisable()
    {
        _firstTab = tutorialController.Step is { IsPointActive: true } ? _viewModel.CurrentTabType.Value : TabType.Details;
        foreach (var part in parts)
            part.Disable();
    }

    /// Fills the hidden window once while the game loads, because the first time takes two frames.
    private async Task Rehearse()
    {
        await Wait.Frame; // by then all parts are initialised
        if (!await Wait.Until(() => squad.HasSelectedMember).Unless(_end.Token))
            return;
        windowProvider.GetScreen<HeroesScreenViewModel>();
        selectionProvider.SelectCharacter(squad.SelectedMember.CharacterId);
        foreach (var part in parts)
            part.Enable();
        foreach (var part in parts)
            part.Disable();
    }

    private void OpenLogbook()
    {
        navigator.Back();
        var logbook = windowModelsFactory.Build<BattlePassScreenModel>(asSingle: true);
        logbook.OpenedFrom.OnNext("HeroScreen");
        if (!navigator.IsEqualToLastWindow(logbook))
            navigator.Show<BattlePassScreenModel>();
        logbook.SnapToCurrentElement.Execute(_viewModel.PreviewCharacterViewModel.BattlePassButtonText.Value);
    }

    private void ShowInWorld()
    {
        navigator.Show<BattleScreenViewModel>();
        heroBoxService.ShowWay(selectionProvider.SelectedCharacterId!);
    }

    private void Open() => navigator.Show<HeroesScreenViewModel>();

    private void OnCharacterSelected(CharacterId hero)
    {
        SelectTab(IsHere ? _viewModel.CurrentTabType.Value : TabType.Details);
        _badges.DisposeAll();
        Follow("_skills", TabType.Skills);
        Follow("_gadgets", TabType.Gadgets);
        Follow("_skins", TabType.Skins);

        void Follow(string kind, TabType tab) =>
            _badges.Add(notificationsService.GetAmount(hero + kind).Subscribe(amount => _viewModel.HasUpgrades.Execute(amount > 0, tab)));
    }

    /// Opens a tab. Owned heroes have no page about how to win them, and other heroes have no gadgets.
    private void SelectTab(TabType tab)
    {
        _viewModel.EnableTab.Execute(!IsHere, TabType.Details);
        _viewModel.EnableTab.Execute(IsHere, TabType.Gadgets);
        _viewModel.CurrentTabType.Value = (tab, IsHere) switch
        {
            (TabType.Details, true) => TabType.Skills,
            (TabType.Gadgets, false) => TabType.Details,
            _ => tab,
        };
    }
}
