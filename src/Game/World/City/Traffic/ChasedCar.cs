namespace Korrin.World;

/// A car of the street that somebody has to stop: by standing on its roof, or by breaking it.
public sealed class ChasedCar : SceneComponent
{
    /// Metres by which it can be hit before the car itself, and around the roof where one still stands on it.
    private const float Skin = 0.06f;
    private const float Reach = 0.7f;

    /// Metres above the roof at which a thread ends.
    private const float HoldHeight = 0.3f;

    /// Blows that the engine takes.
    private const int Toughness = 5;

    private DestroyableObject _engine = null!;
    private Collider? _hold;
    private int _blows;

    public required Car Car { get; init; }

    /// Where its hold for threads is made known; none where nobody throws any.
    public IWebHandlesProvider? Handles { get; init; }

    public bool IsBroken => _blows >= Toughness;
    public bool IsStanding => Car.Speed < 0.1f;
    public Vector3 Roof => Transform.Position + Vector3.Up * (Car.Body.Lift + Car.Body.Size.Y) * Car.Size;

    public bool IsOnRoof(Vector3 feet) =>
        (feet - Transform.Position).Flat.Length() < Car.Half + Reach && MathF.Abs(feet.Y - Roof.Y) < Reach;

    /// Lets heroes zip to the roof, from farther away than to any other car. The larger the hold, the easier it is to aim at.
    public void OfferHold(float metresAcross)
    {
        if (Handles is null)
            return;
        if (_hold is null)
        {
            var hold = new SceneObject("Hold", Transform) { Layer = UnitUtils.WebInteractionLayer };
            hold.Transform.LocalPosition = new(0, Roof.Y - Transform.Position.Y + HoldHeight, 0);
            _hold = hold.Add(new Collider { Shape = Shape.Sphere(metresAcross / 2) });
            hold.Add(new WebHandle { Type = WebHandleType.MissionCar }).Construct(Handles);
        }
        _hold.Shape = Shape.Sphere(metresAcross / 2);
        _hold.SceneObject.IsActive = true;
    }

    public void WithdrawHold() => _hold?.SceneObject.IsActive = false;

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
