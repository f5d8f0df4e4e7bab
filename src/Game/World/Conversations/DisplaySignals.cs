namespace Korrin.Session;

/// Shows or hides a clock; `ShowFrom` gives the seconds before its end at which it appears.
public sealed record SetActiveChallengeTimerPopupSignal(
    bool State,
    float Duration,
    float ShowFrom,
    LocalizationId ChallengeTimerDescription
);

public sealed record SetActiveTimerPopupSignal(bool State, float Duration);

/// Shows the button for leaving an arena in the place of the settings button, or the settings button again.
public sealed record SetLeaveButtonActiveSignal(bool Value);

public sealed record ShowVignetteSignal(VignetteBlinkConfig Config);

public sealed record UpdateDeliveryProgressSignal(int CurrentItemIndex, int MaxItemsCount);

public sealed record ClearDeliveryProgressSignal;

/// A radio message, which stays for its time or until the next one.
public sealed record WalkieTalkieMessageSignal(LocalizationId Author, LocalizationId Message, float Duration);
