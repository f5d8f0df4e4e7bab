/*
 * Gives developers control over how the picture is drawn. The quality options read a field of
 * Graphics.Quality, and their setters replace the whole record with a changed copy, so the other
 * fields stay as they were. Plants and real-time lighting are switched off by overwriting their
 * values; the former ones are kept here and put back on switching on. Choosing a quality level
 * discards the kept lighting and, if lighting is off, darkens the new level too. EnvironmentChild
 * picks a root object by name, and IsActiveEnvironmentChild then switches that object.
 */
using Korrin.UI;
using Korrin.Visuals;

namespace Korrin.Cheats;

/// How the picture is drawn. Changes last until the game sets its quality again.
public sealed class QualityCheatOptions(
    IPerformanceService performanceService,
    DynamicQualityController dynamicQuality,
    IEnableUIService enableUIService,
    IPlayerProvider playerProvider,
    IEnvironmentCleanupService environmentCleanup,
    ISceneLoadService sceneLoadService,
    CustomCullingGroupService cullingGroups
) : LiveCheatOptions
{
    private const float ShortestShadows = 0.01f; // metres
    /// <summary>
    /// Serves both as the value written when plants are off and as the limit for reading, so a
    /// distance of exactly 0.01 counts as off.
    /// </summary>
    private const float NoPlants = 0.01f; // metres

    private bool _isUIEnabled = true;
    private bool _isRealtimeLightingEnabled = true;
    /// <summary>
    /// The quality from just before lighting was switched off, and null while it is on. Only Lights
    /// and ShadowDistance are ever taken from it.
    /// </summary>
    private GraphicsQuality? _savedRealtimeLightingState;
    /// <summary>
    /// Null until plants are first switched off here.
    /// </summary>
    private float? _savedPlantDistance;
    private string? _environmentChild;

    [CheatOption(CheatCategory.QualityLevel, "Quality")]
    public QualityLevel Quality
    {
        get => performanceService.CurrentQualityLevel;
        set
        {
            performanceService.SetQualityLevel(value);
            dynamicQuality.UpdateDynamicQualityStage();
            // The kept lighting belongs to the former level. If it stayed, the ??= in
            // SwitchLighting would hold on to it, and switching on later would bring back the
            // lights and shadows of the wrong level.
            _savedRealtimeLightingState = null;
            if (!_isRealtimeLightingEnabled)
                SwitchLighting(false);
        }
    }

    /// Logs which props begin to rest, and which wake.
    [CheatOption(CheatCategory.QualityLevel, "Log Culling", 1)]
    public bool IsCullingLogged
    {
        get => cullingGroups.ShowLogs;
        set => cullingGroups.ShowLogs = value;
    }

    /// How many of the finest levels of detail are left out.
    [CheatOption(CheatCategory.QualityLevel, "Maximum LOD Level", 1, Min = 0, Max = 4)]
    public int MaximumLODLevel
    {
        get => Graphics.Quality.SkippedLevels;
        set => Graphics.Quality = Graphics.Quality with { SkippedLevels = value };
    }

    [CheatOption(CheatCategory.QualityLevel, "LOD Bias", 1, Min = 0.1, Max = 5, Step = 0.1)]
    public float LodBias
    {
        get => Graphics.Quality.Detail;
        set => Graphics.Quality = Graphics.Quality with { Detail = value };
    }

    [CheatOption(CheatCategory.QualityLevel, order: 1, Min = 0, Max = 16)]
    public int MaxAdditionalLightsCount
    {
        get => Graphics.Quality.Lights;
        set => Graphics.Quality = Graphics.Quality with { Lights = value };
    }

    [CheatOption(CheatCategory.QualityLevel, order: 1, Choices = nameof(GetShadowmapResolutions))]
    public int MainLightShadowmapResolution
    {
        get => Graphics.Quality.ShadowPixels;
        set => Graphics.Quality = Graphics.Quality with { ShadowPixels = value };
    }

    [CheatOption(CheatCategory.QualityLevel, "Ui Enabled", 1)]
    public bool UiEnabled
    {
        get => _isUIEnabled;
        set => enableUIService.SetUIEnabled(_isUIEnabled = value);
    }

    /// The share of the screen that a television cuts off at each edge. Everything needed for playing stays inside.
    [CheatOption(CheatCategory.QualityLevel, "Hidden Screen Edge", 1, Min = 0, Max = 0.2, Step = 0.01)]
    public float HiddenScreenEdge
    {
        get => Screen.HiddenEdge;
        set => Screen.HiddenEdge = value;
    }

    /// Whether plants and other repeated decoration are drawn.
    [CheatOption(CheatCategory.QualityLevel, "Vegetation Enabled", 10)]
    public bool VegetationEnabled
    {
        get => Graphics.Quality.PlantDistance > NoPlants;
        set
        {
            // Without this check, switching off twice would lose the distance: with 60 drawn, the
            // first time saves 60 and writes 0.01, and the second would save 0.01.
            if (value == VegetationEnabled)
                return;
            if (!value)
                _savedPlantDistance = Graphics.Quality.PlantDistance;
            // The usual distance is the fallback when plants were already off before this option
            // was first used, so that nothing was saved.
            Graphics.Quality = Graphics.Quality with
            {
                PlantDistance = value ? _savedPlantDistance ?? GraphicsQuality.Usual.PlantDistance : NoPlants,
            };
        }
    }

    [CheatOption(CheatCategory.QualityLevel, order: 12)]
    public bool RealtimeLighting
    {
        get => _isRealtimeLightingEnabled;
        set
        {
            if (value == _isRealtimeLightingEnabled)
                return;
            _isRealtimeLightingEnabled = value;
            SwitchLighting(value);
        }
    }

    /// A part of the scene, to be switched off and on.
    [CheatOption(CheatCategory.QualityLevel, order: 13, Choices = nameof(GetEnvironmentChildren))]
    public string EnvironmentChild
    {
        // The list holds at least "none", so index 0 exists even when no scene has a root object.
        get => _environmentChild ?? GetEnvironmentChildren()[0];
        set
        {
            _environmentChild = value;
            // The second option reads its state through the chosen name, so a new choice changes
            // both.
            Announce(nameof(EnvironmentChild), nameof(IsActiveEnvironmentChild));
        }
    }

    [CheatOption(CheatCategory.QualityLevel, order: 14)]
    public bool IsActiveEnvironmentChild
    {
        get => Chosen is { IsActive: true };
        set
        {
            // Nothing happens when no loaded root carries the chosen name, as with "none".
            if (Chosen is not { } child || child.IsActive == value)
                return;
            child.IsActive = value;
            Announce(nameof(EnvironmentChild), nameof(IsActiveEnvironmentChild));
        }
    }

    [CheatOption(CheatCategory.QualityLevel, order: 15)]
    public bool IsPlayerEnabled
    {
        get => playerProvider.Unit is { Body.Transform.SceneObject.IsActive: true };
        set => playerProvider.Unit?.Body.Transform.SceneObject.IsActive = value;
    }

    [CheatOption(CheatCategory.QualityLevel, order: 16)]
    public bool IsClothSimulationEnabled
    {
        // All is true for an empty list, so this reads true without a player; a single figure
        // without moving cloth makes it false.
        get => PlayersFigures.All(figure => figure.MovesCloth);
        set
        {
            foreach (var figure in PlayersFigures)
                figure.MovesCloth = value;
        }
    }

    [CheatOption(CheatCategory.QualityLevel, order: 18)]
    public float PerformanceScore => PerformanceService.PerformanceScore;

    private IReadOnlyList<Figure> PlayersFigures => playerProvider.Unit?.Body.Transform.FindAll<Figure>(In.AllChildren) ?? [];
    /// <summary>
    /// Evaluated again at each use, so it follows the scenes that are loaded at that moment.
    /// </summary>
    private static IEnumerable<SceneObject> Environment => Scenes.Loaded.SelectMany(scene => scene.Roots);
    private SceneObject? Chosen => Environment.FirstOrDefault(child => child.Name == EnvironmentChild);

    /// Loads a scene with only a floor: the difference in frame time is the cost of the city.
    [CheatOption(CheatCategory.QualityLevel, order: 17)]
    public void LoadEmptyScene() => LoadScene("Empty").Forget();

    [CheatOption(CheatCategory.QualityLevel, order: 18)]
    public void LoadMainScene() => LoadScene("City").Forget();

    [CheatOption(CheatCategory.QualityLevel, order: 19)]
    public void DetectQualityLevel() => performanceService.LogDetectedTier();

    public IReadOnlyList<int> GetShadowmapResolutions() => [256, 512, 1024, 2048, 4096];

    public IReadOnlyList<string> GetEnvironmentChildren() => [.. Environment.Select(child => child.Name).DefaultIfEmpty("none")];

    private async Task LoadScene(string name)
    {
        // Asking for the scene that is already active does nothing, and neither does a request
        // during another load.
        if (Scenes.Active.Name == name || sceneLoadService.IsSceneLoading)
            return;
        // Awaited, so that the cleanup is done before the load begins.
        await environmentCleanup.PrepareForNewScene();
        sceneLoadService.Load(new(name));
    }

    /// <summary>
    /// Touches two fields only, so a LodBias changed while lighting is off survives switching on.
    /// With 4 lights and shadows up to 50 metres, off writes 0 and 0.01, and on writes 4 and 50
    /// again.
    /// </summary>
    private void SwitchLighting(bool isOn)
    {
        var saved = _savedRealtimeLightingState ??= Graphics.Quality;
        Graphics.Quality = isOn
            ? Graphics.Quality with
            {
                Lights = saved.Lights,
                ShadowDistance = saved.ShadowDistance,
            }
            : Graphics.Quality with
            {
                Lights = 0,
                ShadowDistance = ShortestShadows,
            };
        // Cleared so that the next switching off saves the quality of that time.
        if (isOn)
            _savedRealtimeLightingState = null;
    }
}
