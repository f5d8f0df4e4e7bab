namespace Korrin.UI;

public sealed class UiHintService(IWindowProvider windowProvider, ISpeechService speech, ISignalObservable signals)
    : IUiHintService,
        IUiNotificationService,
        INeedInitialize,
        IDisposable
{
    private const float ShowDuration = 0.6f;
    private const float HideDuration = 0.3f;

    /// Lets one piece of news on the screen at a time; the others wait.
    private readonly TaskGate _gate = new();
    private HintsPopupViewModel _hints = null!;

    public void Initialize()
    {
        _hints = windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true);
        signals.Subscribe<MissionRestartSignal>(Hush);
        signals.Subscribe<RevivePlayerFailSignal>(Hush);
    }

    public void Dispose()
    {
        signals.Unsubscribe<MissionRestartSignal>(Hush);
        signals.Unsubscribe<RevivePlayerFailSignal>(Hush);
    }

    /// Removes all bubbles: they belong to a moment that is played again.
    private void Hush() => Hush(_ => true);

    private void Hush(Func<WorldSpeechBubbleViewModel, bool> isOver)
    {
        foreach (var bubble in _hints.Bubbles.Where(isOver).ToArray())
            _hints.Bubbles.Remove(bubble);
    }

    public void Show(Vector3 position, string text) => _hints.ShowHint.Execute(position, text);

    public void ShowBubbleMessage(Transform transform, LocalizationId messageId, float duration, Vector3 offset)
    {
        if (MayRemark(messageId))
            Say(transform, messageId, duration, offset, isByTheWay: true).Forget();
    }

    public void ShowSmallTalk(Transform transform, LocalizationId messageId, float duration, Vector3 offset)
    {
        if (!_hints.AreWindowsAway && MayRemark(messageId))
            Say(transform, messageId, duration, offset, isByTheWay: true, isSmallTalk: true).Forget();
    }

    public Task ShowBubbleMessageAsync(
        Transform transform,
        LocalizationId messageId,
        float duration,
        Vector3 offset,
        CancellationToken cancellationToken,
        bool isTold = false,
        bool isChat = false
    ) => Say(transform, messageId, duration, offset, isTold, isChat: isChat, cancellationToken: cancellationToken);

    /// No remark is shown while a character speaks to the player, or while the same remark is shown already.
    private bool MayRemark(LocalizationId messageId) =>
        !_hints.IsSomebodyTelling && !_hints.Bubbles.Any(bubble => bubble.MessageId.Value == messageId.ToString());

    private async Task Say(
        Transform transform,
        LocalizationId messageId,
        float duration,
        Vector3 offset,
        bool isTold = false,
        bool isByTheWay = false,
        bool isSmallTalk = false,
        bool isChat = false,
        CancellationToken cancellationToken = default
    )
    {
        var bubble = new WorldSpeechBubbleViewModel
        {
            TargetTransform = { Value = transform },
            MessageId = { Value = messageId.ToString()! },
            Offset = { Value = offset },
            IsTold = isTold,
            IsByTheWay = isByTheWay,
            IsSmallTalk = isSmallTalk,
            IsChat = isChat || isByTheWay,
        };
        // A speaker has only one bubble at a time, and a line for the player ends all remarks.
        Hush(other => other.TargetTransform.Value == transform || isTold && !other.IsTold);
        _hints.Bubbles.Add(bubble);
        speech.Say(
            transform.Find<ISpeaker>(In.Parents)?.SpeakerId ?? transform.SceneObject.Name,
            messageId,
            transform,
            isTold: !bubble.IsChat
        );
        await Wait.Seconds(duration).Unless(cancellationToken);
        _hints.Bubbles.Remove(bubble);
    }

    public async Task ShowNotificationAsync(string localizationId, CancellationToken cancellationToken, float visibilityDuration)
    {
        using var turn = await _gate.Enter(cancellationToken);
        if (cancellationToken.IsCancellationRequested)
            return;
        var hint = new GlobalHintViewModel
        {
            ShowDuration = ShowDuration,
            HideDuration = HideDuration,
            LabelLocalizationId = { Value = localizationId },
        };
        _hints.GlobalHints.Add(hint);
        try
        {
            hint.Show.Execute();
            await hint.OnShowed.WaitEventAsync(cancellationToken);
            await StayInSight(visibilityDuration, cancellationToken);
            hint.Hide.Execute();
            await hint.OnHidden.WaitEventAsync(cancellationToken);
        }
        finally
        {
            _hints.GlobalHints.Remove(hint);
        }
    }

    /// Counts only the time in which news is visible: a talk hides it, and unread news stays until the talk is over.
    private async Task StayInSight(float seconds, CancellationToken cancellationToken)
    {
        for (var seen = 0f; seen < seconds; seen += _hints.IsTalkWatched ? 0 : Clock.Delta)
            await Wait.Frame.With(cancellationToken);
    }
}
