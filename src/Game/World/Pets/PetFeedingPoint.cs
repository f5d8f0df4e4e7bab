namespace Korrin.World;

/// A trough: everybody who is at home eats.
public sealed class PetFeedingPoint : SceneComponent
{
    private IPetCollectionService _collection = null!;

    public void Construct(IPetCollectionService collection) => _collection = collection;

    public void Feed()
    {
        var isAnybodyHungry = false;
        foreach (var pet in _collection.Pets)
            isAnybodyHungry |= _collection.TryCare(pet.InstanceId);
        if (isAnybodyHungry)
            GlobalAudioPlayer.PlaySFXAtPosition("PetHappy", Transform.Position);
    }
}
