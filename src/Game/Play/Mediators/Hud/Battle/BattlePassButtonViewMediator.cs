/*
 * Opens the logbook from the roaming screen and decides whether its button is shown and
 * highlighted. The state is computed in Refresh, which BattleScreenViewMediator calls on opening
 * and after its signals.
 */
namespace Korrin.UI.ViewMediators;

/// The button for the logbook, which is hidden until its first page is full.
public sealed class BattlePassButtonViewMediator(
    IBattlePassProvider battlePassProvider,
    IWindowProvider windowProvider,
    IUINavigator navigator
) : IBattleScreenPart
{
    private const string Placement = "BattleScreen";

    private BattlePassButtonViewModel _button = null!;

    public void Begin(BattleScreenViewModel screen)
    {
        _button = screen.BattlePassButtonViewModel;
        screen.OpenBattlePass.AddListener(Open);
    }

    public void Refresh()
    {
        var battlePass = battlePassProvider.Get();
        // At level 0 the button is off, and from level 1 on it is enabled. The same flag decides
        // whether the logbook key works.
        _button.IsEnabled.Value = battlePass.LevelInfo.Level > 0;
        _button.IsHighlighted.Value =
            battlePass.GetSequence(BattlePassSequenceId.Free).CanCollectAnyRewards
            || battlePass.GetSequence(BattlePassSequenceId.Premium).CanCollectAnyRewards;
    }

    private void Open()
    {
        // The origin is passed on before the screen is shown, so it is already known when the
        // logbook opens.
        windowProvider.GetScreen<BattlePassScreenModel>().OpenedFrom.OnNext(Placement);
        navigator.Show<BattlePassScreenModel>();
    }
}
