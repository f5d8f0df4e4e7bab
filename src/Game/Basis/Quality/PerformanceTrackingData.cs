/*
 * Holds the results that PerformanceTracker works out and prints them as one line for people to
 * read. The values are set at creation and stay fixed. The printed line leaves out SlowFrameRatio2
 * and the three percentages of play.
 */
using System.Globalization;

namespace Korrin.Session;

/// How fast a stretch of play was. Shares of slow frames run from 0 to 1.
public sealed record PerformanceTrackingData
{
    public int AverageFps { get; init; }
    public float SlowFrameRatio { get; init; }

    /// The share of frames below the lower threshold.
    public float SlowFrameRatio2 { get; init; }
    public int InBattleFps { get; init; }
    public float InBattleSfr { get; init; }
    /// <summary>
    /// Battle frames among all frames, already on a scale to 100, so it must not go through
    /// Percent.
    /// </summary>
    public float InBattlePercent { get; init; }
    public int FreePlayFps { get; init; }
    public float FreePlaySfr { get; init; }
    public float FreePlayPercent { get; init; }
    public int CinematicFps { get; init; }
    public float CinematicSfr { get; init; }
    public float CinematicPercent { get; init; }

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"AvgFPS = {AverageFps} SFR = {Percent(SlowFrameRatio)} "
                + $"InBattleFps = {InBattleFps} InBattleSfr = {Percent(InBattleSfr)} "
                + $"FreePlayFps = {FreePlayFps} FreePlaySfr = {Percent(FreePlaySfr)} "
                + $"CinematicFps = {CinematicFps} CinematicSfr = {Percent(CinematicSfr)}"
        );

    /// <summary>
    /// Halves go to the even neighbour: 0.125 becomes 12, and 0.126 becomes 13.
    /// </summary>
    private static int Percent(float share) => (int)MathF.Round(share * 100);
}
