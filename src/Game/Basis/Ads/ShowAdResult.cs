namespace Korrin.Ads;

/// How a request for an ad was answered.
public enum ShowAdResult
{
    Success = 0,
    NotInitialized = 1,
    NotReady = 2,
    Throttled = 3,
    Disabled = 4,
    NoInternet = 5,
    AdLoadingInterrupted = 6,
    LowFreeRAM = 7,
    ThrottledByRewardedScreen = 8,
    NotDisplayed = 9,
    ShowingAnotherAd = 10,
}
