namespace Korrin.Session;

public readonly record struct InteractionWithObjectSignal(IInteractableObject InteractableObject);

public readonly record struct InteractionWithObjectFailedSignal(IInteractableObject InteractableObject);

/// Opens a district.
public readonly record struct DisableDistrictLockerSignal(DistrictId DistrictId);

public readonly record struct SetBadWeatherSignal(bool IsEnable);
