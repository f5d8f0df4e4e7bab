using Art.City;

namespace Korrin.World;

/// A collider for vehicles, which is reused for one after another. It moves the units that stand on it.
public sealed class VehicleBody
{
    /// The radius in metres of the target for threads above the roof, and by how much heroes prefer the corner of a house to it.
    private const float HoldRadius = 0.3f;
    private const float LessWanted = 2;

    private static readonly Layers People = Layers.Of("Player", "Enemy", "TransparentUnit", "SkillUsing");
    private static readonly Dictionary<Body, (Shape, Vector3)> Forms = new(ReferenceEqualityComparer.Instance);
    private static readonly Collider[] Found = new Collider[8];

    private readonly SceneObject _object;
    private readonly Collider[] _parts;
    private readonly Transform _hold;

    /// Trains never stop: in front of them an area throws people onto the roof, who would otherwise be pushed along.
    private readonly SceneObject _front;

    public VehicleBody(Transform parent, IWebHandlesProvider? handles)
    {
        _object = new SceneObject("Vehicle", parent) { Layer = UnitUtils.CarObjectLayer, IsActive = false };
        _object.Add(new RigidBody { IsKinematic = true });
        _parts =
        [
            .. Enumerable
                .Range(0, Fleet.Things.Max(thing => thing.Bodies.Count))
                .Select(_ => new SceneObject("Part", _object.Transform) { Layer = UnitUtils.CarObjectLayer }.Add(new Collider())),
        ];
        var hold = new SceneObject("Hold", _object.Transform) { Layer = UnitUtils.WebInteractionLayer };
        hold.Add(new Collider { Shape = Shape.Sphere(HoldRadius) });
        if (handles is not null)
            hold.Add(new WebHandle { Type = WebHandleType.Car, ExtraCompensation = LessWanted }).Construct(handles);
        _hold = hold.Transform;
        _front = new SceneObject("Front", _object.Transform) { IsActive = false };
        _front.Transform.LocalAngles = new(-90, 0, 0); // its forward direction is up
        _front.Add(new Collider { Shape = Shape.Box(new(2.6f, 1.2f, 1.6f)), IsTrigger = true });
        _front.Add(
            new ForceJumpAreaTrigger
            {
                ForceDirection = _front.Transform,
                ForceStrength = 12,
                ForceDuration = 0.35f,
                Widest = 2,
            }
        );
    }

    public void Follow(Vehicle vehicle)
    {
        for (var i = 0; i < _parts.Length; i++)
        {
            var part = _parts[i];
            part.SceneObject.IsActive = i < vehicle.Kind.Bodies.Count;
            if (!part.SceneObject.IsActive)
                continue;
            (part.Shape, part.Center) = FormOf(vehicle.Kind.Bodies[i]);
            part.Transform.LocalScale = new(vehicle.Size);
        }
        _hold.LocalPosition = new(0, vehicle.Roof + HoldRadius, 0);
        _front.Transform.LocalPosition = new(0, 1, vehicle.Half + 0.6f);
        _front.IsActive = vehicle.Kind == Railway.Carriage;
        Move(vehicle);
        _object.IsActive = true;
    }

    public void Move(Vehicle vehicle) => _object.Transform.Place = new(vehicle.Picture.Position, Turn(vehicle));

    public void Rest() => _object.IsActive = false;

    /// Metres from the vehicle's front to the nearest unit in its way.
    public float Look(Vehicle vehicle, float reach)
    {
        var half = vehicle.Half;
        var turn = Turn(vehicle);
        var ahead = Vector3.Transform(Vector3.UnitZ, turn);
        // Units on the roof do not count, only those in front of the vehicle.
        var height = vehicle.Extent.Y * 0.6f;
        var middle = vehicle.Picture.Position + ahead * (half + reach / 2) + Vector3.UnitY * (height / 2 + 0.2f);
        var count = Current.Physics.Overlap(Shape.Box(new(vehicle.Extent.X, height, reach)), new(middle, turn), People, Found);
        var free = float.MaxValue;
        foreach (var person in Found.AsSpan(0, count))
            free = MathF.Min(free, Vector3.Dot(person.Bounds.Center - vehicle.Picture.Position, ahead) - half);
        return free;
    }

    /// The collider's shape, which all vehicles of a kind share.
    private static (Shape Shape, Vector3 Center) FormOf(Body body)
    {
        if (!Forms.TryGetValue(body, out var form))
        {
            var solid = body.At(default, 0, 1);
            Forms[body] = form = (CityScene.ShapeOf(solid), solid.Middle);
        }
        return form;
    }

    private static Quaternion Turn(Vehicle vehicle) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, vehicle.Picture.Heading);
}
