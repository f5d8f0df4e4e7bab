namespace Korrin.World;

/// Puts a place to zip to on every corner of a roof that looks out over a street. The houses stand below its object.
public sealed class RoofPerches : SceneComponent
{
    /// Metres: from the edge, over the roof so that it is seen from below, above the ground, free around it, and to the next one.
    private const float Inset = 0.25f, Lift = 0.5f, LeastHeight = 9, HeadRoom = 2, Outlook = 3, Radius = 0.3f, Spacing = 20;
    private static readonly Layers Walls = Layers.Of("Environment", "stage");

    private readonly HashSet<(int, int, int)> _taken = [];
    private IWebHandlesProvider? _provider;

    public void Construct(IWebHandlesProvider provider) => _provider = provider;

    protected override void OnStarted()
    {
        var perches = new SceneObject("Perches", Transform).Transform;
        var corners = new List<Vector3>();
        foreach (var house in FindAll<Collider>(In.Children))
        {
            if (house.SceneObject.Layer != UnitUtils.EnvironmentLayer || house.Bounds.Max.Y < LeastHeight) continue;
            corners.Clear();
            FindCorners(house.Shape, corners);
            var middle = house.Transform.Position;
            foreach (var corner in corners) TryAdd(house.Transform.ToWorld(corner), middle, perches);
        }
    }

    /// Of its upper face.
    private static void FindCorners(Shape shape, List<Vector3> corners)
    {
        var half = shape.Size / 2;
        if (shape.Kind == ShapeKind.Box) corners.AddRange([new(-half.X, half.Y, -half.Z), new(-half.X, half.Y, half.Z), half, new(half.X, half.Y, -half.Z)]);
        if (shape.Kind != ShapeKind.Hull) return;
        var top = shape.Source!.Bounds.Max.Y;
        foreach (var vertex in shape.Source.Vertices)
            if (vertex.Position.Y > top - Inset) corners.Add(vertex.Position);
    }

    private void TryAdd(Vector3 corner, Vector3 middle, Transform perches)
    {
        var outwards = (corner - middle).Flat.Normalized;
        var place = corner - outwards * Inset + Vector3.Up * Lift;
        if (!IsFree(place + Vector3.Up * HeadRoom, HeadRoom / 2) || !IsFree(place + outwards * Outlook, 1) || !_taken.Add(CellOf(place))) return;
        var perch = new SceneObject("Perch", perches) { Layer = UnitUtils.WebInteractionLayer };
        perch.Transform.Place = Place.Facing(place, outwards);
        perch.Add(new Collider { Shape = Shape.Sphere(Radius) });
        var handle = perch.Add(new WebHandle());
        if (_provider is not null) handle.Construct(_provider);
    }

    private static (int, int, int) CellOf(Vector3 at) => ((int)MathF.Floor(at.X / Spacing), (int)MathF.Floor(at.Y / Spacing), (int)MathF.Floor(at.Z / Spacing));
    private static bool IsFree(Vector3 at, float radius) => !Physics.IsAnythingIn(Shape.Sphere(radius), Place.At(at), Walls);
}
