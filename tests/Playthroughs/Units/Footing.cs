using Art.City;
using Korrin.ProvingGround;
using Korrin.World;

namespace Korrin.Playthroughs.Units;

/// Units don't float, sink or tremble, on any ground.
public sealed class Footing : IDisposable
{
    private static readonly Layers Ground = Layers.Of("stage", "Environment");

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;

    public Footing()
    {
        Course.Build();
        _lab = new();
        _lab.Camera.Look(Vector3.Forward);
    }

    public void Dispose() => _engine.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Follows_kerb_stairs_and_slope(bool isHero)
    {
        var unit = Make(isHero, new(10, 0, 0));
        var last = 0f;
        for (var i = 0; unit.Body.Position.Z < Course.HurdleAt - 2; i++)
        {
            Assert.True(i < 15 * 60, $"Stays at {unit.Body.Position}");
            Step(unit, new(0, 1));
            var height = unit.Body.Position.Y;
            // The height is at most a step above the ground below, and never changes by a whole step at once.
            Assert.InRange(height - GroundBelow(unit), -0.04f, 0.25f);
            Assert.InRange(height - last, -0.17f, 0.17f);
            if (unit.Body.Position.Z is > Course.SlopeAt + 1 and < Course.SlopeAt + 4)
                Assert.InRange(height - GroundBelow(unit), 0, 0.03f);
            Assert.True(unit.State.IsOnGround);
            last = height;
        }
    }

    /// An effect that halves the running speed does not change the walking speed.
    [Theory]
    [InlineData(1)]
    [InlineData(0.5f)]
    public void Walks_as_fast_as_it_says(float shareOfRun)
    {
        var unit = Make(isHero: false, new(10, 0, -60));
        unit.Movement.RunSpeed *= shareOfRun;
        for (var i = 0; i < 60; i++)
            Walk();
        var start = unit.Body.Position.Z;
        for (var i = 0; i < 60; i++)
            Walk();
        Assert.Equal(unit.Movement.WalkSpeed, unit.Body.Position.Z - start, 0.02f);

        void Walk()
        {
            unit.Movement.Move(new(0, 1), isRun: false);
            _engine.Update();
        }
    }

    /// Below the low roof a run up the grating ends at once, and so does the jump off it.
    [Fact]
    public void Gets_away_from_a_wall_under_a_low_roof()
    {
        Course.AddBox("Floor", new(300, -0.5f, 0), new(60, 1, 60), "stage");
        Course.AddBox("Counter", new(300, 0.45f, 3), new(8, 0.9f, 0.6f), "stage");
        Course.AddBox("Grating", new(300, 1, 2.4f), new(8, 2, 0.05f), "EnvironmentDecor");
        Course.AddBox("Roof", new(300, 2.1f, 1), new(8, 0.1f, 3), "EnvironmentDecor");
        var hero = Make(true, new(300, 0, -6));
        for (var i = 0; i < 240; i++)
            Step(hero, new(0, 1));
        var place = hero.Body.Position;
        for (var i = 0; i < 240; i++)
            Step(hero, new(0, -1));
        Assert.True(place.Z - hero.Body.Position.Z > 3, $"Held at {place}, now {hero.Body.Position}");
    }

    [Fact]
    public void Rides_a_gondola_of_the_big_wheel()
    {
        var now = Clock.Now;
        Vector3 Roof(int number) => BigWheel.GondolaAt(number, BigWheel.TurnAt(Clock.Now)) + Vector3.Up * 0.5f;
        new SceneObject("Eye").Add(new SceneCamera()).Transform.Position = BigWheel.Axle.Origin;
        var traffic = new CityTraffic { LightOnRoad = new() { Shader = "plain" } };
        traffic.Construct(null!, Inert<IWebHandlesProvider>.Make());
        new SceneObject("Traffic").Add(traffic);
        _engine.UpdateUntil(() => Clock.Now > now + 0.5, 5); // those nearby become solid in turn
        var aside = Enumerable.Range(0, BigWheel.Gondolas).MaxBy(number => Roof(number).Y) + BigWheel.Gondolas / 4;
        var number = aside % BigWheel.Gondolas;
        var start = Roof(number);
        var hero = Make(true, Roof(number) + Vector3.Up * 0.2f);
        for (var i = 0; i < 600; i++)
        {
            Step(hero, Vector2.Zero);
            if (i > 60)
                Assert.InRange(Vector3.Distance(hero.Body.Position, Roof(number)), 0, 0.6f);
        }
        Assert.True(Vector3.Distance(start, Roof(number)) > 5);
    }

    [Fact]
    public void Is_thrown_onto_the_roof_of_a_train_that_comes()
    {
        var track = Railway.At(60, isBack: false).At;
        Course.AddBox("Track", track - Vector3.Up * 0.5f, new(12, 1, 12), "stage");
        new SceneObject("Eye").Add(new SceneCamera()).Transform.Position = track + Vector3.Up * 6;
        var traffic = new CityTraffic { LightOnRoad = new() { Shader = "plain" } };
        traffic.Construct(null!, Inert<IWebHandlesProvider>.Make());
        new SceneObject("Traffic").Add(traffic);
        var hero = Make(true, track + Vector3.Up * 0.1f);
        for (var i = 0; !hero.State.IsOnGround || hero.Body.Position.Y < track.Y + 3; i++)
        {
            Assert.True(i < 8 * 60, $"Is at {hero.Body.Position}, the track at {track}");
            Step(hero, Vector2.Zero);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Rides_a_lift(bool isHero)
    {
        var lift = Scenes.FindNamed("Lift")!.Transform;
        var unit = Make(isHero, lift.Position + Vector3.Up * 0.1f);
        for (var i = 0; i < 300; i++)
        {
            var time = i / 60f;
            lift.Position = Course.Lift + new Vector3(3 * MathF.Sin(time * 1.5f), 3.1f - 3 * MathF.Cos(time), 0);
            Step(unit, Vector2.Zero);
            if (i > 5)
                Assert.Equal(lift.Position.Y + 0.1f, unit.Body.Position.Y, 0.01f);
        }
        Assert.InRange(MathF.Abs(unit.Body.Position.X - lift.Position.X), 0, 0.2f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Stands_on_an_edge_and_where_it_is_put(bool isHero)
    {
        var unit = Make(isHero, new(0, Course.RoofHeight, Course.HouseAt + 0.1f));
        for (var i = 0; i < 60; i++)
            Step(unit, Vector2.Zero);
        Assert.Equal(Course.RoofHeight, unit.Body.Position.Y, 0.02f);

        unit.Body.Transform.Position = new(0, 0, -50);
        for (var i = 0; i < 60; i++)
        {
            Step(unit, Vector2.Zero);
            Assert.Equal(0, unit.Body.Position.Y, 0.02f);
        }
        Assert.True(unit.State.IsOnGround);
    }

    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Vezi")]
    public void Runs_off_a_roof_and_drops_no_faster_than_it_falls(string id)
    {
        var hero = _lab.MakeHero(id, new(0, Course.RoofHeight, Course.HouseAt + 1));
        var last = hero.Body.Position.Y;
        var speed = 0f;
        for (var i = 0; hero.Body.Position.Y > 2; i++)
        {
            Assert.True(i < 10 * 60, $"Stays at {hero.Body.Position}");
            Step(hero, new(0, 1));
            var reached = (last - hero.Body.Position.Y) * 60;
            // The round foot of the capsule rolls over the edge first.
            if (hero.Body.Position.Y < Course.RoofHeight - 0.2f)
                Assert.InRange(reached - speed, -0.1f, 0.7f);
            last = hero.Body.Position.Y;
            speed = reached;
        }
    }

    [Theory]
    [InlineData("Vezi")]
    [InlineData("WizardGirl")]
    public void Nobody_runs_on_the_spot_at_a_wall(string id)
    {
        var unit = _lab.MakeHero(id, new(0, 0, Course.HouseAt - 6));
        for (var i = 0; i < 30; i++)
            Step(unit, new(0, 1));
        Assert.InRange(unit.Animator.State.MovementDirection.Length(), 0.4f, 1.1f);

        for (var i = 0; i < 150; i++)
            Step(unit, new(0, 1));
        Assert.InRange(unit.Animator.State.MovementDirection.Length(), 0, 0.01f);
        for (var i = 0; i < 60; i++)
            Step(unit, new(0, -1));
        Assert.InRange(unit.Animator.State.MovementDirection.Length(), 0.4f, 1.6f); // bulls sprint by now
    }

    /// A counter under an awning cannot be jumped over, and cannot be run up like a wall.
    [Theory]
    [InlineData("Zidavo", 0.6f, false)]
    [InlineData("Vezi", 1.3f, false)]
    [InlineData("Zidavo", 1.1f, true)]
    [InlineData("Zidavo", 0.1f, true)]
    public void Jumps_over_low_things_or_stops(string id, float height, bool hasAwning)
    {
        Course.AddBox("Counter", new(0, height / 2, -40), new(10, height, 1), "Environment");
        if (hasAwning)
        {
            Course.AddBox("Awning", new(0, 2.8f, -40), new(10, 0.1f, 3), "Environment");
            Course.AddBox("Shop", new(0, 5, -37), new(10, 10, 5), "Environment");
        }
        var hero = _lab.MakeHero(id, new(0, 0, -45));
        var changes = 0;
        var last = "";
        for (var i = 0; i < 120; i++)
        {
            Step(hero, new(0, 1));
            if (hero.Movement.CurrentMoveTactic == last)
                continue;
            last = hero.Movement.CurrentMoveTactic;
            changes++;
        }
        Assert.InRange(changes, 1, 5);
        if (hasAwning)
            Assert.InRange(hero.Body.Position.Z, -41.2f, -39.5f);
        else
            Assert.True(hero.Body.Position.Z > -36, $"{hero.Body.Position}");
    }

    /// From behind, from the front and from the side; in the middle, and where only a shoulder touches the windows.
    [Theory]
    [InlineData("WizardGirl")]
    [InlineData("Vezi")]
    public void Runs_over_cars_and_never_stays_on_one(string id)
    {
        var body = new VehicleBody(new SceneObject("Cars").Transform, null);
        var faults = new List<string>();
        foreach (var kind in (ReadOnlySpan<Thing>)[Traffic.Compact, Traffic.Estate, Traffic.Van])
        foreach (var heading in (ReadOnlySpan<int>)[0, 90, 180])
        foreach (var aside in (ReadOnlySpan<float>)[-0.3f, 0, 0.7f])
        {
            var car = new Vehicle(kind, Vector3.One);
            car.Picture.MoveTo(new(60, 0, 0), float.Radians(heading));
            body.Follow(car);
            _engine.Update();
            var hero = _lab.MakeHero(id, new(60 + aside, 0, -6));
            var frames = 0;
            for (; frames < 150 && hero.Body.Position.Z < 4; frames++)
                Step(hero, new(0, 1));
            if (frames == 150)
                faults.Add($"{kind.Name}, turned by {heading}, {aside} m beside its middle: stays at {hero.Body.Position}");
            hero.Body.Destroy();
        }
        Assert.NoErrors(faults);
    }

    /// The edge of a pier above the beach; a barrel in front of a house; a single lamp.
    [Theory]
    [InlineData("Zidavo", 0, 1.2f, 10, 0.6f, 6)]
    [InlineData("Vezi", 20, 1, 0.8f, 2, 0.8f)]
    [InlineData("Vezi", 0, 1.5f, 0.2f, 3, 0.2f)]
    public void Gets_up_on_a_ledge_and_round_what_is_narrow(string id, int heading, float y, float width, float height, float depth)
    {
        Course.AddBox("Floor", new(300, -0.5f, 0), new(60, 1, 60), "stage");
        Course.AddBox("Thing", new(300, y, 0), new(width, height, depth), "Environment");
        Course.AddBox("House", new(301.4f, 5, 0), new(2, 10, 40), "Environment");
        var way = Vector3.Forward.Turned(heading);
        _lab.Camera.Look(way);
        var hero = _lab.MakeHero(id, new(300 - 8 * way.X, 0, -8));
        for (var i = 0; i < 180; i++)
            Step(hero, new(0, 1));
        Assert.True(hero.Body.Position.Z > 2, $"Stays at {hero.Body.Position}");
    }

    /// A jump starts at once and is as high as any other. Evading waits for the end of the leap.
    [Theory]
    [InlineData("Jump", 3, 7)]
    [InlineData("Evade", 1, 1.6f)]
    public void Whoever_leaps_over_a_car_can_jump_and_evade(string button, float lowest, float highest)
    {
        Course.AddBox("Floor", new(300, -0.5f, 0), new(60, 1, 60), "stage");
        Course.AddBox("Car", new(300, 0.6f, 0), new(6, 1.2f, 1.8f), "Environment");
        _lab.TeachesFighting = true;
        var faults = new List<string>();
        foreach (var decoder in Assets.Load<UnitsSkillsDictionary>("Settings/UnitsSkills").SkinDecoders)
        {
            string kind = decoder.Preset!;
            var hero = _lab.MakeHero(kind, new(300, 0, -8));
            var leap = hero.CombatManager.ActiveSkills!.Get("Vault")!;
            for (var i = 0; !leap.IsUsed(); i++)
            {
                Assert.True(i < 180, $"{kind} stays at {hero.Body.Position}");
                Step(hero, new(0, 1));
            }
            _lab.Input.Press(button);
            var top = 0f;
            for (var i = 0; i < 90; i++)
            {
                Step(hero, new(0, 1));
                _lab.Input.Release(button);
                top = MathF.Max(top, hero.Body.Position.Y);
            }
            if (top < lowest || top > highest || hero.Body.Position.Z < 2)
                faults.Add($"{kind} rose to {top:0.0} m and came to {hero.Body.Position}");
            hero.Body.Destroy();
        }
        Assert.NoErrors(faults);
    }

    [Fact]
    public void Does_not_run_up_what_hangs_above_the_ground()
    {
        Course.AddBox("Window", new(0, 2.7f, -40), new(10, 5, 0.2f), "Environment");
        var hero = _lab.MakeHero("Zidavo", new(0, 0, -45));
        for (var i = 0; i < 120; i++)
        {
            Step(hero, new(0, 1));
            Assert.Equal(nameof(GroundedMovementState), hero.Movement.CurrentMoveTactic);
        }
    }

    [Fact]
    public void Hovers_against_a_wall_without_taking_it_for_ground()
    {
        var hero = _lab.MakeHero("RidiVir", new(0, 6, Course.HouseAt - 2));
        hero.State.Attributes.TryApply(UnitAttributesUtility.FloatInAir);
        for (var i = 0; i < 120; i++)
            Step(hero, new(0, 1));

        Assert.Equal(nameof(FloatInAirMovementState), hero.Movement.CurrentMoveTactic);
        Assert.InRange(hero.Body.Position.Y, 5, 7);
        // The hero leans forwards, so his head must be in front of the wall, not inside it.
        Assert.InRange(hero.Body.Position.Z, Course.HouseAt - 2, Course.HouseAt - 1);
    }

    private IUnit Make(bool isHero, Vector3 at)
    {
        if (isHero)
            return _lab.MakeHero("Zidavo", at);
        var enemy = _lab.MakeEnemy("Clerk", at);
        enemy.EnemyController!.IsOn = false; // the test leads it
        return enemy;
    }

    private void Step(IUnit unit, Vector2 stick)
    {
        if (unit.IsPlayer())
            _lab.Drive(unit, stick);
        else
            unit.Movement.Move(stick, isRun: true);
        _engine.Update();
    }

    private static float GroundBelow(IUnit unit)
    {
        Assert.True(Physics.Cast(new(unit.Body.Position + Vector3.Up, Vector3.Down), 5, Ground, out var hit));
        return hit.Point.Y;
    }
}
