namespace Korrin.UI.ViewMediators;

/// Owns a gift's window that goes by itself, and not before it was seen: nobody misses something new by a hasty press.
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
        Begin();
    }

    protected override void OnDisable() => _autoClose.Stop();

    /// Begins the gift's time, also when something else takes the place of what is shown.
    protected void Begin()
    {
        _autoClose.Start(CloseByItself());
        GlobalAudioPlayer.PlaySFX(NewSpellUnlockedSoundKey);
    }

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
