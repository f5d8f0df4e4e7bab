namespace Korrin.Session;

/// A clock on the screen; `ShowFrom` says how many seconds before its end it appears.
public readonly record struct SetActiveChallengeTimerPopupSignal(bool State, float Duration, float ShowFrom, LocalizationId ChallengeTimerDescription);

public readonly record struct SetActiveTimerPopupSignal(bool State, float Duration);

public readonly record struct SetLeaveButtonActiveSignal(bool Value);

public readonly record struct ShowVignetteSignal(VignetteBlinkConfig Config);

public readonly record struct UpdateDeliveryProgressSignal(int CurrentItemIndex, int MaxItemsCount);

public readonly record struct ClearDeliveryProgressSignal;

public readonly record struct WalkieTalkieMessageSignal(LocalizationId Author, LocalizationId Message, float Duration);
