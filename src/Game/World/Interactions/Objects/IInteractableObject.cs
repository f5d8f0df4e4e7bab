namespace Korrin.World;

/// An object or character in the world that the player can use or talk to.
public interface IInteractableObject : IIndicated
{
    string Name { get; set; }
    LocalizationId InteractionLabel { get; }
    bool IsInteractable { get; }
    Vector3 Position { get; }
    bool CanAutoStart { get; }
    bool CanInteract { get; }
    void SetInteractionState(bool isInteractable);

    /// The result is false if the interaction was broken off, for example by a restart.
    Task<bool> StartInteraction();
    void StopInteraction();
    Task StartIdle();
    void SetPositionAndRotation(Vector3 position, Quaternion rotation);
}
