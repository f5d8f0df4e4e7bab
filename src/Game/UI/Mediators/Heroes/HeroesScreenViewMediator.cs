namespace Korrin.UI.ViewMediators;

/// Opens the heroes' window over the standing game.
public sealed class HeroesScreenViewMediator(
    CharacterSelectViewMediator characters, CharacterSkillTreeViewMediator skillTree, IWindowModelsFactory windowModelsFactory, IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService, IViewCharacterSelectionProvider selectionProvider, IHeroesSquadService squad,
    IPauseService pauseService, IInputManager inputManager)
    : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, IDisposable
{
    private const string OpenHeroesAction = "OpenHeroes";

    private readonly IViewNavigationTrackingService _views = viewNavigationTrackingService;
    private HeroesScreenViewModel _viewModel = null!;
    private bool _isEnabled;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<HeroesScreenViewModel>(this);
        _viewModel.Back.AddListener(() => navigator.Back());
        windowModelsFactory.Build<BattleScreenViewModel>(asSingle: true).OpenSkills.AddListener(Open);
        selectionProvider.CharacterSelected += ShowCharacter;
        inputManager.States.OnSetState += HandleInputEvent;
    }

    public void Dispose()
    {
        selectionProvider.CharacterSelected -= ShowCharacter;
        inputManager.States.OnSetState -= HandleInputEvent;
    }

    public override void Enable()
    {
        if (_isEnabled) return;
        base.Enable();
        _isEnabled = true;
        selectionProvider.SelectCharacter(squad.SelectedMember.CharacterId);
        _viewModel.Show.Execute(null);
        characters.Enable();
        skillTree.Enable();
        pauseService.RequestPause(GetType());
        Analytics.HeroesScreenOpened();
    }

    public override void Disable()
    {
        if (!_isEnabled) return;
        base.Disable();
        _isEnabled = false;
        characters.Disable();
        skillTree.Disable();
        pauseService.ReleasePauseRequest(GetType());
    }

    private void Open() => navigator.Show<HeroesScreenViewModel>();

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        if (state == ButtonState.Press && action == OpenHeroesAction && _views.IsCurrentViewBattleScreen) Open();
    }

    private void ShowCharacter(CharacterId hero) => _viewModel.PreviewCharacterViewModel.ShowCharacter(hero);
}
