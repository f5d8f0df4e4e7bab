namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class RateUsConfig
{
    public bool ShowOncePerSession { get; set; }
    public bool DoNotBlockAds { get; set; }

    /// The campaign levels at which the player is asked; the lowest is where asking begins.
    public List<int> Levels { get; set; } = [];
}
