namespace Korrin.Session;

public sealed record InteractionWithObjectSignal(IInteractableObject InteractableObject);

public sealed record InteractionWithObjectFailedSignal(IInteractableObject InteractableObject);

/// Raised to open a district.
public sealed record DisableDistrictLockerSignal(DistrictId DistrictId) : IDesignedSignal;

public sealed record SetBadWeatherSignal(bool IsEnable);
