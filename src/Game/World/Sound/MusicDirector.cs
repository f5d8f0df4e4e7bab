namespace Korrin.World;

/// Higher priorities win. Any number between these is allowed.
public enum MusicOverridePriority
{
    Scene = 0,
    WorldArea = 10,
    Custom = 20,
    Cutscene = 30,
    Screen = 40,
}

/// The name of a music profile in the settings.
public sealed class CustomMusicProfileId(string? value = "") : StringEntityId<CustomMusicProfileId>(value);

/// A theme for each activity. If one is not set, a profile with lower priority is used.
public sealed record MusicProfileConfig
{
    /// The theme for all activities without their own.
    public MusicThemeId? ThemeId { get; init; }
    public MusicThemeId? ExplorationThemeId { get; init; }
    public MusicThemeId? NightExplorationThemeId { get; init; }
    public MusicThemeId? FlightThemeId { get; init; }
    public MusicThemeId? NightFlightThemeId { get; init; }
    public MusicThemeId? BattleThemeId { get; init; }

    public MusicThemeId? GetThemeId(MusicActivityType activityType, TimeMode timeMode) =>
        (activityType, timeMode) switch
        {
            (MusicActivityType.Battle, _) => BattleThemeId,
            (MusicActivityType.Flight, TimeMode.Night) => NightFlightThemeId,
            (MusicActivityType.Flight, _) => FlightThemeId,
            (_, TimeMode.Night) => NightExplorationThemeId,
            _ => ExplorationThemeId,
        } ?? ThemeId;
}

public sealed class MusicRoutingSettings : Asset
{
    public bool Enabled { get; init; }
    public MusicProfileConfig DefaultProfile { get; init; } = new();

    /// Profiles for places with their own scene. The music of the district around them is not used there.
    public IReadOnlyDictionary<string, MusicProfileConfig> SceneOverrides { get; init; } = new Dictionary<string, MusicProfileConfig>();

    /// Profiles by area, and by district if the area has none.
    public IReadOnlyDictionary<string, MusicProfileConfig> WorldAreaOverrides { get; init; } = new Dictionary<string, MusicProfileConfig>();
    public IReadOnlyDictionary<string, MusicProfileConfig> CustomOverrides { get; init; } = new Dictionary<string, MusicProfileConfig>();

    /// Themes that play while a unit with this id is there.
    public IReadOnlyDictionary<string, MusicThemeId> UnitOverrides { get; init; } = new Dictionary<string, MusicThemeId>();

    /// Profiles by the open window, which is named after its mediator: `HeroesScreenViewMediator`.
    public IReadOnlyDictionary<string, MusicProfileConfig> ScreenOverrides { get; init; } = new Dictionary<string, MusicProfileConfig>();

    /// Whether a theme belongs to a window. It ends at the next bar line after the window is closed, even after a short look.
    public bool IsOfWindow(string theme) => ScreenOverrides.Values.Any(profile => profile.ThemeId?.ToString() == theme);
}

public interface IMusicDirector
{
    bool IsEnabled { get; }

    /// The theme that was chosen. It plays as soon as it is loaded.
    MusicThemeId? Current { get; }

    /// Overrides the music until the returned object is disposed. Each owner has one override.
    IDisposable PushOverride(string ownerId, MusicOverridePriority priority, MusicProfileConfig profile);
    IDisposable PushOverride(string ownerId, MusicOverridePriority priority, MusicThemeId themeId);

    /// Overrides the music with a profile from the settings.
    IDisposable PushOverride(CustomMusicProfileId profileId, MusicOverridePriority priority);
    void RemoveOverride(string ownerId);
    void Refresh();
}

/// Chooses the music: the override with the highest priority that has a theme for the present activity.
public sealed class MusicDirector(MusicRoutingSettings settings, IMusicManager musicManager, IGameAudioContext audioContext)
    : IMusicDirector,
        IInitialize,
        IDisposable
{
    private const string SceneOverrideOwner = "Scene";
    private const string WorldAreaOverrideOwner = "WorldArea";
    private const string ScreenOverrideOwner = "Screen";

    private readonly Overrides<MusicOverridePriority, MusicProfileConfig> _overrides = new();

    public bool IsEnabled => settings.Enabled;
    public MusicThemeId? Current { get; private set; }

    public void Initialize() => audioContext.Changed += Follow;

    public void Dispose() => audioContext.Changed -= Follow;

    public IDisposable PushOverride(string ownerId, MusicOverridePriority priority, MusicThemeId themeId) =>
        PushOverride(ownerId, priority, new MusicProfileConfig { ThemeId = themeId });

    public IDisposable PushOverride(string ownerId, MusicOverridePriority priority, MusicProfileConfig profile)
    {
        var remove = _overrides.Set(ownerId, priority, profile);
        Refresh();
        return R3.Disposable.Create(() =>
        {
            if (remove())
                Refresh();
        });
    }

    public IDisposable PushOverride(CustomMusicProfileId profileId, MusicOverridePriority priority)
    {
        if (settings.CustomOverrides.TryGetValue(profileId.ToString()!, out var profile))
            return PushOverride("Custom" + profileId, priority, profile);
        Log.Warning($"There is no music profile '{profileId}'.");
        return R3.Disposable.Empty;
    }

    public void RemoveOverride(string ownerId)
    {
        if (_overrides.Remove(ownerId))
            Refresh();
    }

    public void Refresh()
    {
        if (!IsEnabled)
            return;
        var theme = _overrides
            .Values.Append(settings.DefaultProfile)
            .Select(profile => profile.GetThemeId(audioContext.CurrentActivityType, audioContext.CurrentTimeMode))
            .FirstOrDefault(theme => !string.IsNullOrEmpty(theme));
        if (theme is null)
            return;
        Current = theme;
        musicManager.SetAudio(
            theme,
            breaksIn: audioContext.CurrentActivityType == MusicActivityType.Battle || settings.IsOfWindow(musicManager.Theme)
        );
    }

    private void Follow()
    {
        var scene = settings.SceneOverrides.GetValueOrDefault(audioContext.CurrentSceneId?.ToString() ?? "");
        var district = scene is null
            ? settings.WorldAreaOverrides.GetValueOrDefault(audioContext.CurrentDistrictId?.ToString() ?? "")
            : null;
        Set(SceneOverrideOwner, MusicOverridePriority.Scene, scene);
        Set(
            WorldAreaOverrideOwner,
            MusicOverridePriority.WorldArea,
            settings.WorldAreaOverrides.GetValueOrDefault(audioContext.CurrentWorldAreaId?.ToString() ?? "") ?? district
        );
        Set(ScreenOverrideOwner, MusicOverridePriority.Screen, settings.ScreenOverrides.GetValueOrDefault(audioContext.CurrentScreenName));
        Refresh();
    }

    private void Set(string ownerId, MusicOverridePriority priority, MusicProfileConfig? profile)
    {
        if (profile is null)
            _overrides.Remove(ownerId);
        else
            _overrides.Set(ownerId, priority, profile);
    }
}
