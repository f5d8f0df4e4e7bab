/*
 * Forwards one command, emptying the pet collection, to its service.
 */
namespace Korrin.Cheats;

public sealed class PetCheatOptions(IPetCollectionService pets) : ICheatOptions
{
    [CheatOption(CheatCategory.Pets, "Clear All Pets")]
    public void ClearAllPets() => pets.ClearAll();
}
