/*
 * Works out at each Tick whether free play is possible, from the block requests, the hero, the
 * saved state, the scene and the current view. The result goes through the setter of IsFreePlay,
 * which reports changes only. A block therefore takes effect at the next Tick, while a mission
 * restart ends free play at once.
 */
namespace Korrin.Session;

public interface IFreePlayBlockService
{
    /// Blocks free play until the same requester releases it, however often it was requested.
    void RequestBlock(object requester);
    void ReleaseBlock(object requester);
}

/// Whether the player roams the city freely: the hero can be controlled, and no window is open.
public sealed class FreePlayStatusProvider(
    ISignalObservable signalObservable,
    IPlayerProvider playerProvider,
    IViewInfoProvider viewInfoProvider,
    ISceneProviderService sceneProvider,
    IGameStateStorage gameStateStorage,
    IFreePlayStatusConfiguration configuration,
    IDateTimeProvider clock,
    ICrashReportMetadataService crashReports
) : IFreePlayStatusProvider, IFreePlayBlockService, IInitialize, ITick, IDisposable
{
    private readonly HashSet<object> _blockRequesters = [];

    public event Action<bool>? OnStatusChanged;

    public DateTime LastFreePlayEnter { get; private set; }

    public bool IsFreePlay
    {
        get;
        private set
        {
            if (field == value)
                return;
            // Set before the event, so listeners that read the property see the new value.
            field = value;
            DevLogs.Log($"FreePlay status changed to {value}");
            crashReports.LogFreePlayStatus(value, LastFreePlayEnter);
            OnStatusChanged?.Invoke(value);
            // Comes after the report and the event, so on entering, both still see the time of the
            // previous entry.
            if (value)
                LastFreePlayEnter = clock.UtcNow;
        }
    }

    public void Initialize() => signalObservable.Subscribe<MissionRestartSignal>(Leave);

    public void Dispose() => signalObservable.Unsubscribe<MissionRestartSignal>(Leave);

    public void Tick() => IsFreePlay = HasFreePlayStatus();

    public void RequestBlock(object requester) => _blockRequesters.Add(requester);

    public void ReleaseBlock(object requester) => _blockRequesters.Remove(requester);

    /// <summary>
    /// Lasts only until the next Tick, which may set it to true again if nothing prevents free
    /// play.
    /// </summary>
    private void Leave() => IsFreePlay = false;

    private bool HasFreePlayStatus()
    {
        if (
            _blockRequesters.Count > 0
            || playerProvider.Unit is not { IsExist: true, IsActive: true } player
            || !gameStateStorage.IsStateExists()
        )
            return false;
        // Without a current scene the result is false.
        return sceneProvider.CurrentSceneId is { } scene
            && configuration.FreePlayScenes.Contains(scene)
            && !player.State.Attributes.HasAny(configuration.NotFreePlayUnitAttributes)
            && !configuration.Excludes(viewInfoProvider.GetCurrentViewName());
    }
}
