/*
 * Tells listeners the state that SetInteractionState has just stored.
 */
namespace Korrin.World;

public sealed record InteractableObjectStateChangedSignal(IInteractableObject InteractableObject, bool IsInteractable);
