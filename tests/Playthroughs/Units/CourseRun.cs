using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Playthroughs.Units;

/// Every kind of unit on the same obstacle course, with only the stick and a few skills.
public sealed class CourseRun : IDisposable
{
    private const float RoofEnd = Course.HouseAt + 20;

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly HashSet<string> _tactics = [];
    private readonly Lab _lab;

    public CourseRun()
    {
        Course.Build();
        _lab = new();
        _lab.Camera.Look(Vector3.Forward);
    }

    public void Dispose() => _engine.Dispose();

    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Ruvizuri")]
    [InlineData("TestRunner")]
    [InlineData("Vuvivor")]
    [InlineData("Zarirovid")]
    [InlineData("HackerGirl")]
    public void Runs_up_the_wall_and_stands_on_the_roof(string id)
    {
        var hero = _lab.MakeHero(id, Vector3.Up);
        JumpHurdle(hero);
        Go(hero, () => hero.Body.Position.Z > Course.HouseAt && hero.Movement.CurrentMoveTactic == nameof(GroundedMovementState), 8);
        Wait(hero, 0.5f);

        AssertStandsAt(hero, Course.RoofHeight, Course.HouseAt, RoofEnd);
        Assert.Contains(nameof(WallRunningMovementState), _tactics);
    }

    [Theory]
    [InlineData("Vezi", nameof(GroundedAccelerationMovementState))]
    [InlineData("WizardGirl", nameof(GroundedMovementState))]
    public void Stops_at_the_wall(string id, string tactic)
    {
        var hero = _lab.MakeHero(id, Vector3.Up);
        JumpHurdle(hero);
        Wait(hero, 5, stick: new(0, 1));

        AssertStandsAt(hero, 0, Course.HouseAt - 1, Course.HouseAt);
        Assert.Contains(tactic, _tactics);
    }

    [Theory]
    [InlineData("Vezi", 14)]
    [InlineData("Ruror", 17)]
    [InlineData("Zarirovid", 19)]
    public void Sprints_ever_faster(string id, float top)
    {
        var hero = _lab.MakeHero(id, new(-100, 0, -100));
        Wait(hero, 1, stick: new(0, 1));
        Assert.InRange(hero.Body.Velocity.Flat.Length(), top / 2, top * 0.7f);
        Wait(hero, 3, stick: new(0, 1));
        Assert.InRange(hero.Body.Velocity.Flat.Length(), top, top + 3);
    }

    [Fact]
    public void Nobody_takes_a_run_up_during_a_pause()
    {
        var hero = _lab.MakeHero("Vezi", new(-100, 0, -100));
        Wait(hero, 0.5f, stick: new(0, 1));
        Clock.Scale = 0;
        for (var i = 0; i < 120; i++)
            _engine.Update();
        Clock.Scale = 1;
        Wait(hero, 0.1f, stick: new(0, 1));
        Assert.Equal(nameof(GroundedMovementState), hero.Movement.CurrentMoveTactic);
    }

    [Theory]
    [InlineData("RidiVir", nameof(VavoLandingMovementState))]
    [InlineData("WizardBoy", nameof(VavoLandingMovementState))]
    [InlineData("WizardMain", nameof(FlightLandingMovementState))]
    public void Hovers_over_the_house(string id, string landing)
    {
        var hero = _lab.MakeHero(id, Vector3.Up);
        JumpHurdle(hero);
        _lab.Use(hero, LabSkills.Jump);
        Go(hero, () => !hero.CombatManager.ActiveSkills!.HasRunningSkill, 1, stick: Vector2.Zero);
        hero.State.Attributes.TryApply(FloatInAir);
        Go(hero, () => hero.Body.Position.Y > Course.RoofHeight + 2, 5, stick: Vector2.Zero, button: LabSkills.Ascend);
        Go(hero, () => hero.Body.Position.Z > Course.HouseAt + 6, 6);
        Go(hero, () => hero.State.IsOnGround, 5, stick: Vector2.Zero, button: LabSkills.Descend);
        Wait(hero, 1);

        AssertStandsAt(hero, Course.RoofHeight, Course.HouseAt, RoofEnd);
        Assert.Contains(nameof(FloatInAirMovementState), _tactics);
        Assert.Contains(landing, _tactics);
    }

    [Theory]
    [InlineData("Vuvivor", nameof(FlightMovementState))]
    [InlineData("Zarirovid", nameof(FlightMovementState))]
    [InlineData("HackerGirl", nameof(FlightMovementState))]
    [InlineData("WizardGirl", nameof(GliderMovementState))]
    public void Glides_off_the_roof(string id, string tactic)
    {
        var hero = _lab.MakeHero(id, new(0, Course.RoofHeight + 0.5f, RoofEnd - 8));
        Go(hero, () => hero.Movement.CurrentMoveTactic == nameof(FreeFallMovementState), 4);
        hero.State.Attributes.TryApply(GlidingInAir);
        Go(hero, () => hero.State.IsOnGround, 12, stick: Vector2.Zero);
        Wait(hero, 1);

        AssertStandsAt(hero, 0, RoofEnd + 30, RoofEnd + 110);
        Assert.Contains(tactic, _tactics);
        Assert.Contains(nameof(FlightLandingMovementState), _tactics);
    }

    [Fact]
    public void A_wizard_flies_without_a_broom_as_long_as_the_spell_holds()
    {
        var hero = _lab.MakeHero("WizardMain", new(0, Course.RoofHeight + 0.5f, RoofEnd - 8));
        Wait(hero, 0.5f);
        hero.State.Attributes.TryApply(FlightBoost);
        Wait(hero, 2, stick: new(0, -0.3f));
        Assert.Equal(nameof(UnsupportedFlightMovementState), hero.Movement.CurrentMoveTactic);
        Assert.InRange(hero.Body.Velocity.Length(), 25, 40);

        hero.State.Attributes.TryRemove(FlightBoost);
        Go(hero, () => hero.Movement.CurrentMoveTactic == nameof(GroundedMovementState), 8, stick: Vector2.Zero);
    }

    /// Four kinds of landing: soft, running, hard, rolling.
    [Theory]
    [InlineData(2.5f, 0, "Land 0")]
    [InlineData(2.5f, 9, "Land 1")]
    [InlineData(14, 0, "Land 2")]
    [InlineData(14, 9, "Land 3")]
    public void Lands_as_it_comes_down(float height, float speed, string landing)
    {
        _lab.RecordsTriggers = true;
        var hero = _lab.MakeHero("Ruvizuri", new(0, height, -100));
        hero.State.Attributes.TryApply(InAir);
        hero.Body.Velocity = Vector3.Forward * speed;
        Go(hero, () => hero.Movement.CurrentMoveTactic == nameof(GroundedMovementState), 4, stick: Vector2.Zero);

        Assert.Equal(landing, Assert.Single(((LabAnimator)hero.Animator).Fired));
    }

    /// A leap off a wall's edge counts as gliding, which changes the body's size to that of a flying hero.
    [Fact]
    public void Crouches_on_the_ground_after_a_fall_from_a_wall_and_not_in_it()
    {
        var hero = _lab.MakeHero("Zidavo", new(0, 25, -100));
        hero.State.Attributes.TryApply([InAir, GlidingInAir, FloatInAir]);
        Go(hero, () => hero.Movement.CurrentMoveTactic == nameof(SittingCrouchMovementState), 6, stick: Vector2.Zero);
        Wait(hero, 0.5f);

        Assert.Equal(0, hero.Body.Position.Y, 0.05f);
        Assert.False(hero.HasAnyAttribute([GlidingInAir, FloatInAir]), string.Join(' ', hero.State.Attributes.Attributes));
    }

    [Fact]
    public void Perches_walks_along_the_beam_and_steps_off()
    {
        var hero = _lab.MakeHero("Zidavo", Course.Beam + Vector3.Up * 0.02f);
        Wait(hero, 0.1f);
        hero.State.Attributes.TryApply(OnPillar);
        Wait(hero, 3, stick: new(1, 0));
        Assert.Equal(nameof(SittingOnPillarMovementState), hero.Movement.CurrentMoveTactic);
        Assert.Equal(Course.Beam.Y, hero.Body.Position.Y, 0.02f);
        Assert.InRange(hero.Body.Position.X - Course.Beam.X, 2, 4);

        Go(hero, () => hero.Movement.CurrentMoveTactic == nameof(GroundedMovementState) && hero.Body.Position.Y < 1, 4);
    }

    [Fact]
    public void Sneaks_after_somebody()
    {
        var hero = _lab.MakeHero("Ruvizuri", Vector3.Zero);
        hero.State.Attributes.TryApply(ChasingEnemy);
        Wait(hero, 2, stick: new(0, 1));
        Assert.Equal(nameof(CrouchMovementState), hero.Movement.CurrentMoveTactic);
        Assert.InRange(hero.Body.Velocity.Flat.Length(), 3, 6);
    }

    [Fact]
    public void An_enemy_walks_to_the_house_and_falls_by_a_reaction()
    {
        var enemy = _lab.MakeEnemy("Clerk", new(10, 0, 0));
        enemy.EnemyController!.IsOn = false; // the test leads it
        for (var i = 0; i < 60 * 11; i++)
        {
            enemy.Movement.Move(new(0, 1), isRun: true);
            _engine.Update();
        }
        AssertStandsAt(enemy, 0, Course.HouseAt - 5, Course.HouseAt);

        enemy.Body.Transform.Position = new(0, 8, -50);
        for (var i = 0; i < 4; i++)
            _engine.Update();
        Assert.IsType<GravityLandReaction>(Assert.Single(enemy.CombatManager.ReactionManager!.ActiveReactions));
    }

    private void JumpHurdle(IUnit hero)
    {
        Go(hero, () => hero.Body.Position.Z > Course.HurdleAt - 3, 9);
        _lab.Use(hero, LabSkills.Jump);
        Go(hero, () => hero.Body.Position.Z > Course.HurdleAt + 2 && hero.State.IsOnGround, 4);
    }

    /// Runs until the condition holds. Throws an error when the time is over.
    private void Go(IUnit hero, Func<bool> until, float within, Vector2? stick = null, LabSkillModel? button = null)
    {
        for (var i = 0; !until(); i++)
        {
            Assert.True(i < within * 60, $"{hero.Movement.CurrentMoveTactic} at {hero.Body.Position} with {hero.State.Attributes}");
            Step(hero, stick ?? new(0, 1), button);
        }
        if (button is not null)
            _lab.Release(button);
    }

    private void Wait(IUnit hero, float seconds, Vector2 stick = default)
    {
        for (var i = 0; i < seconds * 60; i++)
            Step(hero, stick);
    }

    private void Step(IUnit hero, Vector2 stick, LabSkillModel? button = null)
    {
        _lab.Drive(hero, stick);
        if (button is not null)
            _lab.Press(button);
        _engine.Update();
        _tactics.Add(hero.Movement.CurrentMoveTactic!);
        Assert.True(hero.Body.Position.Y > -0.01f, "It fell through the ground.");
    }

    private static void AssertStandsAt(IUnit hero, float height, float from, float to)
    {
        Assert.True(hero.State.IsOnGround, $"{hero.Body.Position} {hero.Movement.CurrentMoveTactic} {hero.State.Attributes}");
        Assert.Equal(height, hero.Body.Position.Y, 0.02f);
        Assert.InRange(hero.Body.Position.Z, from, to);
    }
}
