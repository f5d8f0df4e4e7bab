namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class RateUsConfig
{
    public bool ShowOncePerSession { get; set; }
    public bool DoNotBlockAds { get; set; }

    /// The lowest of them is where asking begins.
    public List<int> Levels { get; set; } = [];
}
