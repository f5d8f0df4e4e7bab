namespace Korrin.World;

/// Finds free places for chests around a point. It also avoids things without colliders, such as bushes, chairs and the people who sit on
/// them.
internal sealed class ChestRoom
{
    /// Metres around the point that are checked.
    private const float Reach = 15;

    /// Metres between the middle of a chest and that of a thing without a collider.
    private const float Apart = 1.4f;

    /// Metres: the height of a step that is no obstacle, and the free room above it for the chest and its lid.
    private const float Step = 0.3f;
    private static readonly Vector3 Size = new(1.8f, 0.7f, 1.8f);
    private static readonly Layers Things = Layers.Of("Environment", "EnvironmentDecor", "Car");

    private readonly List<(Vector3 At, float Radius)> _bodiless = [];

    public ChestRoom(Vector3 around)
    {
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

    public bool IsFree(Vector3 ground) =>
        _bodiless.TrueForAll(thing => Vector3.Distance(thing.At, ground) >= thing.Radius)
        && !Physics.IsAnythingIn(Shape.Box(Size), Place.At(ground + Vector3.Up * (Step + Size.Y / 2)), Things);
}
