/*
 * Registers the services for collecting, placing and creating pets, and for their duels, after the
 * world's collectables are bound.
 */
namespace Korrin.World;

public static class PetsBindingUtility
{
    public static void BindPets(Container container)
    {
        container.Bind<PetCollectionService>();
        container.Bind<PetPositionProviderStorage>();
        container.Bind<PetUnitFactory>();
        container.Bind<PetWorldCompanionController>();
        container.Bind<PetDuelService>();
    }
}
