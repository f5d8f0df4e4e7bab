namespace Korrin.World;

/// A car of the street that somebody has to stop: by standing on its roof, or by breaking it.
public sealed class ChasedCar : SceneComponent
{
    /// How much larger it is than the car itself, so that it is hit before that.
    private const float Skin = 1.02f;

    /// Metres around the roof where one still stands on it.
    private const float Reach = 0.7f;

    /// Metres behind its back where whoever gets off comes down.
    private const float BehindIt = 0.8f;

    private const float ReinWidth = 0.03f;

    /// Metres above the roof at which a thread ends.
    private const float HoldHeight = 0.3f;

    /// Blows that the engine takes.
    private const int Toughness = 5;

    /// Metres a second that it goes for somebody who urges it on, and when nobody does.
    public const float TopSpeed = 17;
    private const float Walk = 9;

    private DestroyableObject _engine = null!;
    private Collider? _hold;
    private int _blows;
    private IUnit? _driver;
    private Ribbon _reins = null!;

    public required Car Car { get; init; }

    /// Where its hold for threads is made known; none where nobody throws any.
    public IWebHandlesProvider? Handles { get; init; }

    public bool IsBroken => _blows >= Toughness;
    public bool IsStanding => Car.Speed < 0.1f;
    public Vector3 Roof => Transform.Position + Vector3.Up * Car.Roof;

    public bool IsOnRoof(Vector3 feet) =>
        (feet - Transform.Position).Flat.Length() < Car.Half + Reach && MathF.Abs(feet.Y - Roof.Y) < Reach;

    /// Whether somebody stands on the roof and holds the reins.
    public bool IsDriven => _driver is not null;

    /// Whether whoever holds the reins wants it to stand, and it does.
    public bool IsReinedIn => IsStanding && Car.WantedSpeed == 0;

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

    /// Lets somebody on the roof hold the reins, until they get off or are thrown off.
    public void TakeReins(IUnit driver, AnimatorTriggerInfo holding)
    {
        _driver = driver;
        Car.WantedSpeed = Walk;
        driver.CombatManager.InterruptAll();
        driver.Movement.StopMove();
        driver.State.DisableMovementInput = driver.State.DisableSkillInput = true;
        driver.Animator.SetTrigger(holding);
        driver.State.Attributes.TryApply(UnitAttributesUtility.IsOnVehicle);
        _reins.SceneObject.IsActive = true;
    }

    /// x to the right, y ahead.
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
        if (!driver.IsExist)
            return;
        driver.State.DisableMovementInput = driver.State.DisableSkillInput = false;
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

    /// The street has its car back, with a driver.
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
        // It rolls on from under his feet: on its roof he would be carried along.
        if (isLeaving && driver.IsExist)
            driver.Body.Transform.Position = Roof - Transform.Forward * (Car.Half + BehindIt);
    }

    /// From one headlight through both hands to the other. The hands have moved before that.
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
