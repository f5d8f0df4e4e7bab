namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class RateUsConfig
{
    public bool ShowOncePerSession { get; set; }
    public bool DoNotBlockAds { get; set; }

    /// How many activities, such as favours and puzzles, the player must have finished to be asked. The lowest number counts.
    public List<int> Levels { get; set; } = [];
}
