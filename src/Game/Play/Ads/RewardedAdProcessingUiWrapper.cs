namespace Korrin.Ads;

/// Puts a rewarded ad behind a button that can be busy. It serves one button at a time.
public sealed class RewardedAdProcessingUiWrapper(IAdsService adsService, UIHintService hintService)
{
    private ProcessingButtonViewModel? _button;
    private RewardedAdRequest _request = new();

    public void Initialize(ProcessingButtonViewModel button, RewardedAdRequest request)
    {
        _button = button;
        _request = request;
        button.IsProcessing.Value = false;
        button.Click.AddListener(OnClick);
    }

    /// Gives the button free. An ad that was still awaited is told as a failure, if somebody wants to know.
    public void Dispose(bool invokeFailAction)
    {
        if (_button is not { } button)
            return;
        if (invokeFailAction && button.IsProcessing.Value)
        {
            const string reason = nameof(ShowAdResult.AdLoadingInterrupted);
            Analytics.AdWatchFailed("", _request.Placement.ToString()!, AdType.Rewarded, reason);
            _request.OnFail?.Invoke("", reason);
        }
        button.Click.RemoveListener(OnClick);
        button.IsProcessing.Value = false;
        _button = null;
        _request = new();
    }

    private void OnClick()
    {
        var button = _button!;
        var request = _request;
        if (button.IsProcessing.Value)
        {
            Hint("ADIsLoading");
            return;
        }
        var placement = request.Placement.ToString()!;
        Analytics.AdWatchTriggered(placement, AdType.Rewarded, adsService.IsRewardedReady);
        if (!App.IsOnline)
        {
            const string reason = nameof(ShowAdResult.NoInternet);
            Analytics.AdWatchFailed("", placement, AdType.Rewarded, reason);
            request.OnFail?.Invoke("", reason);
            Hint("NetworkError");
            return;
        }
        button.IsProcessing.Value = true;
        var result = adsService.TryShowRewarded(
            unit =>
                End(() =>
                {
                    Analytics.AdWatched(unit, placement, AdType.Rewarded);
                    request.OnSuccess?.Invoke(unit);
                }),
            () => End(request.OnClose),
            (unit, reason) =>
                End(() =>
                {
                    Analytics.AdWatchFailed(unit, placement, AdType.Rewarded, reason);
                    request.OnFail?.Invoke(unit, reason);
                }),
            request.Placement
        );
        if (result != ShowAdResult.NotReady)
            return;
        adsService.LoadRewarded();
        Hint("NoAds");

        // The button is free before the answer is called: whoever answers may put another button here.
        void End(Action? answer)
        {
            button.IsProcessing.Value = false;
            answer?.Invoke();
        }
    }

    private void Hint(string message)
    {
        if (_button?.ViewTransform.Value is { IsAlive: true } place)
            hintService.ShowDefault(place.Position, $"ui_hint_message/{message}");
    }
}

/// What the ad is for, and whom to tell. Success gets the ad's unit, failure its unit and the reason.
public sealed record RewardedAdRequest
{
    public RewardedPlacementName Placement { get; init; } = new("");
    public Action<string>? OnSuccess { get; init; }
    public Action<string, string>? OnFail { get; init; }
    public Action? OnClose { get; init; }
}
