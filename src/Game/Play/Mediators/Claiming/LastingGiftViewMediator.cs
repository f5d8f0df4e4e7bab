namespace Korrin.UI.ViewMediators;

/// Owns a gift's window that goes by itself, and not before it was seen: nobody misses something new by a hasty press.
public abstract class LastingGiftViewMediator<T>(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : GiftViewMediator<T>(windowModelsFactory, viewNavigationTrackingService, pauseService)
    where T : class, IWindowViewModelBase
{
    private const string NewSpellUnlockedSoundKey = "New Spell Unlocked";

    /// Real seconds.
    private const float BlockCloseDelay = 2;
    private const float AutoCloseDelay = 5;

    private readonly CoroutineContainer _autoClose = new();
    private bool _isCloseBlocked;

    protected override void OnEnable()
    {
        base.OnEnable();
        Begin();
    }

    protected override void OnDisable()
    {
        _autoClose.Stop();
        _isCloseBlocked = false;
    }

    /// Begins the gift's time, also when something else takes the place of what is shown.
    protected void Begin()
    {
        _autoClose.Start(CloseByItself());
        GlobalAudioPlayer.PlaySFX(NewSpellUnlockedSoundKey);
    }

    protected void Close()
    {
        if (!_isCloseBlocked)
            Leave();
    }

    protected virtual void Leave() => ViewModel.Hide.Execute(null);

    private Routine CloseByItself()
    {
        _isCloseBlocked = true;
        yield return Wait.RealSeconds(BlockCloseDelay);
        _isCloseBlocked = false;
        yield return Wait.RealSeconds(AutoCloseDelay - BlockCloseDelay);
        Close();
    }
}
