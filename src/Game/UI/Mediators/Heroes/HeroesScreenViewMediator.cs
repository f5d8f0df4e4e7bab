namespace Korrin.UI.ViewMediators;

/// Opens the heroes' window over the standing game.
public sealed class HeroesScreenViewMediator(
    CharacterSelectViewMediator characters, CharacterSkillTreeViewMediator skillTree, IWindowModelsFactory windowModelsFactory, IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService, IViewCharacterSelectionProvider selectionProvider, IHeroesSquadService squad,
    IPauseService pauseService, IInputManager inputManager)
    : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize, IDisposable
{
    private const string OpenHeroesAction = "OpenHeroes";

    private readonly IViewNavigationTrackingService _views = viewNavigationTrackingService;
    private HeroesScreenViewModel _viewModel = null!;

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

    protected override void OnEnable()
    {
        selectionProvider.SelectCharacter(squad.SelectedMember.CharacterId);
        _viewModel.Show.Execute(null);
        characters.Enable();
        skillTree.Enable();
        Analytics.HeroesScreenOpened();
    }

    protected override void OnDisable()
    {
        characters.Disable();
        skillTree.Disable();
    }

    private void Open() => navigator.Show<HeroesScreenViewModel>();

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        if (state == ButtonState.Press && action == OpenHeroesAction && _views.IsCurrentViewBattleScreen) Open();
    }

    private void ShowCharacter(CharacterId hero) => _viewModel.PreviewCharacterViewModel.ShowCharacter(hero);
}
