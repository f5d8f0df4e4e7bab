/*
 * Offers a hero for a trial in return for a rewarded ad. Opening the screen shows the hero on the
 * stand and lends the hero's ink to the accent; closing it takes both back. Accept starts the ad,
 * whose success leads to Collect and then back to the previous screen.
 */
using R3;

namespace Korrin.UI.ViewMediators;

/// Shows a hero who can be tried for a while.
public sealed class TryHeroScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    RewardedAdProcessingUiWrapper ads,
    IPauseService pauseService,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    ICharacterProvider characterProvider,
    ICharacterStandProgression stand,
    HeroModels heroModels,
    HeroInks inks
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private static readonly string Placement = RewardedPlacementName.TryHero.ToString()!;

    private TryHeroScreenViewModel _viewModel = null!;
    private IDisposable? _ink;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<TryHeroScreenViewModel>(this);
        _viewModel.TryHeroButtonClick.AddListener(Accept);
        _viewModel.Back.AddListener(Close);
        stand.Picture.Subscribe(picture => _viewModel.Hero.Figure.Value = picture);
    }

    /// <summary>
    /// The view model's CharacterId must be set before the screen opens, because the hero is read
    /// from it here.
    /// </summary>
    protected override void OnEnable()
    {
        var hero = characterProvider.Get(new(_viewModel.CharacterId));
        _viewModel.Hero.ShowCharacter(hero);
        stand.Show(heroModels.Of(hero), inks.Of(hero.Id));
        _ink = Accent.Lend(inks.Of(hero.Id));
        _viewModel.Show.Execute(null);
    }

    protected override void OnDisable()
    {
        stand.Hide();
        _ink?.Dispose();
    }

    private void Accept()
    {
        // The wrapper is tied to this button anew for each ad, but not while one is being
        // processed, since that would drop the running one's binding.
        if (!_viewModel.WatchAdButton.IsProcessing.Value)
        {
            ads.Dispose(true);
            ads.Initialize(_viewModel.WatchAdButton, new() { Placement = RewardedPlacementName.TryHero, OnSuccess = _ => Collect() });
        }
        _viewModel.WatchAdButton.Click.Execute();
    }

    private void Collect()
    {
        // The hero is collected before the screen closes.
        _viewModel.CollectTemporaryHero.Execute();
        Close();
    }

    private void Close() => navigator.Back();
}
