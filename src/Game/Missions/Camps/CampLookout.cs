namespace Korrin.Missions;

/// When the player uses the hero sense, this marks the next camp that is not cleared yet: in the district at any distance, beyond its border
/// only nearby. The mark stays while the player looks at it or moves towards it, until the player is there.
public sealed class CampLookout(
    ISignalObservable signals,
    IPointsOfInterestStorage points,
    IDistrictIdProvider districts,
    IPlayerProvider playerProvider,
    MarksInTurn marks
) : INeedInitialize, IDisposable
{
    /// Seconds. Longer than the hero sense needs to recharge, so that a player who goes on using it never loses the mark.
    private const float Duration = 15;

    /// Metres from the middle of a camp within which no mark is needed.
    private const float There = 20;

    /// Metres within which a camp is marked although it belongs to another district.
    private const float NextDoor = 60;

    /// Metres by which the player must have come nearer to count as moving towards the camp.
    private const float Step = 5;

    private readonly PointMark _mark = new(points);
    private readonly CoroutineContainer _leading = new();

    /// The marked camp. It stays marked when the player crosses another district on the way.
    private CampPointOfInterest? _led;

    public void Initialize() => signals.Subscribe<ScannerEffectEndedSignal>(Look);

    public void Dispose()
    {
        signals.Unsubscribe<ScannerEffectEndedSignal>(Look);
        _leading.Stop();
    }

    private void Look()
    {
        if (playerProvider.Unit is not { } player || Places.RoomAt(player.Body.Position) is not null)
            return; // no camp is in a hall below deck
        var district = districts.PlayerCurrentDistrictId;
        var calm = SandSphere.AroundPlayer;
        var next = points
            .GetAll()
            .OfType<CampPointOfInterest>()
            .Where(camp => camp.IsVisible.Value)
            .Where(camp =>
                camp == _led || WayTo(camp) < NextDoor || districts.GetDistrictId(camp.PositionProvider.PurePosition) == district
            )
            .Where(camp => calm?.Contains(camp.PositionProvider.PurePosition) != false)
            .OrderByDescending(IsShown)
            .ThenBy(WayTo)
            .FirstOrDefault();
        if (next is not null)
            _leading.Start(Lead(next));
    }

    private Routine Lead(CampPointOfInterest camp)
    {
        _led = camp;
        _mark.Show(new MissionPointOfInterest(camp.PositionProvider, camp.IndicatorType, showBeacon: false));
        var nearest = WayTo(camp);
        for (var end = Clock.Now + Duration; Clock.Now < end && camp.IsVisible.Value && WayTo(camp) > There; )
        {
            if (IsShown(camp) || WayTo(camp) < nearest - Step)
                (end, nearest) = (Clock.Now + Duration, WayTo(camp));
            yield return Wait.Frame;
        }
        _mark.Hide();
        _led = null;
    }

    private bool IsShown(CampPointOfInterest camp) => marks.IsShown(camp.PositionProvider.Position);

    private float WayTo(CampPointOfInterest camp) =>
        playerProvider.Unit is { } player ? Vector3.Distance(player.Body.Position, camp.PositionProvider.PurePosition) : 0;
}
