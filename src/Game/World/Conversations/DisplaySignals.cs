namespace Korrin.Session;

/// A clock on the screen; `ShowFrom` says how many seconds before its end it appears.
public sealed record SetActiveChallengeTimerPopupSignal(
    bool State,
    float Duration,
    float ShowFrom,
    LocalizationId ChallengeTimerDescription
);

public sealed record SetActiveTimerPopupSignal(bool State, float Duration);

public sealed record SetLeaveButtonActiveSignal(bool Value);

public sealed record ShowVignetteSignal(VignetteBlinkConfig Config);

public sealed record UpdateDeliveryProgressSignal(int CurrentItemIndex, int MaxItemsCount);

public sealed record ClearDeliveryProgressSignal;

/// A call asks the hero to come somewhere, or tells everybody the news: it is never part of the scene that begins then.
public sealed record WalkieTalkieMessageSignal(LocalizationId Author, LocalizationId Message, float Duration, bool IsCall = false);
