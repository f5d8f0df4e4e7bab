/*
 * Gathers frame rates in four running counts, one for all frames and one for each kind of play,
 * and works out averages and shares when asked. Start clears the counts and sets both thresholds;
 * frames reported before Start or after Stop are ignored. A frame of a certain kind must be
 * reported twice, to TrackFrameFPS and to the method for its kind, because the percentages divide
 * by the count of all frames. Stop keeps the counts, so the results can be read until the next
 * Start.
 */
namespace Korrin.Session;

public interface IPerformanceTracker
{
    void TrackFrameFPS(int currentFPS);
    void TrackFrameFreePlayFPS(int currentFPS);
    void TrackFrameCinematicFPS(int currentFPS);
    void TrackFrameInBattleFPS(int currentFPS);
    void Start(int targetFPSUpperThreshold, int targetFPSLowerThreshold);
    PerformanceTrackingData GetPerformanceTrackingData();
    PerformanceTrackingData Stop();
}

/// Counts frames over a stretch of play, and the slow ones among them.
public sealed class PerformanceTracker : IPerformanceTracker
{
    private FrameCount _all;
    private FrameCount _inBattle;
    private FrameCount _freePlay;
    private FrameCount _cinematic;
    private int _upper;
    private int _lower;
    private int _belowLower;
    private bool _isTrackingStarted;

    public void Start(int targetFPSUpperThreshold, int targetFPSLowerThreshold)
    {
        _all = default;
        _inBattle = default;
        _freePlay = default;
        _cinematic = default;
        _belowLower = 0;
        _upper = targetFPSUpperThreshold;
        _lower = targetFPSLowerThreshold;
        _isTrackingStarted = true;
    }

    public PerformanceTrackingData Stop()
    {
        _isTrackingStarted = false;
        return GetPerformanceTrackingData();
    }

    public void TrackFrameFPS(int currentFPS)
    {
        Track(ref _all, currentFPS);
        // Both thresholds are exclusive. With 50 and 25, a frame at 50 is not slow, one at 40 is
        // slow, and one at 20 is slow and also counted here.
        if (_isTrackingStarted && currentFPS < _lower)
            _belowLower++;
    }

    public void TrackFrameFreePlayFPS(int currentFPS) => Track(ref _freePlay, currentFPS);

    public void TrackFrameCinematicFPS(int currentFPS) => Track(ref _cinematic, currentFPS);

    public void TrackFrameInBattleFPS(int currentFPS) => Track(ref _inBattle, currentFPS);

    public PerformanceTrackingData GetPerformanceTrackingData() =>
        new()
        {
            AverageFps = _all.Average,
            SlowFrameRatio = _all.SlowShare,
            SlowFrameRatio2 = _all.Frames == 0 ? 0 : (float)_belowLower / _all.Frames,
            InBattleFps = _inBattle.Average,
            InBattleSfr = _inBattle.SlowShare,
            InBattlePercent = PercentOf(_inBattle),
            FreePlayFps = _freePlay.Average,
            FreePlaySfr = _freePlay.SlowShare,
            FreePlayPercent = PercentOf(_freePlay),
            CinematicFps = _cinematic.Average,
            CinematicSfr = _cinematic.SlowShare,
            CinematicPercent = PercentOf(_cinematic),
        };

    /// <summary>
    /// Runs to 100, not to 1 as the slow shares do: 30 battle frames out of 120 give 25.
    /// </summary>
    private float PercentOf(FrameCount part) => _all.Frames == 0 ? 0 : (float)part.Frames / _all.Frames * 100;

    /// <summary>
    /// Taken by ref, because the count is an immutable struct and the caller's field has to be
    /// replaced as a whole.
    /// </summary>
    private void Track(ref FrameCount count, int fps)
    {
        if (_isTrackingStarted)
            count = new(count.Frames + 1, count.Sum + fps, count.Slow + (fps < _upper ? 1 : 0));
    }

    private readonly record struct FrameCount(int Frames, long Sum, int Slow)
    {
        /// <summary>
        /// Whole-number division drops the fraction: a sum of 119 over 2 frames gives 59.
        /// </summary>
        public int Average => Frames == 0 ? 0 : (int)(Sum / Frames);
        public float SlowShare => Frames == 0 ? 0 : (float)Slow / Frames;
    }
}
