using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

public sealed class FlightTests : EngineTest
{
    private static readonly Vector2 Ahead = new(0, 1);
    private static readonly Vector2 Back = new(0, -1);

    private readonly Lab _lab;

    public FlightTests()
    {
        Arena.Build();
        _lab = new() { TeachesFighting = true };
        _lab.Camera.Look(Vector3.Forward);
    }

    /// With lift and drag alone the height would swing up and down. After a dive it must settle.
    [Fact]
    public void A_kite_holds_its_height_stoops_and_settles_again()
    {
        var hero = Start("WizardGirl", UnitAttributesUtility.GlidingInAir);
        Fly(hero, Ahead, 4);
        Assert.InRange(Fly(hero, Ahead, 3), -6, 1);
        Assert.True(Fly(hero, Back, 2) < -20);
        Fly(hero, Ahead, 3);
        for (var i = 0; i < 8; i++)
        {
            Fly(hero, Ahead, 1);
            Assert.InRange(hero.Body.Velocity.Y, -2.5f, 1);
        }
    }

    [Fact]
    public void A_kite_lands_where_it_comes_down()
    {
        var hero = Start("WizardGirl", UnitAttributesUtility.GlidingInAir, 8);
        for (var i = 0; i < 400 && hero.Movement.CurrentMoveTactic != nameof(GroundedMovementState); i++)
        {
            var from = hero.Body.Position;
            Fly(hero, Back, 1 / 60f);
            Assert.InRange(Vector3.Distance(from, hero.Body.Position), 0, 1);
        }
        Assert.True(hero.State.IsOnGround);
    }

    [Theory]
    [InlineData(30, true)]
    [InlineData(60, true)]
    [InlineData(90, false)]
    public void A_kite_turns_along_a_wall_and_falls_at_one_right_ahead(float degrees, bool turns)
    {
        var hero = Start("WizardGirl", UnitAttributesUtility.GlidingInAir);
        var along = Vector3.Forward.Turned(degrees);
        var wall = Course.AddBox("Wall", hero.Body.Position + Vector3.Forward * 20, new(1, 60, 300), "Environment");
        wall.Transform.Rotation = Quaternion.Look(along);
        Fly(hero, Ahead, 2.5f);

        Assert.Equal(turns, hero.Movement.CurrentMoveTactic == nameof(GliderMovementState));
        if (!turns)
            return;
        Assert.InRange(Vector3.Angle(hero.Body.Forward.Flat, along), 0, 12);
        Assert.InRange(Vector3.Dot(hero.Body.Velocity, along), 14, 34);
    }

    [Fact]
    public void A_kite_flies_through_lamps_and_trees()
    {
        var hero = Start("WizardGirl", UnitAttributesUtility.GlidingInAir);
        Course.AddBox("Tree", hero.Body.Position + Vector3.Forward * 20, new(1, 60, 1), "EnvironmentDecor").Transform.Rotation =
            Quaternion.Look(new(1, 0, 1));
        Fly(hero, Ahead, 2.5f);
        Assert.Equal(nameof(GliderMovementState), hero.Movement.CurrentMoveTactic);
        Assert.InRange(Vector3.Angle(hero.Body.Forward.Flat, Vector3.Forward), 0, 1);
    }

    [Theory]
    [InlineData("WizardGirl")]
    [InlineData("HackerGirl")]
    [InlineData("Vuvivor")]
    [InlineData("Zarirovid")]
    public void The_button_that_opens_the_wings_folds_them(string name)
    {
        var hero = Start(name, UnitAttributesUtility.GlidingInAir);
        Fly(hero, Ahead, 1);
        foreach (var isGliding in new[] { false, true })
        {
            _lab.Input.Press("WebSwing");
            Fly(hero, Ahead, 0.2f);
            _lab.Input.Release("WebSwing");
            Fly(hero, Ahead, 0.2f);
            Assert.Equal(isGliding, hero.State.GlidingInAir);
        }
    }

    [Fact]
    public void A_wizard_at_full_sail_is_a_light_and_then_back_on_the_broom()
    {
        var hero = Start("WizardMain", UnitAttributesUtility.FloatInAir);
        _lab.Input.Press("WebZip");
        Fly(hero, Ahead, 2);
        Assert.True(hero.Body.Velocity.Z > 30 && hero.HasAttribute(UnitAttributesUtility.Invisible));
        _lab.Input.Release("WebZip");
        Fly(hero, Ahead, 2);
        Assert.True(hero.State.FloatInAir && !hero.HasAttribute(UnitAttributesUtility.Invisible));
        Assert.InRange(hero.Body.Position.Y, 148, 170);
    }

    [Theory]
    [InlineData("Gadget", "WizardCompanion_Nap", true)]
    [InlineData("Jump", "Jump", false)]
    public void Full_sail_starts_instead_of_a_nap_and_not_beside_a_jump(string button, string running, bool starts)
    {
        var hero = _lab.MakeHero("WizardCompanion", Vector3.Zero);
        var skills = hero.CombatManager.ActiveSkills!;
        Fly(hero, Vector2.Zero, 0.5f);
        _lab.Input.Press(button);
        Fly(hero, Vector2.Zero, 0.1f);
        _lab.Input.Release(button);
        Assert.Equal(running, skills.RunningSkill?.Key);
        _lab.Input.Press("WebZip");
        Fly(hero, Vector2.Zero, 0.1f);
        Assert.Equal(starts ? "Wizard_FullSail" : running, skills.RunningSkill?.Key);
    }

    [Fact]
    public void An_afterburner_doubles_the_speed_of_a_flight_for_a_while()
    {
        var hero = Start("RidiVir", UnitAttributesUtility.FloatInAir);
        Fly(hero, Ahead, 3);
        var usual = hero.Body.Velocity.Z;
        hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/RidiVir/Afterburner")).Use(ButtonState.Press, []);
        Fly(hero, Ahead, 0.8f);
        Assert.InRange(hero.Body.Velocity.Z / usual, 1.8f, 2.05f);
        Fly(hero, Ahead, 3);
        Assert.Equal(usual, hero.Body.Velocity.Z, 0.5f);
    }

    /// The right thumb has to steer meanwhile.
    [Theory]
    [InlineData("WizardMain")]
    [InlineData("WizardBoy")]
    [InlineData("RidiVir")]
    public void The_left_trigger_doubles_the_speed_of_a_flight(string name)
    {
        Assert.Contains(Input.Action("Faster").Bindings, binding => binding.Key == Key.PadLeftTrigger);
        var hero = Start(name, UnitAttributesUtility.FloatInAir);
        Fly(hero, Ahead, 3);
        var usual = hero.Body.Velocity.Z;
        _lab.Input.Press("FlightBoost");
        Fly(hero, Ahead, 3);
        Assert.Equal(2, hero.Body.Velocity.Z / usual, 0.1f);
    }

    [Theory]
    [InlineData("RidiVir", "Web")]
    [InlineData("WizardBoy", "Attack")]
    [InlineData("WizardMain", "Attack")]
    [InlineData("WizardMain", "Evade")]
    [InlineData("WizardGirl", "Attack")]
    public void Whoever_fights_up_there_stays_up_there(string name, string button)
    {
        var hero = Start(name, name == "WizardGirl" ? UnitAttributesUtility.GlidingInAir : UnitAttributesUtility.FloatInAir);
        _lab.Input.Press(button);
        Fly(hero, Ahead, 0.1f);
        Assert.True(hero.CombatManager.ActiveSkills!.HasRunningSkill);
        _lab.Input.Release(button);
        Assert.InRange(Fly(hero, Ahead, 3), -6, 1);
        Assert.True(hero.State.FloatInAir);
    }

    [Fact]
    public void A_sidestep_in_a_fall_sinks_and_keeps_its_speed()
    {
        var hero = _lab.MakeHero("Zidavo", Vector3.Up * 100);
        Fly(hero, Ahead, 1);
        var speed = hero.Body.Velocity.Z;
        _lab.Input.Press("Evade");
        Assert.InRange(Fly(hero, Ahead, 0.45f), -6, -3);
        Assert.True(hero.Body.Velocity.Z >= speed);
    }

    /// Automatic fighting brings fliers down to the enemies.
    [Theory]
    [InlineData("WizardGirl")]
    [InlineData("Vuvivor")]
    public void Whoever_fought_by_himself_can_fly_again(string name)
    {
        var auto = Scenes.Services.Get<IAutoBattleManager>();
        auto.IsEnabled = true;
        var hero = Start(name, UnitAttributesUtility.GlidingInAir, 30);
        _lab.Input.Input.Value = new(Vector2.Zero);
        var wasBroughtDown = false;
        hero.State.Attributes.Subscribe(UnitAttributesUtility.FlightDisabled, isOn => wasBroughtDown |= isOn);
        hero.State.Attributes.TryApply(UnitAttributesUtility.InBattle);
        Host.UpdateUntil(() => hero.State.IsOnGround, 10);
        Assert.True(wasBroughtDown);
        auto.IsEnabled = false;
        Host.Update();
        Assert.False(hero.HasAttribute(UnitAttributesUtility.FlightDisabled));
    }

    /// Each skill causes about as much damage from the air as on the ground.
    [Theory]
    [InlineData("LandingLight", 90)]
    [InlineData("Flare", 38)]
    [InlineData("Fireworks", 50)]
    [InlineData("RingOut", 50)]
    [InlineData("BrightEdges", 80)]
    public void From_up_there_he_hurts_who_stands_below(string skill, float least)
    {
        var hero = Start("RidiVir", UnitAttributesUtility.FloatInAir, 9);
        var enemy = _lab.MakeEnemy("Clerk", hero.Body.Position.Flat + Vector3.Forward * 8);
        Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(enemy.EnemyController!);
        Fly(hero, Vector2.Zero, 0.5f);
        var health = enemy.State.Health.CurrentValue;
        hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>($"Skills/RidiVir/{skill}")).Use(ButtonState.Press, []);
        Fly(hero, Vector2.Zero, 4);
        Assert.InRange(health - enemy.State.Health.CurrentValue, least, 200);
    }

    [Fact]
    public void Whoever_strikes_the_last_blow_under_a_kite_stays_over_the_fight()
    {
        var hero = Start("WizardGirl", UnitAttributesUtility.GlidingInAir, 20);
        var enemy = _lab.MakeEnemy("Clerk", hero.Body.Position.Flat + Vector3.Forward * 4);
        Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(enemy.EnemyController!);
        hero.State.SetSkillEnergy(100);
        hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/WizardGirl/IMeantThat"));
        var finish = hero.CombatManager.ActiveSkills.Add(Assets.Load<ActiveSkillModel>("Skills/WizardGirl/Ultimate"));
        Fly(hero, Vector2.Zero, 0.1f);
        var fight = hero.Body.Position.Flat;
        finish.Use(ButtonState.None, []);
        Assert.True(finish.IsUsed());
        var farthest = 0f;
        while (finish.IsUsed())
        {
            Fly(hero, Vector2.Zero, 0.1f);
            farthest = MathF.Max(farthest, Vector3.Distance(fight, hero.Body.Position.Flat));
        }
        Assert.InRange(farthest, 0, 28); // one round
    }

    [Fact]
    public void The_button_that_mounts_gets_off_at_the_next_press_only()
    {
        var hero = Start("WizardMain", UnitAttributesUtility.FloatInAir);
        foreach (var isHeld in new[] { true, false })
        {
            hero.CombatManager.SkillTaskManager!.HandleEvent("WebSwing", isHeld ? ButtonState.Hold : ButtonState.Press, 1);
            Fly(hero, Vector2.Zero, 0.2f);
            Assert.Equal(isHeld, hero.State.FloatInAir);
        }
    }

    private IUnit Start(string name, UnitAttribute flight, float height = 150)
    {
        var hero = _lab.MakeHero(name, Vector3.Up * height);
        Host.Update();
        hero.State.Attributes.TryApply(flight);
        Fly(hero, Ahead, 0.5f);
        return hero;
    }

    /// Returns the change of height.
    private float Fly(IUnit hero, Vector2 stick, float seconds)
    {
        var height = hero.Body.Position.Y;
        for (var i = 0; i < seconds * 60; i++)
        {
            _lab.Drive(hero, stick);
            Host.Update();
        }
        return hero.Body.Position.Y - height;
    }
}
