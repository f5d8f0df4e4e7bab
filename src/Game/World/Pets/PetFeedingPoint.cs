namespace Korrin.World;

/// A trough that feeds all pets at home and the one beside the player.
public sealed class PetFeedingPoint : SceneComponent
{
    /// Metres above the ground from which the food flies.
    private const float Rim = 0.8f;

    private IPetCollectionService _collection = null!;

    public required SceneObject Bite { get; init; }

    public void Construct(IPetCollectionService collection) => _collection = collection;

    public void Feed()
    {
        foreach (var pet in _collection.Pets)
            if (!pet.IsUpgrading)
                Feed(pet.InstanceId).Forget();
    }

    private async Task Feed(string pet)
    {
        if (Scenes.FindAll<PetCareTarget>().Find(care => care.InstanceId == pet) is { } eater)
            await PetMeal.Throw(Bite.Copy(), Transform.Position + Vector3.Up * Rim, eater.Transform);
        if (_collection.TryCare(pet))
            GlobalAudioPlayer.PlaySFXAtPosition("PetHappy", Transform.Position);
    }
}
