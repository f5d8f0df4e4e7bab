namespace Korrin.Missions;

/// A screen with one button that continues the mission.
public sealed record MissionSingleButtonScreenStageConfig : AbstractMissionStageConfig
{
    public override string StageName => "Wait for mission button";

    /// The question stands in the scene before the button: a player who returns to the game has to see that scene again.
    public override bool IsContinuation => true;
}

public sealed class MissionSingleButtonScreenStage(
    MissionSingleButtonScreenStageConfig config,
    BaseMissionStageServicesContainer services,
    IViewNavigationTrackingService navigation
) : AbstractMissionStage<MissionSingleButtonScreenStageConfig>(config, services)
{
    public const string ViewName = "MissionButton";

    private MissionSingleButtonScreenViewModel? _screen;
    private ViewOverStreet? _view;

    protected override void OnEnter()
    {
        HoldPlayer();
        _view = new(navigation, ViewName);
        _screen = Services.WindowProvider.GetPopup<MissionSingleButtonScreenViewModel>(asSingle: true);
        _screen.ButtonClicked.AddListener(Complete);
        _screen.TryShow.Execute(null);
        navigation.CurrentViewChanged += ShowInFront;
    }

    protected override void OnExit(MissionStageProgressResponse response) => Hide();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Hide();
        return Task.CompletedTask;
    }

    /// The button must not lie over the settings. This method checks the present view and not its argument, because the view may be in
    /// front again by the time the street below it is reported.
    private void ShowInFront(string current, string previous) =>
        (navigation.CurrentViewName == ViewName ? _screen?.TryShow : _screen?.Hide)?.Execute(null);

    private void Complete() => IsStageComplete = true;

    private void Hide()
    {
        if (_screen is not { } screen)
            return;
        _screen = null;
        navigation.CurrentViewChanged -= ShowInFront;
        screen.ButtonClicked.RemoveListener(Complete);
        screen.Hide.Execute(null);
        _view?.Dispose();
    }
}
