namespace Korrin.World;

/// Arranges chests and ticking suitcases around a point: the first one in the middle, the others farther away on both sides, as seen by the
/// hero. It also avoids things without colliders, such as bushes, chairs and the people who sit on them.
internal sealed class ChestRoom
{
    /// Metres around the point that are checked.
    private const float Reach = 15;

    /// Metres between two chests, so that a player at one of them is offered only that one.
    private const float ChestDistance = 4.5f;

    /// Metres to a ticking suitcase, so that a player who opens a chest is outside its explosion.
    private const float SuitcaseDistance = 6.5f;

    /// Metres by which a chest or suitcase is moved away when there is no room.
    private const float Aside = 1;

    /// Degrees between the outer places, seen from the middle.
    private const float BetweenPlaces = 120;

    /// Metres between the middle of a chest and that of a thing without a collider.
    private const float Apart = 1.4f;

    /// Metres: the height of a step that is no obstacle, and the free room above it for the chest and its lid.
    private const float Step = 0.3f;
    private static readonly Vector3 Size = new(1.8f, 0.7f, 1.8f);
    private static readonly Layers Things = Layers.Of("Environment", "EnvironmentDecor", "Car");

    private readonly List<(Vector3 At, float Radius)> _bodiless = [];
    private readonly List<Vector3> _taken = [];
    private readonly Vector3 _ahead;
    private Vector3 _middle;

    public ChestRoom(Vector3 around, Vector3 ahead)
    {
        (_middle, _ahead) = (around, ahead);
        foreach (var heap in CityScene.Heaps)
            Know(heap.At, heap.Radius + Size.X / 2);
        foreach (var who in CityScene.People.Concat(Scenes.FindAll<CityCrowd>().SelectMany(crowd => crowd.People)))
            if (who.Way == 0)
                Know(who.At, Apart);
        // Units do not count, because they can move away.
        foreach (var figure in Scenes.FindAll<Figure>())
            if (IsNear(figure.Transform.Position) && figure.Find<IUnit>(In.Parents) is null)
                Know(figure.Transform.Position, Apart);

        bool IsNear(Vector3 at) => Vector3.DistanceSquared(at, around) < Reach * Reach;

        void Know(Vector3 at, float radius)
        {
            if (IsNear(at))
                _bodiless.Add((at, radius));
        }
    }

    public Vector3 PlaceChest() => Take(ChestDistance);

    public Vector3 PlaceSuitcase() => Take(SuitcaseDistance);

    private Vector3 Take(float distance)
    {
        var way = _ahead.Turned(BetweenPlaces * (_taken.Count - 1.5f));
        var place = _taken.Count == 0 ? FindMiddle(way) : FindPlace(way, distance);
        _taken.Add(place);
        return place;
    }

    private Vector3 FindMiddle(Vector3 way)
    {
        for (var aside = Aside; !IsFree(_middle) && aside < SuitcaseDistance; aside += Aside)
            if (FreeGround.TryFind(_middle, way, aside, out var free, IsFree))
                _middle = free;
        return _middle;
    }

    private Vector3 FindPlace(Vector3 way, float distance)
    {
        for (var further = 0f; further < ChestDistance; further += Aside)
            if (FreeGround.TryFind(_middle, way, distance + further, out var free, IsApart))
                return free;
        return Ground.At(_middle + way * distance, 1, Ground.AnyDepth);

        bool IsApart(Vector3 at) => IsFree(at) && _taken.TrueForAll(other => Vector3.Distance(other, at) > distance - Aside / 2);
    }

    private bool IsFree(Vector3 ground) =>
        _bodiless.TrueForAll(thing => Vector3.Distance(thing.At, ground) >= thing.Radius)
        && !Physics.IsAnythingIn(Shape.Box(Size), Place.At(ground + Vector3.Up * (Step + Size.Y / 2)), Things);
}
