using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Playthroughs.Threads;

public sealed class Zips : IDisposable
{
    private static readonly Vector3 Top = new(0, 14, 30);

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;
    private readonly IWebPositionProvider _points;
    private readonly IUnit _hero;

    public Zips()
    {
        Course.AddBox("Ground", new(0, -1, 50), new(400, 2, 400), "stage");
        Course.AddBox("Tower", Top with { Y = 7 }, new(3, 14, 3), "Environment");
        var place = new SceneObject("Place") { Layer = UnitUtils.WebInteractionLayer };
        place.Transform.Position = Top + Vector3.Up * 0.3f;
        place.Add(new Collider { Shape = Shape.Sphere(0.3f) });
        place.Add(new WebHandle());

        _lab = new() { TeachesFighting = true };
        _hero = _lab.MakeHero("Zidavo", new(0, 18, 0));
        _points = Scenes.Services.Get<IWebPositionProvider>();
        _points.SetConfigurationForUnit(_hero);
        Play(0.4f);
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Lands_where_the_aim_points_and_perches()
    {
        AimAt(Top);
        Assert.True(_points.HasZipPoint);
        Press();
        Play(2);
        Assert.Equal(Top.Z, _hero.Body.Position.Z, 0.1f);
        Assert.Equal(Top.Y, _hero.Body.Position.Y, 0.1f);
        Assert.Equal(nameof(SittingOnPillarMovementState), _hero.Movement.CurrentMoveTactic);
    }

    /// Express Plus: the leap out of a zip that began in the air rises, and gravity takes over only after it.
    [Fact]
    public void Held_to_its_end_it_leaps_on_and_rises()
    {
        _hero.CombatManager.PassiveSkills!.Add(Assets.Load<PassiveSkillModel>("Skills/Web/WebZipLaunch"));
        AimAt(Top);
        var highest = 0f;
        for (var frame = 0; frame < 180; frame++)
        {
            _lab.Input.Press("WebZip");
            _engine.Update();
            highest = MathF.Max(highest, _hero.Body.Position.Y);
        }
        Assert.InRange(highest - Top.Y, 4.5f, 7);
    }

    [Fact]
    public void Is_marked_and_otherwise_where_a_mission_wants_the_hero()
    {
        var goals = new Goals();
        var watched = new Watched();
        var mark = new SceneObject("Mark").Add(new WebIndicatorView { GeneralStyle = new("Ring"), MissionStyle = new("Goal") });
        mark.Construct(_points, Scenes.Services.Get<IPlayerProvider>(), goals, watched);
        (bool, bool) Shown() => (mark.GeneralStyle.IsActive, mark.MissionStyle.IsActive);
        AimAt(Top);
        Play(0.1f);
        Assert.Equal((true, false), Shown());
        watched.IsWatching = true;
        Play(0.1f);
        Assert.Equal((false, false), Shown());
        watched.IsWatching = false;

        goals.Add(
            new MissionPointOfInterest(new PointOfInterestStaticPositionProvider(Top with { Y = 0, X = 5 }), IndicatorType.SideMission)
        );
        Play(0.5f);
        Assert.Equal((false, true), Shown());
        AimAt(new(0, 60, -30));
        Play(0.1f);
        Assert.Equal((false, false), Shown());
    }

    [Theory]
    [InlineData(5)]
    [InlineData(25)]
    [InlineData(60)]
    public void Broken_off_it_is_an_ordinary_fall(int frame)
    {
        AimAt(Top);
        Press();
        Play(frame / 60f);
        _hero.CombatManager.InterruptAll();
        Assert.True(_hero.Body.Gravity && _hero.Body.CharacterController.DetectsCollisions);
        Assert.Equal(UnitUtils.PlayerLayer, _hero.Body.Transform.SceneObject.Layer);
        Play(4);
        Assert.True(_hero.State.IsOnGround && !_hero.HasAttribute(UsingSkill));
    }

    [Fact]
    public void Where_there_is_no_place_it_darts_ahead_and_stops_before_a_wall()
    {
        Course.AddBox("Wall", new(40, 15, 0), new(2, 40, 40), "Environment");
        _hero.Body.Forward = Vector3.Right;
        _hero.Body.Transform.Position = new(30, 18, 0);
        AimAt(new(100, 18, 0));
        Assert.False(_points.HasZipPoint);
        Press();
        Play(0.8f);
        Assert.InRange(_hero.Body.Position.X, 33, 39);
    }

    [Fact]
    public void Out_of_a_leap_over_a_car_it_stays_above_the_street_and_the_next_leap_is_no_faster_than_a_run()
    {
        foreach (var at in (ReadOnlySpan<float>)[60, 84])
            Course.AddBox("Car", new(at, 0.6f, 0), new(0.6f, 1.2f, 6), "Environment");
        _hero.Body.Transform.Position = new(54, 0, 0);
        _lab.Camera.Look(Vector3.Right);
        var leap = _hero.CombatManager.ActiveSkills!.Get("Vault")!;
        RunUntil(leap.IsUsed);
        Play(0.13f);
        Press();
        RunUntil(() => _hero.State.IsOnGround && !_hero.HasAttribute(UsingSkill));
        Assert.InRange(_hero.Body.Position.X, 75, 83);
        RunUntil(leap.IsUsed);
        Assert.InRange(_hero.Body.HorizontalVelocity.Length(), 5, _hero.Movement.MaxSpeed + 0.1f);

        void RunUntil(Func<bool> isThere)
        {
            for (var i = 0; !isThere(); i++)
            {
                Assert.True(i < 180 && _hero.Body.Position.Y > -0.01f, $"{_hero.Body.Position}");
                _lab.Drive(_hero, new(0, 1));
                _engine.Update();
            }
        }
    }

    [Fact]
    public void Walks_along_a_beam_and_no_further()
    {
        var yard = new SceneObject("Yard");
        var beam = new SceneObject("Beam", yard.Transform) { Layer = UnitUtils.EnvironmentLayer };
        beam.Transform.Position = new(-30, 14, 0);
        beam.Add(new Collider { Shape = Shape.Box(new(0.5f, 0.5f, 8)) });
        Scenes.Services.Inject(yard.Add(new RoofPerches()));
        Play(0.1f);
        AimAt(new(-30, 14.3f, 0));
        Assert.True(_points.HasZipPoint);
        Press();
        Play(2.5f);
        Assert.Equal(nameof(SittingOnPillarMovementState), _hero.Movement.CurrentMoveTactic);
        for (var i = 0; i < 240; i++)
        {
            _lab.Drive(_hero, new(1, 0));
            _engine.Update();
        }
        Assert.True(_hero.Body.Position.Y > 14, $"{_hero.Body.Position} {_hero.Movement.CurrentMoveTactic}");
        Assert.InRange(MathF.Abs(_hero.Body.Position.Z), 2.5f, 4.2f);
    }

    [Fact]
    public void Whoever_looks_up_from_the_street_gets_to_a_lamp_and_to_the_middle_of_a_long_roof()
    {
        var street = new SceneObject("Street");
        Add("House", UnitUtils.EnvironmentLayer, new(0, 6, -35), Shape.Box(new(50, 12, 10)));
        Add("Lamp", Layer.Named("EnvironmentDecor"), new(-25, 3.5f, 0), Shape.Capsule(0.14f, 7));
        Scenes.Services.Inject(street.Add(new RoofPerches()));
        Play(3);
        Assert.True(_hero.State.IsOnGround);
        foreach (var (aim, height) in new[] { (new Vector3(4, 9, -30), 12), (new Vector3(-25, 5, 4), 7) })
        {
            AimAt(aim);
            Assert.True(_points.HasZipPoint);
            Assert.Equal(height, _points.CurrentZipPoint.Point.Y, 0.6f);
        }

        void Add(string name, Layer layer, Vector3 middle, Shape shape)
        {
            var solid = new SceneObject(name, street.Transform) { Layer = layer };
            solid.Transform.Position = middle;
            solid.Add(new Collider { Shape = shape });
        }
    }

    [Fact]
    public void Who_zips_to_a_car_rides_on_it()
    {
        var car = new SceneObject("Car") { Layer = UnitUtils.CarObjectLayer };
        car.Transform.Position = new(0, 0, 24);
        car.Add(new RigidBody { IsKinematic = true });
        car.Add(new Collider { Shape = Shape.Box(new(2, 1.5f, 4)), Center = new(0, 0.75f, 0) });
        var hold = new SceneObject("Hold", car.Transform) { Layer = UnitUtils.WebInteractionLayer };
        hold.Transform.LocalPosition = new(0, 1.8f, 0);
        hold.Add(new Collider { Shape = Shape.Sphere(0.3f) });
        hold.Add(new WebHandle { Type = WebHandleType.Car }).Construct(Scenes.Services.Get<IWebHandlesProvider>());
        AimAt(hold.Transform.Position);
        Assert.Equal(WebHandleType.Car, _points.CurrentZipPoint.Handle?.Type);
        Press();
        for (var i = 0; i < 180; i++)
        {
            car.Transform.Position += new Vector3(6 / 60f, 0, 0);
            _engine.Update();
        }
        var off = _hero.Body.Position - car.Transform.Position;
        Assert.True(off.Flat.Length() < 1.5f && MathF.Abs(off.Y - 1.5f) < 0.3f, $"{off} {_hero.Movement.CurrentMoveTactic}");
    }

    private void AimAt(Vector3 place)
    {
        var eye = _hero.Body.Position + Vector3.Up * 2;
        _lab.Camera.MainCamera.Transform.Place = Place.Facing(eye - (place - eye).Normalized * 5, place - eye);
        _points.SearchPointForZipping(_hero.Body);
    }

    private void Press()
    {
        _lab.Input.Press("WebZip");
        _engine.Update();
        _lab.Input.Release("WebZip");
    }

    private void Play(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            _engine.Update();
    }

    private sealed class Watched : IWatchedScenes
    {
        public bool IsWatching { get; set; }
    }

    private sealed class Goals : IPointsOfInterestStorage
    {
        private readonly List<IPointOfInterest> _points = [];

        public IReadOnlyCollection<IPointOfInterest> GetAll() => _points;

        public void Add(IPointOfInterest? point) => _points.Add(point!);

        public void Remove(IPointOfInterest? point) => _points.Remove(point!);
    }
}
