namespace Korrin.World;

public readonly record struct InteractableObjectStateChangedSignal(IInteractableObject InteractableObject, bool IsInteractable);
