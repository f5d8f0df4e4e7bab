namespace Korrin.World;

public sealed record UnitLeaveInteractionZoneSignal(IUnit Unit, IInteractableObject InteractableObject);
