using Korrin.UI;
using R3;

namespace Korrin.World;

public enum MusicActivityType
{
    Exploration,
    Battle,
    Flight,
}

/// What the sound depends on: where the player is, the time, and what the player is doing.
public interface IGameAudioContext
{
    event Action? Changed;

    /// The separate scene where the player is, otherwise the city.
    SceneId? CurrentSceneId { get; }
    DistrictId? CurrentDistrictId { get; }

    /// The area where the player is; null if outside of all areas.
    WorldAreaId? CurrentWorldAreaId { get; }

    /// The open window, named after its mediator: `HeroesScreenViewMediator`.
    string CurrentScreenName { get; }

    /// Whether it is day or night now. `IEnvironmentService` has a property of the same name: what the player last asked for.
    TimeMode CurrentTimeMode { get; }
    MusicActivityType CurrentActivityType { get; }
}

public sealed class GameAudioContext(
    IPlayerProvider playerProvider,
    IPlayerInBattleStatusProvider playerInBattleStatusProvider,
    ITimeModeProvider timeModeProvider,
    IDistrictIdProvider districtIdProvider,
    IWorldAreaStorage worldAreaStorage,
    IViewNavigationTrackingService viewNavigationTrackingService,
    ILocationConfigurations locations
) : IGameAudioContext, ITick
{
    /// Seconds without enemies after which a fight is over (unless it was ended before), seconds after which a flight counts as one, and
    /// seconds after which a new district counts.
    private const double EndOfFight = 6;
    private const double BeginningOfFlight = 2.5;
    public const double Arrival = 3;

    private double _lastFight = double.MinValue;
    private double _lastChange;
    private double _lastBorder;
    private DistrictId? _entered;
    private bool _isFlying;

    public event Action? Changed;

    public SceneId? CurrentSceneId { get; private set; }
    public DistrictId? CurrentDistrictId { get; private set; }
    public WorldAreaId? CurrentWorldAreaId { get; private set; }
    public string CurrentScreenName { get; private set; } = "";
    public TimeMode CurrentTimeMode { get; private set; }
    public MusicActivityType CurrentActivityType { get; private set; }

    /// Ends the fight at once, instead of waiting for more enemies.
    public void EndFight() => _lastFight = double.MinValue;

    public void Tick()
    {
        // The window and the hour count even before there is a player.
        var player = playerProvider.IsUnitExist ? playerProvider.Unit : null;
        var area = player is not null && worldAreaStorage.TryGetArea(player.Body.Position, out var found) ? found.Id : null;
        var district = player is null ? CurrentDistrictId : DistrictOf(districtIdProvider.PlayerCurrentDistrictId);
        var now = (
            SceneOf(player),
            district,
            area,
            viewNavigationTrackingService.CurrentViewName,
            timeModeProvider.TimeModeSystem?.ActiveTimeMode ?? TimeMode.Day,
            player is null ? MusicActivityType.Exploration : ActivityOf(player)
        );
        if (now == (CurrentSceneId, CurrentDistrictId, CurrentWorldAreaId, CurrentScreenName, CurrentTimeMode, CurrentActivityType))
            return;
        (CurrentSceneId, CurrentDistrictId, CurrentWorldAreaId, CurrentScreenName, CurrentTimeMode, CurrentActivityType) = now;
        Changed?.Invoke();
    }

    /// The scene where the player is. It may not be the one that was loaded last.
    private SceneId SceneOf(IUnit? player)
    {
        if (player is null || Places.RoomAt(player.Body.Position) is not { } room)
            return locations.DefaultScene;
        return CurrentSceneId is { } known && known.ToString() == room ? known : new(room);
    }

    /// The player's district. It doesn't change all the time while the player swings along a border.
    private DistrictId? DistrictOf(DistrictId? entered)
    {
        if (entered != _entered)
        {
            _entered = entered;
            _lastBorder = Clock.RealNow;
        }
        return CurrentDistrictId is null || Clock.RealNow - _lastBorder >= Arrival ? entered : CurrentDistrictId;
    }

    /// What the player is doing. A pause between two groups of enemies or a short touch of the ground doesn't change it.
    private MusicActivityType ActivityOf(IUnit player)
    {
        var isFlying =
            player.Movement.MovementStateMachine?.CurrentState
            is FloatInAirMovementState
                or FlightMovementState
                or UnsupportedFlightMovementState;
        if (isFlying != _isFlying)
        {
            _isFlying = isFlying;
            _lastChange = Clock.RealNow;
        }
        if (Clock.RealNow - _lastChange < BeginningOfFlight)
            isFlying = CurrentActivityType == MusicActivityType.Flight;
        if (playerInBattleStatusProvider.IsInBattle.CurrentValue)
            _lastFight = Clock.RealNow;
        return isFlying ? MusicActivityType.Flight
            : Clock.RealNow - _lastFight < EndOfFight ? MusicActivityType.Battle
            : MusicActivityType.Exploration;
    }
}
