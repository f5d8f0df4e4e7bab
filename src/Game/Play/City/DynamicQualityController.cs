/*
 * Measures the share of slow frames over periods of equal purpose and moves the graphics settings
 * by one stage down or up. Initialize loads the presets, derives Stage from the current level and
 * starts Track, which runs until Dispose cancels the token. After a measurement Track may call
 * TryDowngrade or TryUpgrade; these change some settings or the whole level and end in Finish,
 * which reports the step, stores it in Stage and applies the settings. Stage decides what the next
 * step changes, so it has to agree with the current level.
 */
using static Korrin.Common.Metagame.Core.DynamicQualityStage;

namespace Korrin.Session;

/// Lowers the quality by a small step when too many frames are slow, and raises it when hardly any would be slow. A level that the player
/// has chosen stays.
public sealed class DynamicQualityController(
    IPerformanceService performanceService,
    IPerformanceTrackingMonitor performanceTrackingMonitor,
    IQualitySettingsConfiguration qualitySettingsConfiguration,
    IGameSettingsConfiguration gameSettingsConfiguration,
    IPlayerProvider playerProvider
) : INeedInitialize, IDisposable
{
    private readonly CancellationTokenSource _end = new();
    /// <summary>
    /// The presets are null until Initialize runs; the steps copy values from them into the current
    /// settings.
    /// </summary>
    private PerformanceSettingsData _extraLow = null!;
    private PerformanceSettingsData _low = null!;
    private PerformanceSettingsData _medium = null!;
    private PerformanceSettingsData _high = null!;

    /// <summary>
    /// The values of the enum must follow each other in the order of the steps, because a step
    /// moves by exactly one.
    /// </summary>
    public DynamicQualityStage Stage { get; private set; }

    private PerformanceSettingsData Settings => performanceService.CurrentPerformanceSettings;

    public void Initialize()
    {
        _extraLow = Of(QualityLevel.ExtraLow);
        _low = Of(QualityLevel.Low);
        _medium = Of(QualityLevel.Medium);
        _high = Of(QualityLevel.High);
        // The stage and the presets must be ready before Track starts, since its steps read both.
        UpdateDynamicQualityStage();
        // The loop is not awaited, so Initialize returns while it goes on.
        Track().Forget();

        PerformanceSettingsData Of(QualityLevel level) => qualitySettingsConfiguration.GetPerformanceSettings(level);
    }

    public void Dispose() => _end.Cancel();

    /// Starts the measurement from the present level, after other code has changed it.
    public void UpdateDynamicQualityStage() =>
        Stage = performanceService.CurrentQualityLevel switch
        {
            QualityLevel.Low => InitializeLow,
            QualityLevel.Medium => InitializeMedium,
            QualityLevel.High => InitializeHigh,
            _ => Stage,
        };

    /// Lowers the quality by one step; false at the lowest step and when the player has chosen the level.
    public bool TryDowngrade(PerformanceTrackingData data, int target)
    {
        // The player's choice is checked at each call, so a choice made while the loop runs stops
        // further steps.
        if (Stage == InitializeExtraLow || performanceService.IsQualityChosen)
            return false;
        // A level is left in parts: some values first, then SetQualityLevel completes the change.
        // The Initialize stages have no case, so from there only the stage moves and the settings
        // are applied again.
        switch (Stage)
        {
            case NextLevelMedium:
                TakeLook(_medium);
                break;
            case DynamicObjectMedium:
                TakeObjects(_medium);
                break;
            case LodBiasMedium:
                performanceService.SetQualityLevel(QualityLevel.Medium);
                break;
            case NextLevelLow:
                TakeLook(_low);
                break;
            case DynamicObjectLow:
                TakeObjects(_low);
                break;
            case LodBiasLow:
                performanceService.SetQualityLevel(QualityLevel.Low);
                break;
            case NextLevelExtraLow:
                TakeObjects(_extraLow);
                break;
            case ResolutionScaleExtraLow:
                Settings.ResolutionScale = _extraLow.ResolutionScale;
                break;
            case TextureQualityExtraLow:
                performanceService.SetQualityLevel(QualityLevel.ExtraLow);
                break;
        }
        // Runs after the switch, so the report shows the level that the step has led to.
        Finish(Stage - 1, data, target);
        return true;
    }

    /// Raises the quality by one step; false at the highest step and when the player has chosen the level.
    public bool TryUpgrade(PerformanceTrackingData data, int target)
    {
        if (Stage == InitializeHigh || performanceService.IsQualityChosen)
            return false;
        // The way up is not an exact mirror of the way down. LodBiasLow, for example, takes only
        // the LOD bias of Medium here, while on the way down it sets the whole level Low.
        switch (Stage)
        {
            case TextureQualityExtraLow:
                Settings.TextureQuality = _low.TextureQuality;
                break;
            case ResolutionScaleExtraLow:
                Settings.ResolutionScale = _low.ResolutionScale;
                break;
            case NextLevelExtraLow:
                performanceService.SetQualityLevel(QualityLevel.Low);
                break;
            case LodBiasLow:
                Settings.LodBias = _medium.LodBias;
                break;
            case DynamicObjectLow:
                TakeObjects(_medium);
                break;
            case NextLevelLow:
                performanceService.SetQualityLevel(QualityLevel.Medium);
                break;
            case LodBiasMedium:
                Settings.LodBias = _high.LodBias;
                break;
            case DynamicObjectMedium:
                TakeObjects(_high);
                break;
            case NextLevelMedium:
                performanceService.SetQualityLevel(QualityLevel.High);
                break;
        }
        Finish(Stage + 1, data, target);
        return true;
    }

    private async Task Track()
    {
        // With another detection type there are no automatic steps, but the public methods still
        // work.
        if (qualitySettingsConfiguration.QualityDetectionType != QualityDetectionType.Dynamic)
            return;
        // Measuring waits for the player's unit. A wait that returns false ends the loop;
        // cancelling the token in Dispose leads to this.
        if (!await Wait.Until(() => playerProvider.IsUnitExist).Unless(_end.Token))
            return;
        for (var isFirst = true; ; isFirst = false)
        {
            // Kept for the whole round, so that the report names the target that was measured,
            // even after a step has changed the settings.
            var target = Settings.TargetSlowFrameRation;
            performanceTrackingMonitor.StartTracking(PerformanceTrackingMonitor.DynamicTracker, target, NextTarget());
            if (!await Wait.Seconds((float)gameSettingsConfiguration.PerformanceTrackingPeriod.TotalSeconds).Unless(_end.Token))
                return;
            var data = performanceTrackingMonitor.StopTracking(PerformanceTrackingMonitor.DynamicTracker);
            // The first interval does not count, because of loading.
            if (isFirst)
                continue;
            // At most one step is taken per period, and lowering comes first. If neither limit is
            // crossed, the settings stay. The upward test uses SlowFrameRatio2, the figure for the
            // second target, so the quality rises only if the next target looks reachable too.
            if (data.SlowFrameRatio > Settings.SFRThreshold)
                TryDowngrade(data, target);
            else if (data.SlowFrameRatio2 < Settings.SFRLowerLimit)
                TryUpgrade(data, target);
        }
    }

    /// The frame rate that the next higher level needs.
    private int NextTarget() =>
        performanceService.CurrentQualityLevel switch
        {
            QualityLevel.Low => _medium.TargetSlowFrameRation,
            QualityLevel.Medium => _high.TargetSlowFrameRation,
            _ => Settings.TargetSlowFrameRation,
        };

    /// <summary>
    /// Copies the part of a preset that concerns the look, and leaves resolution, textures and
    /// objects as they are.
    /// </summary>
    private void TakeLook(PerformanceSettingsData from)
    {
        Settings.EngineQualityLevel = from.EngineQualityLevel;
        Settings.UnitsOutline = from.UnitsOutline;
        // Builds a separate collection, so that adding or removing shaders in the current settings
        // does not alter the preset.
        Settings.ActiveShaders = [.. from.ActiveShaders];
        Settings.TerrainSettings = from.TerrainSettings;
    }

    /// <summary>
    /// Object settings and the cell distance change together as one step.
    /// </summary>
    private void TakeObjects(PerformanceSettingsData from)
    {
        Settings.DynamicObjectsConfig = from.DynamicObjectsConfig;
        Settings.ActivateCellDistance = from.ActivateCellDistance;
    }

    /// <summary>
    /// Takes the stage to enter; data and target serve only the report. Slow frames are reported in
    /// whole percent, and halves go to the even number: 0.125 becomes 12.
    /// </summary>
    private void Finish(DynamicQualityStage next, PerformanceTrackingData data, int target)
    {
        var device = new DeviceTrackingData();
        Analytics.ReportSwitchingSettingsData(
            new()
            {
                ["Quality"] = performanceService.CurrentQualityLevel,
                ["PreviousSettings"] = Stage,
                ["NewSettings"] = next,
                ["GradeType"] = next > Stage ? "Upgrade" : "Downgrade",
                ["TargetSFR"] = target,
                ["AverageFPS"] = data.AverageFps,
                ["SlowFrameRatio"] = (int)MathF.Round(data.SlowFrameRatio * 100),
                ["PartQualityIndex"] = (int)next,
                ["ShaderLevel"] = device.ShaderLevel,
                ["VRam"] = device.VRam,
                ["Cpus"] = device.Cpus,
                ["CpuFrequency"] = device.CpuFrequency,
                ["SystemMemorySize"] = device.SystemMemorySize,
                ["Width"] = device.Width,
            }
        );
        // Must come after the report, which reads Stage as the previous stage and compares it with
        // the next one to name the direction.
        Stage = next;
        // Comes last, so that the values written by the step take effect.
        performanceService.ApplyPerformanceSettings();
    }
}
