namespace Korrin.World;

/// Takes loot from the pools and throws it into the world.
public static class SpawnLootManager
{
    private static readonly PoolableElementId CollectableCash = new("CollectableCash");

    public static T? SpawnThrowable<T>(PoolableElementId throwableKeyId, Vector3 targetPosition, Quaternion? lookRotation = null)
        where T : Throwable
    {
        if (PoolsManager.Instance?.RetrieveElement<T>(throwableKeyId) is not { } thing)
            return null;
        if (lookRotation is { } rotation)
            thing.Transform.Forward = rotation * Vector3.Forward;
        thing.Throw(targetPosition);
        return thing;
    }

    /// Throws particles of a resource; does nothing for a resource without particles.
    public static void SpawnResource(WorldLootParticlesConfig config, IResource resource, int count, Vector3 targetPosition)
    {
        if (config.GetResourceParticleKey(resource) is not { } key)
            return;
        for (var i = 0; i < Math.Min(config.MaxSpawnCount, count); i++)
            SpawnThrowable<WorldLoot>(key, targetPosition);
    }

    /// Throws cash in equal parts. The first part also contains the remainder.
    public static void SpawnCollectableCash(Cash cash, Vector3 targetPosition, int splitOnParts)
    {
        for (var part = 0; part < splitOnParts; part++)
        {
            var amount = cash.Amount / splitOnParts + (part == 0 ? cash.Amount % splitOnParts : 0);
            SpawnThrowable<CollectableLoot>(CollectableCash, targetPosition + RandomOffset.InCircle())
                ?.Setup(new ResourceContent(new Cash(amount)));
        }
    }
}
