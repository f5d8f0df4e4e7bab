namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class RateUsConfig
{
    public bool ShowOncePerSession { get; set; }
    public bool DoNotBlockAds { get; set; }

    /// The player is asked from the lowest of these campaign levels on. The others have no effect.
    public List<int> Levels { get; set; } = [];
}
