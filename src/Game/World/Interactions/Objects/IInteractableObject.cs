namespace Korrin.World;

/// Something that the player can talk to or use.
public interface IInteractableObject : IIndicated
{
    string Name { get; set; }
    LocalizationId InteractionLabel { get; }
    bool IsInteractable { get; }
    Vector3 Position { get; }
    bool CanAutoStart { get; }
    bool CanInteract { get; }
    void SetInteractionState(bool isInteractable);
    Task StartInteraction();
    Task StartIdle();
    void SetPositionAndRotation(Vector3 position, Quaternion rotation);
}
