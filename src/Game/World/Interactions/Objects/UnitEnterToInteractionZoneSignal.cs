/*
 * Fired by InteractionZone when its player presence reports an entering unit.
 */
namespace Korrin.World;

public sealed record UnitEnterToInteractionZoneSignal(IUnit Unit, IInteractableObject InteractableObject);
