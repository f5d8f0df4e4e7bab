namespace Korrin.World;

/// Creates zip targets along the edges of roofs that face a street, on lamps, and on beams, rails and ledges that a hero can walk along.
/// The houses are children of its object.
public sealed class RoofPerches : SceneComponent
{
    /// Metres from the edge of the roof inwards, and above the roof so that the perch is seen from below.
    private const float Inset = 0.25f;
    private const float Lift = 0.5f;

    /// The least height in metres of a roof with perches.
    private const float LeastHeight = 9;

    /// Metres from a perch to the middle of the space that must be free: above the perch, and towards the street.
    private const float HeadRoom = 2;
    private const float Outlook = 3;

    /// Metres: the radius of a perch's collider, and the distance to the next perch.
    private const float Radius = 0.3f;
    private const float Spacing = 8;

    /// Metres: the least length of a beam, its greatest width and thickness, and its least height above the ground.
    private const float BeamLength = 5;
    private const float BeamWidth = 1.3f;
    private const float LeastBeamHeight = 5;

    /// The greatest vertical share of a beam's direction.
    private const float Steepest = 0.3f;

    /// Metres: the radius of the space above a beam that must be free, and the thickness of the perch's collider.
    private const float Shoulders = 0.35f;
    private const float BeamDepth = 0.3f;

    /// Metres: the least height and the greatest radius of a lamp. Trees are thicker.
    private const float LeastLampHeight = 4;
    private const float LampRadius = 0.2f;

    /// The number of colliders and free spaces that are checked in one frame.
    private const int LooksAFrame = 400;
    private static readonly Layers Walls = Layers.Of("Environment", "stage");

    private readonly HashSet<(int, int, int)> _taken = [];
    private IWebHandlesProvider? _provider;
    private int _looks;

    public void Construct(IWebHandlesProvider provider) => _provider = provider;

    protected override void OnStarted() => StartRoutine(Build());

    /// Places the perches over many frames: the city has thousands of colliders, and no player zips in the first second.
    private Routine Build()
    {
        var perches = new SceneObject("Perches", Transform).Transform;
        var corners = new List<Vector3>();
        foreach (var house in FindAll<Collider>(In.Children))
        {
            if (++_looks > LooksAFrame)
            {
                _looks = 0;
                yield return Wait.Frame;
            }
            TryAddBeam(house, perches);
            TryAddLamp(house, perches);
            if (house.SceneObject.Layer != UnitUtils.EnvironmentLayer || house.Bounds.Max.Y < LeastHeight)
                continue;
            corners.Clear();
            FindCorners(house.Shape, corners);
            for (var i = 0; i < corners.Count; i++)
                AddAlong(house.Transform.ToWorld(corners[i]), house.Transform.ToWorld(corners[(i + 1) % corners.Count]), perches);
        }
    }

    /// Finds the corners of a roof's upper face, clockwise.
    private static void FindCorners(Shape shape, List<Vector3> corners)
    {
        var half = shape.Size / 2;
        if (shape.Kind == ShapeKind.Box)
            corners.AddRange([new(-half.X, half.Y, -half.Z), new(-half.X, half.Y, half.Z), half, new(half.X, half.Y, -half.Z)]);
        if (shape.Kind != ShapeKind.Hull)
            return;
        var top = shape.Source!.Bounds.Max.Y;
        foreach (var vertex in shape.Source.Vertices)
            if (vertex.Position.Y > top - Inset)
                corners.Add(vertex.Position);
        var middle = shape.Source.Bounds.Center;
        corners.Sort((one, other) => (one - middle).Heading.CompareTo((other - middle).Heading));
    }

    private void AddAlong(Vector3 corner, Vector3 next, Transform perches)
    {
        var outwards = (next - corner).Flat.Normalized.Turned(-90);
        var parts = MathF.Ceiling(Vector3.Distance(corner, next) / Spacing);
        for (var i = 0; i < parts; i++)
            TryAdd(Vector3.Blend(corner, next, (i + 0.5f) / parts), outwards, perches);
    }

    private void TryAdd(Vector3 edge, Vector3 outwards, Transform perches)
    {
        var place = edge - outwards * Inset + Vector3.Up * Lift;
        if (!IsFree(place + Vector3.Up * HeadRoom, HeadRoom / 2) || !IsFree(place + outwards * Outlook, 1) || !_taken.Add(CellOf(place)))
            return;
        AddPlace("Perch", Place.Facing(place, outwards), Shape.Sphere(Radius), perches);
    }

    private void TryAddLamp(Collider post, Transform perches)
    {
        if (post.Shape.Kind != ShapeKind.Capsule || post.Shape.Radius > LampRadius || post.Shape.Height < LeastLampHeight)
            return;
        var top = post.Transform.Position + Vector3.Up * (post.Shape.Height / 2);
        if (IsFree(top + Vector3.Up * HeadRoom, HeadRoom / 2))
            AddPlace("Lamp", new(top, post.Transform.Rotation), Shape.Sphere(Radius), perches);
    }

    /// Adds a perch on top of a collider that is shaped like a beam. The perch's x axis runs along the beam.
    private void TryAddBeam(Collider beam, Transform perches)
    {
        var size = beam.Shape.Size;
        var length = MathF.Max(size.X, size.Z);
        var width = MathF.Min(size.X, size.Z);
        var isBeam = beam.Shape.Kind == ShapeKind.Box && length >= BeamLength && width <= BeamWidth && size.Y <= BeamWidth;
        if (!isBeam || beam.Bounds.Min.Y < LeastBeamHeight)
            return;
        var along = size.X > size.Z ? beam.Transform.Right : beam.Transform.Forward;
        var top = beam.Transform.Position + Vector3.Up * (size.Y / 2);
        if (MathF.Abs(along.Y) > Steepest || !IsFree(top + Vector3.Up * (HeadRoom - Shoulders), Shoulders) || !_taken.Add(CellOf(top)))
            return;
        AddPlace("Beam", Place.Facing(top, along.Turned(-90)), Shape.Box(new(length, BeamDepth, width)), perches);
    }

    private void AddPlace(string name, Place place, Shape shape, Transform perches)
    {
        var perch = new SceneObject(name, perches) { Layer = UnitUtils.WebInteractionLayer };
        perch.Transform.Place = place;
        perch.Add(new Collider { Shape = shape });
        var handle = perch.Add(new WebHandle());
        if (_provider is not null)
            handle.Construct(_provider);
    }

    private static (int, int, int) CellOf(Vector3 at) =>
        ((int)MathF.Floor(at.X / Spacing), (int)MathF.Floor(at.Y / Spacing), (int)MathF.Floor(at.Z / Spacing));

    private bool IsFree(Vector3 at, float radius)
    {
        _looks++;
        return !Physics.IsAnythingIn(Shape.Sphere(radius), Place.At(at), Walls);
    }
}
