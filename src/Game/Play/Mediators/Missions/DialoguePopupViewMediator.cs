namespace Korrin.UI.ViewMediators;

public sealed class DialoguePopupViewMediator(
    ISignalObservable signalObservable,
    IWindowProvider windowProvider,
    ISpeechService speech,
    IConversationInfoProvider people,
    WatchedScenes watched
) : IViewMediator, INeedInitialize, ITick, IDisposable
{
    /// Seconds before a scene in which a message already belongs to that scene.
    private const float Prelude = 3;

    private readonly CoroutineContainer _hangingUp = new();
    private double _leadsInUntil;
    private bool _isWatching;
    private bool _areWindowsAway;
    private DialoguePopupViewModel? _dialoguePopup;

    public void Initialize()
    {
        _dialoguePopup = windowProvider.GetPopup<DialoguePopupViewModel>(asSingle: true);
        _dialoguePopup.TryShow.AddListener(_ => Enable());
        signalObservable.Subscribe<WalkieTalkieMessageSignal>(HandleMessage);
        Texts.LanguageChanged += _dialoguePopup.ChangeLocalization.Execute;
    }

    public void Dispose()
    {
        _hangingUp.Stop();
        signalObservable.Unsubscribe<WalkieTalkieMessageSignal>(HandleMessage);
        if (_dialoguePopup is { } popup)
            Texts.LanguageChanged -= popup.ChangeLocalization.Execute;
    }

    /// Ends an older message when the player begins to watch a scene.
    public void Tick()
    {
        var (wasWatching, wereWindowsAway) = (_isWatching, _areWindowsAway);
        _isWatching = watched.IsWatching;
        _areWindowsAway = windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true).AreWindowsAway;
        var begins = _isWatching && !wasWatching || _areWindowsAway && !wereWindowsAway;
        if (!begins || !_hangingUp.IsPlaying || Clock.Now < _leadsInUntil)
            return;
        _dialoguePopup!.HangUp.Execute();
        _hangingUp.Stop();
        GlobalAudioPlayer.PlaySFX("RadioOff");
    }

    public void Enable() => _dialoguePopup!.Show.Execute(null);

    public void Disable() { }

    private void HandleMessage(WalkieTalkieMessageSignal signal)
    {
        var author = signal.Author.ToString() ?? "";
        var speaker = author.Split('/')[^1];
        var icon = people.GetUnitIcon(UnitTeam.Neutral, new(speaker), new("Default"));
        _dialoguePopup!.ShowMessage.Execute(new(author, signal.Message.ToString() ?? "", signal.Duration, icon));
        _leadsInUntil = Clock.Now + (signal.IsCall ? 0 : Prelude);
        GlobalAudioPlayer.PlaySFX("RadioOn");
        _hangingUp.Start(CoroutineExtention.WaitAndStart(signal.Duration, () => GlobalAudioPlayer.PlaySFX("RadioOff")));
        speech.Say(speaker, signal.Message, null);
    }
}
