namespace Korrin.Common.Metagame.Utils;

/// Hands out dice: the run's own, or new ones with a seed.
public static class RandomServiceProvider
{
    private static IRandomService? _defaultService;

    public static IRandomService GetDefault()
    {
        if (_defaultService is null || !RandomSeedProvider.IsOfThisRun)
            RegenerateDefault();
        return _defaultService!;
    }

    public static void RegenerateDefault() => _defaultService = new DefaultRandomService(RandomSeedProvider.Seed);

    public static IRandomService Create(int seed) => new DefaultRandomService(seed);
}
