namespace Korrin.Session;

/// Fired only by interactions that contain a SendInteractionWithObjectSignalAction.
public sealed record InteractionWithObjectSignal(IInteractableObject InteractableObject);

/// The player has pressed the button of a thing that starts only by itself.
public sealed record InteractionWithObjectFailedSignal(IInteractableObject InteractableObject);

/// Raised to open a district.
public sealed record DisableDistrictLockerSignal(DistrictId DistrictId) : IDesignedSignal;

public sealed record SetBadWeatherSignal(bool IsEnable);
