namespace Korrin.Ads;

/// Connects a rewarded ad with a button that can show that it is busy. It serves one button at a time.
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

    /// Releases the button. If an ad is still loading, it counts as failed, and OnFail is called if the argument is true.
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

        // The button is released before the callback is called, because the callback may connect another button.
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

/// The purpose of the ad, and its callbacks. The success callback gets the ad unit's id, the failure callback also the reason.
public sealed record RewardedAdRequest
{
    public RewardedPlacementName Placement { get; init; } = new("");
    public Action<string>? OnSuccess { get; init; }
    public Action<string, string>? OnFail { get; init; }
    public Action? OnClose { get; init; }
}
