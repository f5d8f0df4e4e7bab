namespace Korrin.World;

/// Keeps the street in which the player stands between two missions, or has left a mission's fight behind: another day goes on there.
public sealed class PlaceOfRest(IPlayerProvider playerProvider, IGameStateStorage gameStateStorage, IDistrictLockersStorage curtains)
    : ITick,
        IDisposable
{
    private const float Look = 1; // seconds
    private const float OffRoad = 1; // metres
    private const float BelowDeck = -8;
    private const float FirstSteps = 3;
    private const float Astray = 100;

    private double _nextLook;
    private bool _hasBegun;
    private bool _isUnsaved;

    /// Where the accepted mission waits with its mark for whoever has gone away; none while it wants the player at once.
    public IPointOfInterestPositionProvider? Errand { get; set; }

    /// Where the day begins for whoever had left the mission's fight; none for all others.
    public PositionConfig? BeginningAstray => gameStateStorage.Get().Player.Place.IsAstray ? Beginning : null;

    /// Where the day begins; none once the player has gone from there.
    public PositionConfig? Beginning =>
        !_hasBegun && gameStateStorage.Get().Player.Place is { IsKnown: true } place
            ? new() { Position = new(place.X, place.Y, place.Z), Rotation = Quaternion.Angles(0, place.Heading, 0) }
            : null;

    public void Tick()
    {
        if (Clock.Now < _nextLook)
            return;
        _nextLook = Clock.Now + Look;
        if (
            playerProvider.Unit is not { IsActive: true, State: { IsOnGround: true, IsDead: false }, Body: { Position: var at } body }
            || at.Y < BelowDeck
            || !gameStateStorage.IsStateExists()
            || curtains.IsInsideAnyLocker(at)
            || !Navigation.TryFindPoint(at, OffRoad, Areas.All, out _)
        )
            return;
        if (Beginning is { } beginning && Vector3.Distance(beginning.Position, at) < FirstSteps)
            return;
        var state = gameStateStorage.Get();
        var isOnMission = state.MainQuestSetProgress.AcceptedMissionChainId is not null;
        if (isOnMission && !(Errand is { } errand && Vector3.Distance(errand.PurePosition, at) > Astray))
        {
            _isUnsaved |= state.Player.Place.IsAstray;
            state.Player.Place.IsAstray = false;
            return;
        }
        _hasBegun = true;
        state.Player.Place = new()
        {
            IsKnown = true,
            IsAstray = isOnMission,
            X = at.X,
            Y = at.Y,
            Z = at.Z,
            Heading = body.Forward.Heading,
        };
        _isUnsaved = true;
    }

    /// Steps alone are not worth a save while the game goes on.
    public void Dispose()
    {
        if (_isUnsaved)
            gameStateStorage.Save();
    }
}
