using Art.City;

namespace Korrin.World;

/// What makes vehicles solid, one after another. It carries along who stands on it.
public sealed class VehicleBody
{
    /// Metres of the hold above its roof, and by how much heroes who zip would rather have the corner of a house.
    private const float HoldRadius = 0.3f;
    private const float LessWanted = 2;

    private static readonly Layers People = Layers.Of("Player", "Enemy", "TransparentUnit", "SkillUsing");
    private static readonly Collider[] Found = new Collider[8];

    private readonly SceneObject _object;
    private readonly Collider _collider;

    /// What stands on a car behind its bonnet.
    private readonly Collider _cabin;
    private readonly Transform _hold;

    public VehicleBody(Transform parent, IWebHandlesProvider? handles)
    {
        _object = new SceneObject("Vehicle", parent) { Layer = UnitUtils.CarObjectLayer, IsActive = false };
        _object.Add(new RigidBody { IsKinematic = true });
        _collider = _object.Add(new Collider { Shape = Shape.Box(Vector3.One) });
        _cabin = new SceneObject("Cabin", _object.Transform) { Layer = UnitUtils.CarObjectLayer }.Add(
            new Collider { Shape = Shape.Box(Vector3.One) }
        );
        var hold = new SceneObject("Hold", _object.Transform) { Layer = UnitUtils.WebInteractionLayer };
        hold.Add(new Collider { Shape = Shape.Sphere(HoldRadius) });
        if (handles is not null)
            hold.Add(new WebHandle { Type = WebHandleType.Car, ExtraCompensation = LessWanted }).Construct(handles);
        _hold = hold.Transform;
    }

    public void Follow(Vehicle vehicle)
    {
        var size = vehicle.Body.Size;
        var bonnet = vehicle.Body.Bonnet;
        var height = bonnet.Y > 0 ? bonnet.Y : size.Y;
        Fit(_collider, new(0, height), size.Z);
        _cabin.SceneObject.IsActive = bonnet.Y > 0;
        if (bonnet.Y > 0)
            Fit(_cabin, new(height, size.Y), size.Z - bonnet.X);
        _hold.LocalPosition = new(0, (vehicle.Body.Foot.Y + vehicle.Body.Size.Y) * vehicle.Size + HoldRadius, 0);
        Move(vehicle);
        _object.IsActive = true;

        // From the back on, between two heights.
        void Fit(Collider part, Vector2 heights, float length)
        {
            part.Shape = Shape.Box(new Vector3(size.X, heights.Y - heights.X, length) * vehicle.Size);
            part.Center = new Vector3(0, vehicle.Body.Foot.Y + (heights.X + heights.Y) / 2, (length - size.Z) / 2) * vehicle.Size;
        }
    }

    public void Move(Vehicle vehicle) => _object.Transform.Place = new(vehicle.Picture.Position, Turn(vehicle));

    public void Rest() => _object.IsActive = false;

    /// Metres from its front to the nearest of those who stand on its way.
    public float Look(Vehicle vehicle, float reach)
    {
        var half = vehicle.Half;
        var turn = Turn(vehicle);
        var ahead = Vector3.Transform(Vector3.UnitZ, turn);
        // Units on the roof do not count, only those before the bonnet.
        var height = vehicle.Body.Size.Y * vehicle.Size * 0.6f;
        var middle = vehicle.Picture.Position + ahead * (half + reach / 2) + Vector3.UnitY * (height / 2 + 0.2f);
        var count = Current.Physics.Overlap(
            Shape.Box(new(vehicle.Body.Size.X * vehicle.Size, height, reach)),
            new(middle, turn),
            People,
            Found
        );
        var free = float.MaxValue;
        foreach (var person in Found.AsSpan(0, count))
            free = MathF.Min(free, Vector3.Dot(person.Bounds.Center - vehicle.Picture.Position, ahead) - half);
        return free;
    }

    private static Quaternion Turn(Vehicle vehicle) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, vehicle.Picture.Heading);
}
