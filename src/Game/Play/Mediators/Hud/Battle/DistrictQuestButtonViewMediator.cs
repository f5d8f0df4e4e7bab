/*
 * Shows, highlights and opens the wish list of the player's current district. The state is
 * recomputed when the screen opens and whenever the player enters another district; between
 * Disable and the next Enable no changes are followed.
 */
namespace Korrin.UI.ViewMediators;

/// The button for the wish list of the district in which the player is.
public sealed class DistrictQuestButtonViewMediator(
    IDistrictQuestService districtQuestService,
    IDistrictIdProvider districtIdProvider,
    IGameFeaturesConfiguration gameFeaturesConfiguration,
    IWindowProvider windowProvider,
    ISignalObservable signals
) : IBattleScreenPart
{
    private DistrictQuestButtonViewModel _button = null!;

    public void Begin(BattleScreenViewModel screen)
    {
        _button = screen.DistrictQuestButtonViewModel;
        screen.OpenDistrictQuest.AddListener(Open);
    }

    public void Enable()
    {
        signals.Subscribe<PlayerDistrictChangedSignal>(Show);
        // The signal tells of changes only, so the district in which the player already stands is
        // shown by hand.
        Show();
    }

    public void Disable() => signals.Unsubscribe<PlayerDistrictChangedSignal>(Show);

    private void Show()
    {
        var district = districtIdProvider.PlayerCurrentDistrictId;
        _button.IsHighlighted.Value = districtQuestService.HasReward(district);
        // While interstitials by time are enabled, the button is off in every district.
        // BattleScreenViewMediator reads this flag too, so the key for the wishes stops working
        // with it.
        _button.IsEnabled.Value =
            !gameFeaturesConfiguration.IsByTimeInterstitialEnabled && districtQuestService.IsButtonAvailable(district);
    }

    private void Open() => windowProvider.GetPopup<DistrictQuestViewModel>(asSingle: true).TryShow.Execute(null);
}
