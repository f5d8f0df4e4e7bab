using Korrin.UI;

using R3;

namespace Korrin.World;

public enum MusicActivityType { Exploration, Battle, Flight }

/// What there is to hear about: where the player is, when, and what they are doing.
public interface IGameAudioContext
{
    event Action? Changed;
    DistrictId? CurrentDistrictId { get; }
    /// None outside of all areas.
    WorldAreaId? CurrentWorldAreaId { get; }
    string CurrentScreenName { get; }
    TimeMode CurrentTimeMode { get; }
    MusicActivityType CurrentActivityType { get; }
}

public sealed class GameAudioContext(
    IPlayerProvider playerProvider, IPlayerInBattleStatusProvider playerInBattleStatusProvider, ITimeModeProvider timeModeProvider,
    IDistrictIdProvider districtIdProvider, IWorldAreaStorage worldAreaStorage, IViewNavigationTrackingService viewNavigationTrackingService) : IGameAudioContext, ITick
{
    public event Action? Changed;

    public DistrictId? CurrentDistrictId { get; private set; }
    public WorldAreaId? CurrentWorldAreaId { get; private set; }
    public string CurrentScreenName { get; private set; } = "";
    public TimeMode CurrentTimeMode { get; private set; }
    public MusicActivityType CurrentActivityType { get; private set; }

    public void Tick()
    {
        if (playerProvider is not { IsUnitExist: true, Unit: { } player }) return;
        var area = worldAreaStorage.TryGetArea(player.Body.Position, out var found) ? found.Id : null;
        var now = (districtIdProvider.PlayerCurrentDistrictId, area, viewNavigationTrackingService.CurrentViewName, timeModeProvider.TimeModeSystem?.ActiveTimeMode ?? TimeMode.Day, ActivityOf(player));
        if (now == (CurrentDistrictId, CurrentWorldAreaId, CurrentScreenName, CurrentTimeMode, CurrentActivityType)) return;
        (CurrentDistrictId, CurrentWorldAreaId, CurrentScreenName, CurrentTimeMode, CurrentActivityType) = now;
        Changed?.Invoke();
    }

    private MusicActivityType ActivityOf(IUnit player) =>
        player.Movement.MovementStateMachine?.CurrentState is FloatInAirMovementState or FlightMovementState or UnsupportedFlightMovementState ? MusicActivityType.Flight
        : playerInBattleStatusProvider.IsInBattle.CurrentValue ? MusicActivityType.Battle : MusicActivityType.Exploration;
}
