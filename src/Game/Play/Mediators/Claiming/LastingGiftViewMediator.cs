namespace Korrin.UI.ViewMediators;

/// Controls a gift's window that closes by itself. It cannot be closed at first, so that the player does not miss the gift by a hasty
/// press.
public abstract class LastingGiftViewMediator<T>(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : GiftViewMediator<T>(windowModelsFactory, viewNavigationTrackingService, pauseService)
    where T : LastingGiftViewModel
{
    private const string NewSpellUnlockedSoundKey = "New Spell Unlocked";

    /// Real seconds.
    private const float BlockCloseDelay = 2;
    private const float AutoCloseDelay = 5;

    private readonly CoroutineContainer _autoClose = new();

    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _autoClose.Start(CloseByItself());
        GlobalAudioPlayer.PlaySFX(NewSpellUnlockedSoundKey);
    }

    protected override void OnDisable() => _autoClose.Stop();

    protected virtual void Leave() => ViewModel.Hide.Execute(null);

    private Routine CloseByItself()
    {
        ViewModel.CanClose.Value = false;
        yield return Wait.RealSeconds(BlockCloseDelay);
        ViewModel.CanClose.Value = true;
        yield return Wait.RealSeconds(AutoCloseDelay - BlockCloseDelay);
        Close();
    }

    private void Close()
    {
        if (ViewModel.CanClose.Value)
            Leave();
    }
}
