namespace Korrin.Session;

public sealed record InteractionWithObjectSignal(IInteractableObject InteractableObject);

public sealed record InteractionWithObjectFailedSignal(IInteractableObject InteractableObject);

/// Opens a district.
public sealed record DisableDistrictLockerSignal(DistrictId DistrictId) : IDesignedSignal;

public sealed record SetBadWeatherSignal(bool IsEnable);
