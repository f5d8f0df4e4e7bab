namespace Korrin.World;

/// A car of the street that somebody has to stop: by standing on its roof, or by breaking it.
public sealed class ChasedCar : SceneComponent
{
    /// Metres by which it can be hit before the car itself, and around the roof where one still stands on it.
    private const float Skin = 0.06f;
    private const float Reach = 0.7f;

    /// Blows that the engine takes.
    private const int Toughness = 5;

    private DestroyableObject _engine = null!;
    private int _blows;

    public required Car Car { get; init; }

    public bool IsBroken => _blows >= Toughness;
    public bool IsStanding => Car.Speed < 0.1f;
    public Vector3 Roof => Transform.Position + Vector3.Up * (Car.Body.Lift + Car.Body.Size.Y) * Car.Size;

    public bool IsOnRoof(Vector3 feet) =>
        (feet - Transform.Position).Flat.Length() < Car.Half + Reach && MathF.Abs(feet.Y - Roof.Y) < Reach;

    /// Brakes. The street behind it waits.
    public void Stop() => Car.IsHeld = true;

    protected override void OnCreated()
    {
        Car.IsRunaway = true;
        var size = Car.Body.Size * Car.Size + new Vector3(Skin);
        Add(new RigidBody { IsKinematic = true });
        Add(new Collider { Shape = Shape.Box(size), Center = new(0, Car.Body.Lift * Car.Size + size.Y / 2, 0) });
        _engine = Add(new DestroyableObject { HideOnDestroy = false, KeepRigidbodyOnRestore = true });
        Follow();
    }

    protected override void OnFrame()
    {
        if (_engine.IsDestroyed && ++_blows < Toughness)
            _engine.Restore();
        Follow();
    }

    /// The street has its car back, with a driver.
    protected override void OnGone() => Car.IsRunaway = Car.IsHeld = false;

    private void Follow() =>
        Transform.Place = new(Car.Picture.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, Car.Picture.Heading));
}
