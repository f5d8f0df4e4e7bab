namespace Korrin.UI.ViewMediators;

public sealed class DialoguePopupViewMediator(
    ISignalObservable signalObservable,
    IWindowProvider windowProvider,
    ISpeechService speech,
    IConversationInfoProvider people
) : IViewMediator, INeedInitialize, IDisposable
{
    private readonly CoroutineContainer _hangingUp = new();
    private DialoguePopupViewModel? _dialoguePopup;

    public void Initialize()
    {
        _dialoguePopup = windowProvider.GetPopup<DialoguePopupViewModel>(asSingle: true);
        _dialoguePopup.TryShow.AddListener(_ => Enable());
        _dialoguePopup.HangUp.AddListener(_hangingUp.Stop);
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

    public void Enable() => _dialoguePopup!.Show.Execute(null);

    public void Disable() { }

    private void HandleMessage(WalkieTalkieMessageSignal signal)
    {
        var author = signal.Author.ToString() ?? "";
        var speaker = author.Split('/')[^1];
        var icon = people.GetUnitIcon(UnitTeam.Neutral, new(speaker), new("Default"));
        _dialoguePopup!.ShowMessage.Execute(new(author, signal.Message.ToString() ?? "", signal.Duration, icon));
        GlobalAudioPlayer.PlaySFX("RadioOn");
        _hangingUp.Start(CoroutineExtention.WaitAndStart(signal.Duration, () => GlobalAudioPlayer.PlaySFX("RadioOff")));
        speech.Say(speaker, signal.Message, null);
    }
}
