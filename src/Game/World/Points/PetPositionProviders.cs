namespace Korrin.World;

/// Something that walks about and may be marked.
public interface IPositionProviderConfig
{
    IPointOfInterestPositionProvider Create(IPetPositionProviderStorage pets, IPlayerProvider playerProvider);
}

/// The player's own pet: at their side or at home.
public sealed record PetPositionProviderConfig(PetId PetId) : IPositionProviderConfig
{
    public IPointOfInterestPositionProvider Create(IPetPositionProviderStorage pets, IPlayerProvider playerProvider) =>
        new PetPointOfInterestPositionProvider(PetId, pets);
}

/// The nearest pet of the species that nobody has tamed.
public sealed record WildPetPositionProviderConfig(PetId PetId) : IPositionProviderConfig
{
    public IPointOfInterestPositionProvider Create(IPetPositionProviderStorage pets, IPlayerProvider playerProvider) =>
        new WildPetPointOfInterestPositionProvider(PetId, pets, playerProvider);
}

/// The place of a pet; where it was last when it is nowhere to be seen.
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

/// A place beside or above something else.
public sealed class OffsetPointOfInterestPositionProvider(IPointOfInterestPositionProvider source, Vector3 offset)
    : IPointOfInterestPositionProvider
{
    public Vector3 Position => source.Position + offset;
    public Vector3 PurePosition => source.PurePosition + offset;
    public bool IsDynamic => source.IsDynamic;
}
