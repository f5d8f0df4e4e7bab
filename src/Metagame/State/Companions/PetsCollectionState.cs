namespace Korrin.Common.Metagame.State.Pets;

public sealed class PetsCollectionState
{
    /// In the order in which they were tamed.
    public List<PetInstanceData> Creatures = [];

    /// None when nobody follows the player.
    public string? ActiveCompanionInstanceId;
}
