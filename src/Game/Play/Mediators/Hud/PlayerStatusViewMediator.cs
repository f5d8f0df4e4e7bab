/*
 * Gathers the state of several services in one model. Free play, inactivity and battle arrive
 * through events, while the two ad throttles are polled in Tick. Initialize builds the model
 * first, since the event handlers write to it. A spawned hero goes through Watch, which moves the
 * battle subscription over to that hero.
 */
using R3;

namespace Korrin.UI.ViewMediators;

/// Keeps the status lights up to date, whether they are shown or not. Developers show them from the cheat panel.
public sealed class PlayerStatusViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IPlayerProvider playerProvider,
    IFreePlayStatusProvider freePlayStatusProvider,
    IInactiveStatusProvider inactiveStatusProvider,
    IAdsCheatService adsCheatService
) : IViewMediator, INeedInitialize, ITick, IDisposable
{
    private PlayerStatusViewModel? _viewModel;
    private IDisposable? _battle;
    private bool _isShown;

    public void Initialize()
    {
        var model = _viewModel = windowModelsFactory.BuildFor<PlayerStatusViewModel>(this);
        freePlayStatusProvider.OnStatusChanged += isFree => model.FreePlayStatus.Value = isFree;
        inactiveStatusProvider.OnStatusChanged += isInactive => model.InactiveStatus.Value = isInactive;
        playerProvider.OnSpawnPlayer += Watch;
    }

    public void Enable()
    {
        _isShown = true;
        _viewModel!.Show.Execute(null);
    }

    public void Disable() => _isShown = false;

    public void Tick()
    {
        // The throttle flags are refreshed only between Enable and Disable, unlike the lights that
        // follow events. The null check covers a tick before Initialize.
        if (_viewModel is { } model && _isShown)
        {
            model.IsInterstitialThrottled.Value = adsCheatService.IsInterstitialThrottled;
            model.IsMRECThrottled.Value = adsCheatService.IsMRECThrottled;
        }
    }

    public void Dispose()
    {
        playerProvider.OnSpawnPlayer -= Watch;
        _battle?.Dispose();
    }

    /// Subscribes to the hero in play only.
    private void Watch(IUnit player)
    {
        // The subscription to the previous hero has to end first, or two heroes would write to the
        // same light.
        _battle?.Dispose();
        _battle = player.State.InBattle.Subscribe(isInBattle => _viewModel!.InBattleStatus.Value = isInBattle);
    }
}
