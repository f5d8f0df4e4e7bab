using Art.City;

namespace Korrin.World;

/// Saves the place in the street or on a roof where the player is between two missions, or after leaving a mission's fight. The next
/// session starts there.
public sealed class PlaceOfRest(IPlayerProvider playerProvider, IGameStateStorage gameStateStorage, IDistrictLockersStorage curtains)
    : ITick,
        IDisposable
{
    private const float Look = 1; // seconds between two checks

    /// Metres: the height below which the halls below the city lie.
    public const float BelowDeck = -8;

    /// Metres from the player to ground that can be walked on.
    private const float OffRoad = 1;

    /// Metres: how far above and below the feet a roof is looked for (heroes also stand on things that stand on it), and the free height
    /// above them. `Level` is the least upward part of the roof's normal.
    private const float Sole = 0.5f;
    private const float Bench = 1.5f;
    private const float Sky = 60;
    private const float Level = 0.8f;

    /// Metres from the place where the session started within which no other place is saved, and metres from the mission's errand beyond
    /// which the player counts as gone away.
    private const float FirstSteps = 3;
    private const float Astray = 100;

    private double _nextLook;
    private bool _hasBegun;
    private bool _isUnsaved;

    /// Where the accepted mission waits for a player who has gone away; null while it needs the player at once.
    public IPointOfInterestPositionProvider? Errand { get; set; }

    /// Where the session starts if the player had left the mission's fight; otherwise null.
    public PositionConfig? BeginningAstray => gameStateStorage.Get().Player.Place.IsAstray ? Beginning : null;

    /// Where the session starts; null once the player has moved away from there.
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
            || !gameStateStorage.IsStateExists()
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
        if (at.Y < BelowDeck || curtains.IsInsideAnyLocker(at) || !(Navigation.TryFindPoint(at, OffRoad, Areas.All, out _) || IsOnRoof(at)))
            return;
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

    /// Roofs cannot be walked to, but heroes get off them. Elsewhere beside the streets, such as between two walls, a hero may be stuck,
    /// and should not wake there again.
    private static bool IsOnRoof(Vector3 at) =>
        Ground.TryFind(at, Sole, Bench, out var roof)
        && roof.Normal.Y > Level
        && roof.Collider!.SceneObject.Name == nameof(Matter.House)
        && !Physics.Cast(new(at + Vector3.Up * Sole, Vector3.Up), Sky, Ground.Solid, out _);

    /// Moving about is not worth a save during the game, so it is saved here.
    public void Dispose()
    {
        if (_isUnsaved)
            gameStateStorage.Save();
    }
}
