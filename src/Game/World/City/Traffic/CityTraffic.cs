using Art.City;

namespace Korrin.World;

/// Moves the city's cars, trains, boats and gulls, and the big wheel. Vehicles near the camera have colliders and stop for people; the
/// others are only drawn.
public sealed class CityTraffic : SceneComponent
{
    /// Metres from the camera within which a vehicle gets a collider, and beyond which it loses it again.
    private const float NearRadius = 55;
    private const float LeaveRadius = 70;

    /// Drivers look as far ahead as they drive in this many seconds, and at least this many metres.
    private const float LookSeconds = 1.4f;
    private const float LeastLook = 4;
    private const int MostBodies = 28;
    private const int Turns = 6; // updates until it is each car's turn to look again

    public required Material LightOnRoad { get; init; }

    /// Metres below the sea. While the ship below the city is visible, boats whose course crosses it are hidden there.
    private const float Sunk = 50;

    private readonly CarFlow _flow = new();
    private readonly Trains _trains = new();
    private readonly (Fleet.Course Course, Vehicle Boat)[] _boats =
    [
        .. Fleet.Boats.Select(course => (course, new Vehicle(course.Thing, course.Tint, course.Size))),
    ];
    private readonly WheelRide _wheel = new();
    private readonly Gulls _gulls = new();
    private readonly List<Vehicle> _near = [];
    private readonly Stack<VehicleBody> _idle = [];
    private Vehicle[] _all = [];
    private EngineSounds? _engines;

    /// The registry of targets for threads; null when the city is shown without a game.
    private IWebHandlesProvider? _handles;
    private int _turn;

    public void Construct(SoundShelf shelf, IWebHandlesProvider handles)
    {
        _engines = Device.HasSound ? new(Transform, shelf) : null;
        _handles = handles;
    }

    protected override void OnCreated()
    {
        _all = [.. _flow.Cars, .. _trains.Carriages, .. _boats.Select(boat => boat.Boat), .. _wheel.Gondolas];
        for (var i = 0; i < MostBodies; i++)
            _idle.Push(new(Transform, _handles));
        Go(0);
        Add(
            new SceneryMovers
            {
                All = [.. _flow.Cars.Select(car => car.Picture)],
                Lights = CarLights,
                Materials = [LightOnRoad],
            }
        );
        Add(new SceneryMovers { All = [.. _all.Except(_flow.Cars).Select(vehicle => vehicle.Picture), _wheel.Spokes, .. _gulls.All] });
    }

    protected override void OnFrame() => Go(Current.Clock.Delta);

    /// Turns the nearest van into a car without a driver, until the returned object is destroyed.
    public ChasedCar Chase(Vector3 near)
    {
        var car = _flow
            .Cars.Where(car => car is { IsRunaway: false, Lane.IsTurn: false } && car.Kind == Traffic.Van)
            .MinBy(car => Vector3.DistanceSquared(car.Picture.Position, near))!;
        return new SceneObject("ChasedCar") { Layer = UnitUtils.DestroyableObjectLayer }.Add(
            new ChasedCar { Car = car, Handles = _handles }
        );
    }

    private void Go(float delta)
    {
        var now = Current.Clock.Now;
        var camera = Current.Graphics.MainCamera;
        var eye = camera?.Transform.Position ?? default;
        _flow.Drive(delta, now, eye);
        _trains.Run(delta);
        var ship = Current.Graphics.Air.Vessel is { Clearness: > 0 } seen ? seen : null;
        foreach (var (course, boat) in _boats)
        {
            var (at, heading) = course.At(now);
            if (ship?.IsBelow(at) == true)
                at.Y -= Sunk;
            boat.Picture.MoveTo(at, heading);
        }
        _wheel.Turn(now);
        _gulls.Fly(now, delta, eye);
        if (camera is null)
            return;
        KeepSolid(eye);
        _engines?.Update(_near, eye, delta);
    }

    private void KeepSolid(Vector3 eye)
    {
        for (var i = _turn = (_turn + 1) % Turns; i < _all.Length; i += Turns)
        {
            var vehicle = _all[i];
            if (vehicle.Solid is null && _idle.Count > 0 && IsWithin(vehicle, eye, NearRadius))
            {
                vehicle.Solid = _idle.Pop();
                vehicle.Solid.Follow(vehicle);
                _near.Add(vehicle);
            }
        }
        for (var i = _near.Count - 1; i >= 0; i--)
        {
            var vehicle = _near[i];
            if (IsWithin(vehicle, eye, LeaveRadius))
            {
                vehicle.Solid!.Move(vehicle);
                if (i % Turns == _turn && vehicle is Car car)
                    car.Free = car.Solid!.Look(car, LeastLook + car.Speed * LookSeconds);
                continue;
            }
            vehicle.Solid!.Rest();
            _idle.Push(vehicle.Solid);
            vehicle.Solid = null;
            vehicle.Free = float.MaxValue;
            _near.RemoveAt(i);
        }
    }

    private static bool IsWithin(Vehicle vehicle, Vector3 eye, float radius) =>
        Vector3.DistanceSquared(vehicle.Picture.Position, eye) < radius * radius;

    /// The light of each car on the road in front of it and behind it.
    private static readonly (Vector3, Vector2, Color)[] CarLights =
    [
        (new(0, 0.04f, 6.2f), new(4.2f, 9), new(1, 0.88f, 0.66f, 0.2f)),
        (new(0, 0.04f, -3.4f), new(3, 2.8f), new(1, 0.18f, 0.1f, 0.24f)),
    ];
}
