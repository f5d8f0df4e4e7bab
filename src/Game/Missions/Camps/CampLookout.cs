namespace Korrin.Missions;

/// Shows whoever looks around the way to the next camp of the district that nobody has cleared, however far away it is.
/// Who turns to it or goes there is led until he is there.
public sealed class CampLookout(
    ISignalObservable signals,
    IPointsOfInterestStorage points,
    IDistrictIdProvider districts,
    IPlayerProvider playerProvider,
    MarksInTurn marks
) : INeedInitialize, IDisposable
{
    /// Seconds: longer than the senses rest, so that who goes on looking never loses the way.
    private const float Duration = 15;

    /// Metres from the middle of a camp within which nobody has to be led there.
    private const float There = 20;

    /// Metres by which he has come nearer: he goes there.
    private const float Step = 5;

    private readonly PointMark _mark = new(points);
    private readonly CoroutineContainer _leading = new();

    /// Where the player is led. He may cross a corner of another district on the way.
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
            return; // all camps are in the open
        var district = districts.PlayerCurrentDistrictId;
        var calm = SandSphere.AroundPlayer;
        var next = points
            .GetAll()
            .OfType<CampPointOfInterest>()
            .Where(camp => camp.IsVisible.Value)
            .Where(camp => camp == _led || districts.GetDistrictId(camp.PositionProvider.PurePosition) == district)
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
