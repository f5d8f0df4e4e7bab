/*
 * Chooses a quality level, turns it into engine settings and tells listeners about them. The level
 * stored in the saved game wins; without one it is calculated from a hardware score, the memory
 * and the graphics chip. Initialize, SetQualityLevel and ForgetQualityChoice end in Apply, which
 * records the settings, writes Graphics.Quality and then raises the event. The saved game must
 * exist before Initialize, because the level is looked up there. The frame rate goes its own way
 * and depends on whether a battle is on.
 */
namespace Korrin.Infrastructure;

/// Judges the machine by its numbers and its graphics chip. A level that the player or the game has chosen since is kept with the saved
/// game.
public sealed class PerformanceService : IPerformanceService
{
    private const float ScoreUnit = 124.416f;

    /// Drawn pixels for each pixel along the window's edge. With fewer the picture can't be read.
    private const float LeastResolution = 0.5f;

    private readonly IQualitySettingsConfiguration _qualitySettingsConfiguration;
    private readonly IGameStateStorage _gameStateStorage;
    private readonly GpuTierConfig? _gpuTierConfig;
    private bool _isBattleStarted;

    public PerformanceService(
        IQualitySettingsConfiguration qualitySettingsConfiguration,
        IGameStateStorage gameStateStorage,
        IConfigProviderService configProviderService
    )
    {
        _qualitySettingsConfiguration = qualitySettingsConfiguration;
        _gameStateStorage = gameStateStorage;
        _gpuTierConfig = configProviderService.Get<GpuTierConfig>();
    }

    public event Action<PerformanceSettingsData>? OnSettingsUpdated;

    public QualityLevel CurrentQualityLevel => _gameStateStorage.Get().QualityLevel ?? GetCalculatedQualityLevel();
    public bool IsQualityChosen => _gameStateStorage.Get().IsQualityChosen;
    /// <summary>
    /// Null until Initialize has run Apply, so ApplyPerformanceSettings must not be called earlier.
    /// </summary>
    public PerformanceSettingsData CurrentPerformanceSettings { get; private set; } = null!;

    /// <summary>
    /// Measured once, when the type is initialized; later changes in what Device reports do not
    /// alter it.
    /// </summary>
    public static float PerformanceScore { get; } = GetPerformanceScore();

    public void Initialize()
    {
        Screen.StaysAwake = true;
        ApplyFramerate();
        Clock.FixedDelta = _qualitySettingsConfiguration.FixedTimestep;
        Apply(_qualitySettingsConfiguration.GetPerformanceSettings(CurrentQualityLevel));
    }

    public void SetIsBattleStarted(bool isBattleStarted)
    {
        _isBattleStarted = isBattleStarted;
        ApplyFramerate();
    }

    public void SetQualityLevel(QualityLevel qualityLevel)
    {
        // ExtraLow is applied but not stored, so CurrentQualityLevel goes on giving the level that
        // was stored or calculated before.
        if (qualityLevel != QualityLevel.ExtraLow)
        {
            _gameStateStorage.Get().QualityLevel = qualityLevel;
            _gameStateStorage.Save();
        }
        Apply(_qualitySettingsConfiguration.GetPerformanceSettings(qualityLevel));
    }

    public void ChooseQualityLevel(QualityLevel qualityLevel)
    {
        _gameStateStorage.Get().IsQualityChosen = true;
        SetQualityLevel(qualityLevel);
    }

    public void ForgetQualityChoice()
    {
        var state = _gameStateStorage.Get();
        (state.IsQualityChosen, state.QualityLevel) = (false, null);
        _gameStateStorage.Save();
        // Must follow the reset: with the stored level null, CurrentQualityLevel falls back to the
        // calculated one.
        Apply(_qualitySettingsConfiguration.GetPerformanceSettings(CurrentQualityLevel));
    }

    /// A known chip can lower what the numbers promise, never raise it.
    public QualityLevel GetCalculatedQualityLevel()
    {
        // The comparison relies on QualityLevel values rising with quality. A chip that the config
        // does not list gives null, and the score decides alone.
        var byScore = GetLevelByScore();
        return _gpuTierConfig?.Find(Device.GraphicsName) is { } byChip && byChip < byScore ? byChip : byScore;
    }

    public void ApplyPerformanceSettings() => Apply(CurrentPerformanceSettings);

    public void LogDetectedTier() =>
        DevLogs.Log($"[GpuTierDetector] GPU: {Device.GraphicsName} → {_gpuTierConfig?.Find(Device.GraphicsName) ?? GetLevelByScore()}");

    private static float GetPerformanceScore()
    {
        // Values that the machine does not report are replaced by usual ones.
        var graphicsMemory = Device.GraphicsMemory > 0 ? Device.GraphicsMemory : Device.Memory / 4;
        var shaderLevel = Device.ShaderLevel > 0 ? Device.ShaderLevel : 45;
        var gigahertz = Device.Megahertz > 0 ? Device.Megahertz / 1000f : 3;
        // The factors multiply, so one weak part pulls the whole score down. Graphics memory 4000,
        // shader level 45, 4 processors, 3 GHz and memory 8000 give 4 * 45 * 2 * 3 * 8 = 8640,
        // divided by ScoreUnit about 69.4.
        return Math.Clamp(graphicsMemory / 1000f, 0, 8)
            * shaderLevel
            * MathF.Sqrt(Device.Processors)
            * gigahertz
            * (Device.Memory / 1000f)
            / ScoreUnit;
    }

    private QualityLevel GetLevelByScore()
    {
        if (!_qualitySettingsConfiguration.IsQualityLevelControlEnabled)
            return QualityLevel.Medium;
        // Too little memory settles the level before the score is looked at, however good the
        // other parts are.
        if (
            _qualitySettingsConfiguration.IsForceLowQualityForRAMThresholdEnabled
            && Device.Memory < _qualitySettingsConfiguration.ForceLowQualityForRamThreshold
        )
            return QualityLevel.Low;
        return _qualitySettingsConfiguration.GetQualityLevel(PerformanceScore, Device.Memory);
    }

    private void Apply(PerformanceSettingsData settings)
    {
        CurrentPerformanceSettings = settings;
        var quality = GraphicsQuality.Levels[Math.Clamp(settings.EngineQualityLevel, 0, GraphicsQuality.Levels.Count - 1)];
        // Starts from the level's own entry, not from the present Graphics.Quality, so applying
        // the same settings twice does not multiply the factors twice. A product of 0.4 for the
        // resolution is raised to 0.5.
        Graphics.Quality = quality with
        {
            Resolution = Math.Max(quality.Resolution * ResolutionOf(settings), LeastResolution),
            Detail = quality.Detail * settings.LodBias,
            TextureCut = settings.TextureQuality,
        };
        // Raised last, because listeners such as TerrainPerformanceDependant build on the
        // Graphics.Quality just written and replace parts of it.
        OnSettingsUpdated?.Invoke(settings);
    }

    /// On a very fine screen a lower resolution is not noticed.
    private static float ResolutionOf(PerformanceSettingsData settings)
    {
        // The ratio is below 1 here and takes the place of ResolutionScale, which counts only when
        // no target is set or the screen is no finer than the target.
        if (settings.TargetDPI > 0 && Screen.Dpi > settings.TargetDPI)
            return settings.TargetDPI / Screen.Dpi;
        return settings.ResolutionScale > 0 ? settings.ResolutionScale : 1;
    }

    private void ApplyFramerate() =>
        Screen.FrameRate = (int)(
            _isBattleStarted ? _qualitySettingsConfiguration.BattleFramerate : _qualitySettingsConfiguration.UIFramerate
        );
}
