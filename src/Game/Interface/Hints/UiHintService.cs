namespace Korrin.UI;

public sealed class UiHintService(IWindowProvider windowProvider, ISpeechService speech, ISignalObservable signals)
    : IUiHintService,
        IUiNotificationService,
        INeedInitialize,
        IDisposable
{
    private const float ShowDuration = 0.6f;
    private const float HideDuration = 0.3f;

    /// The one who is inside has the screen; others wait.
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

    /// What was being said belongs to a moment that begins anew.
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

    /// Nobody makes a remark by the way while somebody is listened to, nor says what another is just saying.
    private bool MayRemark(LocalizationId messageId) =>
        !_hints.Bubbles.Any(bubble => bubble.IsTold || bubble.MessageId.Value == messageId.ToString());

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
        // Nobody says two things at once, and remarks end where somebody is to be listened to.
        Hush(other => other.TargetTransform.Value == transform || isTold && !other.IsTold);
        _hints.Bubbles.Add(bubble);
        speech.Say(transform.Find<ISpeaker>(In.Parents)?.SpeakerId ?? transform.SceneObject.Name, messageId, transform);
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
            await hint.OnShowed.WaitEventAsync();
            await StayInSight(visibilityDuration, cancellationToken);
            hint.Hide.Execute();
            await hint.OnHidden.WaitEventAsync();
        }
        finally
        {
            _hints.GlobalHints.Remove(hint);
        }
    }

    /// A talk hides news, and what nobody could read stays until it is over.
    private async Task StayInSight(float seconds, CancellationToken cancellationToken)
    {
        for (var seen = 0f; seen < seconds && await Wait.Frame.Unless(cancellationToken); )
            if (!_hints.IsTalkWatched)
                seen += Clock.Delta;
    }
}
