namespace Korrin.UI.ViewMediators;

/// Shows the reward of an act. The arena waits until the player closes the window.
public sealed class ArenaMissionCompleteViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IWindowProvider windowProvider,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private const string CashSoundKey = "CashPile";

    private ArenaMissionCompleteViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<ArenaMissionCompleteViewModel>(this);
        windowProvider.GetPopup<ArenaMissionCompleteViewModel>(asSingle: true);
    }

    protected override void OnEnable()
    {
        _viewModel.Show.Execute(null);
        GlobalAudioPlayer.PlaySFX(CashSoundKey);
    }
}

public sealed class ArenaMissionCompleteProgressViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<ArenaMissionCompleteProgressPopupViewModel>(windowProvider);

public sealed class ChallengeViewMediator(IWindowProvider windowProvider)
    : AbstractPopupViewMediator<ChallengePopupViewModel>(windowProvider);

/// Shows the countdown to the next act. It is hidden while another window is open, because the game and the countdown are paused then.
public sealed class NextArenaLevelViewMediator(IWindowProvider windowProvider, IViewNavigationTrackingService views)
    : AbstractPopupViewMediator<NextArenaLevelPopupViewModel>(windowProvider)
{
    protected override void OnInitialize(NextArenaLevelPopupViewModel viewModel) => views.CurrentViewChanged += MakeRoom;

    protected override void OnDispose() => views.CurrentViewChanged -= MakeRoom;

    protected override void OnEnable() => MakeRoom("", "");

    private void MakeRoom(string current, string before) =>
        (views.IsCurrentViewBattleScreen ? ViewModel.MakeVisible : ViewModel.MakeInvisible).Execute();
}

/// Announces the next wave and closes by itself.
public sealed class NextWaveViewMediator(IWindowProvider windowProvider) : AbstractPopupViewMediator<NextWavePopupViewModel>(windowProvider)
{
    private const float Seconds = 2;

    private readonly CoroutineContainer _hide = new();

    protected override void OnEnable() => _hide.Start(CoroutineExtention.WaitAndStart(Seconds, () => ViewModel.Hide.Execute(null)));

    protected override void OnDispose() => _hide.Stop();
}
