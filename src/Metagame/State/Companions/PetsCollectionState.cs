namespace Korrin.Common.Metagame.State.Pets;

public sealed class PetsCollectionState
{
    /// The animals in the order in which they were tamed.
    public List<PetInstanceData> Creatures = [];

    /// The animal that follows the player, if any does.
    public string? ActiveCompanionInstanceId;
}
