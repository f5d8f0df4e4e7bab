namespace Korrin.Common.Metagame.Entities;

/// Adds, takes and counts resources of any kind.
public interface IResourceModel
{
    void AddResource(Inventory inventory, IResource resource);
    void TakeResource(Inventory inventory, IResource resource);
    bool CanTakeResource(Inventory inventory, IResource resource);
    int GetResourceAmount(Inventory inventory, IMatchable<IResource> resourceIdentity);
}
