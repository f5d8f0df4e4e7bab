namespace Korrin.Common.Metagame.Utils;

/// The seed of this run. It comes from the engine's dice, so that a run can be repeated.
public static class RandomSeedProvider
{
    private static Guid _guidForSession;
    private static Random? _source;

    /// The seed of the default dice. Setting it gives the default service new ones.
    public static Guid GuidSeed
    {
        get
        {
            if (!IsOfThisRun)
                SetGuid(DrawGuid());
            return _guidForSession;
        }
        set => SetGuid(value);
    }

    public static int Seed => GuidSeed.GetHashCode();

    /// Whether the seed belongs to this engine; another one may have started since it was made.
    internal static bool IsOfThisRun => ReferenceEquals(_source, Dice);

    public static void SetGuid(Guid guid)
    {
        _source = Dice;
        _guidForSession = guid;
        RandomServiceProvider.RegenerateDefault();
    }

    private static Guid DrawGuid()
    {
        Span<byte> bytes = stackalloc byte[16];
        Dice.NextBytes(bytes);
        return new(bytes);
    }
}
