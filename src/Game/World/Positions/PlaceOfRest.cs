namespace Korrin.World;

/// Keeps the street in which the player stands between two missions: another day goes on there.
public sealed class PlaceOfRest(IPlayerProvider playerProvider, IGameStateStorage gameStateStorage, IDistrictLockersStorage curtains)
    : ITick,
        IDisposable
{
    private const float Look = 1; // seconds
    private const float OffRoad = 1; // metres
    private const float BelowDeck = -8;
    private const float FirstSteps = 3;

    private double _nextLook;
    private bool _hasBegun;
    private bool _isUnsaved;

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
            || gameStateStorage.Get() is not { MainQuestSetProgress.AcceptedMissionChainId: null } state
            || curtains.IsInsideAnyLocker(at)
            || !Navigation.TryFindPoint(at, OffRoad, Areas.All, out _)
        )
            return;
        if (Beginning is { } beginning && Vector3.Distance(beginning.Position, at) < FirstSteps)
            return;
        _hasBegun = true;
        state.Player.Place = new()
        {
            IsKnown = true,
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
