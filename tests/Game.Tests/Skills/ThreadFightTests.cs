using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Skills;

public sealed class ThreadFightTests : EngineTest
{
    private const string Thread = "Web";

    private readonly Lab _lab;
    private Fight? _fight;

    public ThreadFightTests()
    {
        Course.Build();
        _lab = new();
    }

    [Fact]
    public void A_tap_takes_the_hero_to_the_enemy()
    {
        var fight = Start(new Vector3(0, 0, 9));
        Hold(Thread, 0.05f);
        Play(1.3f);
        Assert.InRange(fight.Hero.Body.Position.Z, 6, 9);
        Assert.InRange(fight.Enemies[0].State.Health.CurrentValue, 1, 80);
    }

    [Theory]
    [InlineData("Stun")]
    [InlineData("Cocoon")]
    public void Both_feet_drive_back_whoever_was_dazed_before(string daze)
    {
        var fight = Start(new Vector3(0, 0, 6));
        fight.Enemies[0].TakeHit(new(LabHits.All[daze]));
        Play(0.3f);
        var strike = fight.Hero.CombatManager.ActiveSkills!.Get(Model("WebStrike"));
        ((IWebSkill)strike).Use(fight.Enemies[0], null);
        Play(1);
        Assert.True(fight.Enemies[0].Body.Position.Z > 6.5f, $"{fight.Enemies[0].Body.Position}");
    }

    /// If there is nothing to throw and no target, the skill is a yank.
    [Theory]
    [InlineData("WebYank", 1)]
    [InlineData("WebThrowEnemy", 2)]
    public void Holding_brings_the_enemy_or_sends_it_on(string expected, int enemies)
    {
        var fight = Start([.. new Vector3[] { new(0, 0, 7), new(6, 0, 5) }.Take(enemies)]);
        if (expected == "WebYank")
            fight.Hero.CombatManager.ActiveSkills!.Remove(Model("WebThrowEnemy"), removeCompletely: true);
        _lab.Input.Press(Thread);
        var wasUsed = false;
        for (var i = 0; i < 300; i++)
        {
            if (i < 60)
                _lab.Input.Press(Thread);
            else
                _lab.Input.Release(Thread);
            Update();
            wasUsed |= fight.Hero.CombatManager.ActiveSkills!.Get(Model(expected)).Status == SkillStatus.Running;
            if (expected == "WebYank" && wasUsed && i < 90)
                Assert.True(fight.Enemies[0].Body.Position.Z < 7.5f);
        }
        Assert.True(wasUsed);
        Assert.All(
            fight.Enemies,
            enemy => Assert.True(enemy.State.Health.CurrentValue < 110, $"{enemy.Body.Position} {enemy.State.Health.CurrentValue}")
        );
        Assert.All(fight.Enemies, enemy => Assert.True(enemy.Body.Gravity));
    }

    /// With a house or an abyss where the thrown one would come down.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_thrown_stops_at_walls_and_comes_down_to_the_ground(bool hasWall)
    {
        if (hasWall)
            Course.AddBox("House", new(0, 5, -12), new(30, 10, 10), "Environment");
        else
            Course.AddBox("Roof", new(0, 3, -4), new(16, 6, 8), "Environment");
        var floor = hasWall ? 0 : 6;
        var fight = Start(new Vector3(0, floor, -5));
        fight.Hero.Body.Transform.Position = new(0, floor, 0);
        fight.Enemies[0].State.InitHealthLimit(5000);
        Play(0.2f);
        var thrown = fight.Hero.CombatManager.ActiveSkills!.Get(Model("WebThrowEnemy"));
        ((IWebSkill)thrown).Use(fight.Enemies[0], null);
        Host.UpdateUntil(() => thrown.Status != SkillStatus.Running, 8);
        Play(3);
        var place = fight.Enemies[0].Body.Position;
        Assert.InRange(place.Y, -0.1f, 0.2f);
        Assert.InRange(-place.Z, hasWall ? 4 : 8, hasWall ? 7 : 12);
    }

    [Fact]
    public void Another_press_starts_no_strike_while_an_enemy_is_pulled_out_of_the_air()
    {
        var fight = Start(new Vector3(0, 0, 6));
        fight.Enemies[0].TakeHit(new(LabHits.All["LaunchUp"]));
        Play(0.3f);
        var skills = fight.Hero.CombatManager.ActiveSkills!;
        for (var press = 0; press < 2; press++)
        {
            Hold(Thread, 0.05f);
            Play(0.1f);
            Assert.Equal(["WebAirYank"], skills.RunningSkills.Select(skill => skill.Key));
        }
    }

    [Theory]
    [InlineData(8)]
    [InlineData(24)]
    public void A_ball_of_thread_wraps_an_enemy_up(float distance)
    {
        var fight = Start(new Vector3(0, 0, distance));
        // Removed because it is on the same button and would continue.
        fight.Hero.CombatManager.ActiveSkills!.Remove(Model("SpoolTurret"), removeCompletely: true);
        Hold("Gadget", 0.05f);
        Play(1);
        Assert.True(fight.Enemies[0].HasAttribute(Stunned));
        Play(4);
        Assert.False(fight.Enemies[0].HasAttribute(Stunned));
    }

    [Fact]
    public void A_far_shot_is_for_whoever_it_would_meet()
    {
        const int Ahead = 0;
        const int AfterHim = 1;
        const int Aside = 2;
        const int Behind = 3;
        var fight = Start(new(0, 0, 6), new(0, 0, 9), new(3, 0, 6), new(0, 0, -5));
        (UnitFindConfig Search, int[] Found)[] cases =
        [
            (new() { ForwardDistance = 20 }, [Ahead, Aside]),
            (new() { ForwardDistance = 20, AllowUnitsBetweenTarget = true }, [Ahead, AfterHim, Aside]),
            (new() { ForwardDistance = 20, SearchBackward = true }, [Ahead, Aside, Behind]),
            (new() { ForwardDistance = 20, SideRange = new(0, 2) }, [Ahead]),
            (new() { ForwardDistance = 20, MaxCount = 1 }, []),
            (new() { ForwardDistance = 20, RequiredEnergy = 1e6f }, []),
            (
                new()
                {
                    ForwardBeginDistance = 5.5f,
                    ForwardDistance = 20,
                    MustBeUnitBackward = true,
                },
                []
            ),
        ];
        Assert.All(
            cases,
            known =>
                Assert.Equal(known.Found, known.Search.FindAll(fight.Hero).Select(unit => fight.Enemies.ToList().IndexOf(unit)).Order())
        );
    }

    [Fact]
    public void Out_of_the_air_the_thread_leads_down_on_somebody()
    {
        var fight = Start(new Vector3(0, 0, 12));
        fight.Hero.Body.Transform.Position = new(0, 9, 0);
        Play(0.3f);
        Hold(Thread, 0.05f);
        Play(1.2f);
        Assert.InRange(fight.Hero.Body.Position.Z, 9, 12);
        Assert.True(fight.Enemies[0].State.Health.CurrentValue < 110);
    }

    [Fact]
    public void A_swing_goes_through_all_who_stand_in_its_way()
    {
        var fight = Start(new Vector3(0, 0, 4), new(0.3f, 0, 7));
        foreach (var enemy in fight.Enemies)
            enemy.State.InitHealthLimit(200);
        fight.Hero.CombatManager.ActiveSkills!.Get(Model("WebSwing")).Use(ButtonState.Press, []);
        Play(2);
        Assert.InRange(fight.Hero.Body.Position.Z, 9, 13);
        Assert.All(fight.Enemies, enemy => Assert.Equal(75, enemy.State.Health.CurrentValue));
    }

    /// Without a barrel the hero only hits the enemies.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Where_a_barrel_stands_somebody_is_left_on_it(bool isThere)
    {
        var barrel = Assets
            .Load<SceneObject>("World/Barrel")
            .Copy(Place.At(isThere ? new(1.5f, 0, 5) : new(0, 0, 30)), null)
            .Find<ThrowableEnvironment>(In.Children)!;
        var fight = Start(new Vector3(0, 0, 2));
        var enemy = fight.Enemies[0];
        Hold("Special", 0.05f);
        Assert.Equal(isThere, fight.Hero.CombatManager.ActiveSkills!.Get(Model("Zidavo_Doorstep")).Status == SkillStatus.Running);
        if (!isThere)
            return;
        var top = 0f;
        for (var i = 0; i < 300 && !barrel.IsDestroyed; i++)
        {
            Update();
            top = MathF.Max(top, enemy.Body.Position.Y);
        }
        Assert.InRange(top, 1, 4);
        Assert.InRange(Vector3.Distance(enemy.Body.Position, barrel.Transform.Position), 0, 1);
        Play(2);
        Assert.True(enemy.State.IsOnGround && enemy.Body.Gravity);
        Assert.InRange(enemy.State.Health.CurrentValue, 0, 30);
    }

    private static ActiveSkillModel Model(string key) => Assets.All<ActiveSkillModel>().First(model => model.Key == key);

    private Fight Start(params Vector3[] enemies)
    {
        _fight = new Fight(_lab, "Zidavo", enemies);
        _lab.Camera.Look(Vector3.Forward);
        Play(0.5f);
        return _fight;
    }

    /// The buttons on the screen check the skills' availability in every update.
    private void Update()
    {
        Host.Update();
        foreach (var skill in _fight!.Hero.CombatManager.ActiveSkills!.AllSkills.ToArray())
            skill.IsAvailable(skill.Family, ButtonState.None);
    }

    private void Hold(string button, float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            _lab.Input.Press(button);
            Update();
        }
        _lab.Input.Release(button);
    }

    private void Play(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            Update();
    }
}
