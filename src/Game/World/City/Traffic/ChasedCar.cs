namespace Korrin.World;

/// A car that the player has to stop, by driving it from its roof or by breaking it.
public sealed class ChasedCar : SceneComponent
{
    /// How much larger the target is than the car's own body, so that attacks hit the target first.
    private const float Skin = 1.02f;

    /// Metres around the roof that still count as standing on it.
    private const float Reach = 0.7f;

    /// Metres behind the car where a hero who gets off is placed.
    private const float BehindIt = 0.8f;

    private const float ReinWidth = 0.03f;

    /// Metres above the roof at which a thread is attached.
    private const float HoldHeight = 0.3f;

    /// The number of hits that the engine withstands.
    private const int Toughness = 5;

    /// Metres a second with a hero on the roof: the greatest speed, and the speed while the hero neither accelerates nor brakes.
    public const float TopSpeed = 17;
    private const float Walk = 9;

    private DestroyableObject _engine = null!;
    private Collider? _hold;
    private int _blows;
    private IUnit? _driver;
    private Ribbon _reins = null!;

    public required Car Car { get; init; }

    /// Where the car's target for threads is registered; null in places without heroes.
    public IWebHandlesProvider? Handles { get; init; }

    public bool IsBroken => _blows >= Toughness;
    public bool IsStanding => Car.Speed < 0.1f;
    public Vector3 Roof => Transform.Position + Vector3.Up * Car.Roof;

    public bool IsOnRoof(Vector3 feet) =>
        (feet - Transform.Position).Flat.Length() < Car.Half + Reach && MathF.Abs(feet.Y - Roof.Y) < Reach;

    /// Whether a hero stands on the roof and drives the car.
    public bool IsDriven => _driver is not null;

    /// Whether the hero on the roof has stopped the car.
    public bool IsReinedIn => IsStanding && Car.WantedSpeed == 0;

    /// Adds a target for threads to the roof, with a longer range than those of other cars. A larger target is easier to aim at.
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

    /// Brakes. The traffic behind it waits.
    public void Stop() => Car.IsHeld = true;

    /// Lets a hero on the roof drive the car until they get off or are thrown off.
    public void TakeReins(IUnit driver, AnimatorTriggerInfo holding)
    {
        _driver = driver;
        Car.WantedSpeed = Walk;
        driver.CombatManager.InterruptAll();
        driver.Movement.StopMove();
        driver.Input.Hold(this, InputHold.Controls);
        driver.Animator.SetTrigger(holding);
        driver.State.Attributes.TryApply(UnitAttributesUtility.IsOnVehicle);
        _reins.SceneObject.IsActive = true;
    }

    /// X steers to the right, Y accelerates.
    public void Steer(Vector2 direction, bool isBraking)
    {
        Car.Steering = direction.X;
        Car.WantedSpeed =
            isBraking || direction.Y < 0 ? 0
            : direction.Y > 0 ? TopSpeed
            : Walk;
    }

    public void DropReins()
    {
        if (_driver is not { } driver)
            return;
        _driver = null;
        _reins.SceneObject.IsActive = false;
        Car.WantedSpeed = null;
        driver.Input.Release(this);
        if (!driver.IsExist)
            return;
        driver.Animator.InterruptToIdle();
        driver.State.Attributes.TryRemove(UnitAttributesUtility.IsOnVehicle);
        driver.State.Attributes.TryRemove(UnitAttributesUtility.RequestToLeaveVehicle);
    }

    protected override void OnCreated()
    {
        Car.IsRunaway = true;
        Add(new RigidBody { IsKinematic = true });
        foreach (var body in Car.Kind.Bodies)
        {
            var solid = body.At(default, 0, Car.Size * Skin);
            Add(new Collider { Shape = CityScene.ShapeOf(solid), Center = solid.Middle });
        }
        _reins = new SceneObject("Reins", Transform) { IsActive = false }.Add(
            new Ribbon { Materials = [Assets.Load<Material>("Effects/Materials/Thread")], Width = ReinWidth }
        );
        _engine = Add(new DestroyableObject { HideOnDestroy = false, KeepRigidbodyOnRestore = true });
        Follow();
    }

    protected override void OnFrame()
    {
        if (_engine.IsDestroyed && ++_blows < Toughness)
            _engine.Restore();
        Follow();
    }

    /// Returns the car to the traffic, with a driver.
    protected override void OnGone()
    {
        DropReins();
        Car.IsRunaway = Car.IsHeld = false;
    }

    private void Follow()
    {
        Transform.Place = new(Car.Picture.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, Car.Picture.Heading));
        if (_driver is not { } driver)
            return;
        var isLeaving = driver.HasAttribute(UnitAttributesUtility.RequestToLeaveVehicle);
        if (driver is { IsExist: true, State.IsDead: false } && !isLeaving)
            driver.Body.Transform.Place = new(Roof, Transform.Rotation);
        else
            DropReins();
        // Places the hero behind the car: on the roof they would be carried along.
        if (isLeaving && driver.IsExist)
            driver.Body.Transform.Position = Roof - Transform.Forward * (Car.Half + BehindIt);
    }

    /// Draws the reins from one headlight through both hands to the other. Runs late, after the hands have moved.
    protected override void OnLateFrame()
    {
        if (_driver is not { Animator.Bones: var bones })
            return;
        var light = Car.Extent / 2;
        _reins.SetPoints([
            Transform.ToWorld(new(-light.X, light.Y, light.Z)),
            bones.GetBone(HumanBone.LeftHand).Position,
            bones.GetBone(HumanBone.RightHand).Position,
            Transform.ToWorld(new(light.X, light.Y, light.Z)),
        ]);
    }
}
