/*
 * Offers a cash reward for a watched ad, at intervals set by the configuration. A change of free
 * play status or a completed animation leads to Decide, which restarts the Offer routine or hides
 * the jar. Offer waits until _due has passed, shows the reward and hides it again when a scene
 * begins. A click goes through Take to the ad wrapper, whose success callback, Give, pays out.
 * _due is shared: a completed rewarded ad moves it even while Offer is waiting.
 */
namespace Korrin.UI.ViewMediators;

/// Shows the tip jar in free play, but not in the middle of a fight, and hides it during scenes and talks. After any free reward the wait begins again.
public sealed class InstantMoneyViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IFreePlayStatusProvider freePlayStatusProvider,
    IInstantMoneyConfiguration configuration,
    IAdsService adsService,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    CashFlight cashFlight,
    IInventoryService inventoryService,
    WatchedScenes watched,
    IPlayerInBattleStatusProvider battle
) : IViewMediator, INeedInitialize, IDisposable
{
    /// Seconds after a scene or a fight before the jar may come: another scene may follow at once.
    private const float Settled = 2;

    private static readonly RewardedPlacementName Placement = new("InstantMoney");

    private readonly CoroutineContainer _waiting = new();
    private InstantMoneyViewModel _viewModel = null!;
    private double _due;
    private bool _hasBegun;

    public void Initialize()
    {
        // When the feature is off, _viewModel stays null and no event is subscribed, which is why
        // Enable checks for null.
        if (!configuration.IsEnabled)
            return;
        _viewModel = windowModelsFactory.Build<InstantMoneyViewModel>(asSingle: true);
        _viewModel.TryShow.AddListener(_ => Enable());
        _viewModel.AnimationCompleted.AddListener(Gone);
        _viewModel.TryShowAds.AddListener(Take);
        _viewModel.AnchoredPosition = new(configuration.PixelPositionOffsetX, configuration.PixelPositionOffsetY);
        _viewModel.Scale = configuration.Scale;
        _viewModel.ShowPaidWatchSprite = configuration.ShowPaidWatchSprite;
        freePlayStatusProvider.OnStatusChanged += Change;
        adsService.OnRewardedCompleted += BeginWait;
    }

    public void Dispose()
    {
        freePlayStatusProvider.OnStatusChanged -= Change;
        adsService.OnRewardedCompleted -= BeginWait;
        _waiting.Stop();
    }

    public void Enable() => _viewModel?.Show.Execute(null);

    public void Disable() { }

    private void BeginWait() => _due = Clock.Now + configuration.GetNextCooldownTime();

    private void Change(bool isFreePlay)
    {
        // Only the first free play starts the wait here, so leaving and re-entering free play
        // doesn't lengthen it.
        if (isFreePlay && !_hasBegun)
        {
            _hasBegun = true;
            BeginWait();
        }
        Decide();
    }

    private void Gone()
    {
        BeginWait();
        Decide();
    }

    private void Decide()
    {
        if (Clock.Scale == 0)
            return;
        // Stops the former routine first, so that two offers never run side by side.
        _waiting.Stop();
        if (freePlayStatusProvider.IsFreePlay)
            _waiting.Start(Offer());
        else
            _viewModel.HideAnimation.Execute();
    }

    private Routine Offer()
    {
        do
        {
            // Pushes the time back but never forward: with _due at 100 and a fight at 99.5, it
            // becomes 101.5, while a _due of 110 stays.
            if (watched.IsWatching || battle.IsInBattle.CurrentValue)
                _due = Math.Max(_due, Clock.Now + Settled);
            yield return Wait.Frame;
        } while (Clock.Now < _due);
        _viewModel.CashReward.Value = configuration.CashReward;
        _viewModel.CollectRewardTime = configuration.CollectRewardTime;
        _viewModel.ShowAnimation.Execute();
        Analytics.InstantMoneyStart();
        while (!watched.IsWatching)
            yield return Wait.Frame;
        _viewModel.HideAnimation.Execute();
    }

    private void Take()
    {
        if (!_viewModel.WatchAdButton.IsProcessing.Value)
        {
            rewardedAdProcessingUiWrapper.Dispose(false);
            rewardedAdProcessingUiWrapper.Initialize(_viewModel.WatchAdButton, new() { Placement = Placement, OnSuccess = _ => Give() });
        }
        _viewModel.WatchAdButton.Click.Execute();
    }

    private void Give()
    {
        // Read from the view model, so the sum paid is the one that was offered.
        var cash = _viewModel.CashReward.Value;
        cashFlight.StartFrom(_viewModel.WatchAdButton.ViewTransform.Value, cash);
        inventoryService.AddCash(new(cash));
        _viewModel.HideAnimation.Execute();
    }
}
