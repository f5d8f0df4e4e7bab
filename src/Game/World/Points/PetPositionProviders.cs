namespace Korrin.World;

/// Something that moves and can be marked.
public interface IPositionProviderConfig
{
    IPointOfInterestPositionProvider Create(IPetPositionProviderStorage pets, IPlayerProvider playerProvider);
}

/// The player's own pet, beside the player or at home.
public sealed record PetPositionProviderConfig(PetId PetId) : IPositionProviderConfig
{
    public IPointOfInterestPositionProvider Create(IPetPositionProviderStorage pets, IPlayerProvider playerProvider) =>
        new PetPointOfInterestPositionProvider(PetId, pets);
}

/// The nearest wild pet of the species.
public sealed record WildPetPositionProviderConfig(PetId PetId) : IPositionProviderConfig
{
    public IPointOfInterestPositionProvider Create(IPetPositionProviderStorage pets, IPlayerProvider playerProvider) =>
        new WildPetPointOfInterestPositionProvider(PetId, pets, playerProvider);
}

/// The position of a pet; its last one while the pet is not in the scene.
public sealed class PetPointOfInterestPositionProvider(PetId petId, IPetPositionProviderStorage storage) : IPointOfInterestPositionProvider
{
    private Vector3 _last;

    public Vector3 Position =>
        storage.TryGetCompanionPet(petId, out var pet) || storage.TryGetPenPet(petId, out pet) ? _last = pet.Position : _last;
    public bool IsDynamic => true;
}

public sealed class WildPetPointOfInterestPositionProvider(PetId petId, IPetPositionProviderStorage storage, IPlayerProvider playerProvider)
    : IPointOfInterestPositionProvider
{
    private Vector3 _last;

    public Vector3 Position =>
        storage.TryGetClosestWildPet(petId, playerProvider.Unit?.Body.Position ?? Vector3.Zero, out var pet)
            ? _last = pet.PullTarget.Position
            : _last;
    public bool IsDynamic => true;
}

/// A position with an offset from another one.
public sealed class OffsetPointOfInterestPositionProvider(IPointOfInterestPositionProvider source, Vector3 offset)
    : IPointOfInterestPositionProvider
{
    public Vector3 Position => source.Position + offset;
    public Vector3 PurePosition => source.PurePosition + offset;
    public bool IsDynamic => source.IsDynamic;
}
