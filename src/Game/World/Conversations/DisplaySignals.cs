namespace Korrin.Session;

/// Shows or hides a clock; `ShowFrom` gives the seconds before its end at which it appears.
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

/// A radio message. With IsCall it asks the hero to go somewhere, or is news for everybody: then it never belongs to a scene that begins
/// during it.
public sealed record WalkieTalkieMessageSignal(LocalizationId Author, LocalizationId Message, float Duration, bool IsCall = false);
