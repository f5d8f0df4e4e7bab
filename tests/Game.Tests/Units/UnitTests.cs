using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class UnitTests : EngineTest
{
    private readonly Lab _lab;
    private readonly IUnit _hero;

    public UnitTests()
    {
        Course.Build();
        _lab = new();
        _hero = _lab.MakeHero("Zidavo", Vector3.Zero);
    }

    [Fact]
    public void May_move_and_fight_as_its_attributes_allow()
    {
        Assert.True(_hero.CanMove && _hero.CanUseSkill);
        _hero.State.Attributes.TryApply(DisableSkills);
        Assert.True(_hero.CanMove && !_hero.CanUseSkill);
        _hero.State.Attributes.TryApply(Stunned);
        Assert.False(_hero.CanMove);
    }

    [Fact]
    public void Passes_through_fittings_only_in_the_air()
    {
        _hero.State.Attributes.TryApply([InAir, Falling]);
        _hero.State.Attributes.TryRemove(InAir);
        Assert.False(Physics.CanMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer));
        _hero.State.Attributes.TryRemove(Falling);
        Assert.True(Physics.CanMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer));
    }

    [Fact]
    public void Health_and_energy_stay_within_their_limits()
    {
        var state = new UnitState(_hero.Settings, new() { RequiredAmountForUse = 100 }, _lab);
        Assert.Equal(0, state.HealthNormalized);
        state.InitHealthLimit(100);
        state.SpendHealth(130);
        Assert.Equal(0, state.Health.CurrentValue);
        state.ReceiveHealth(500);
        Assert.Equal(1, state.HealthNormalized);

        var received = 0;
        state.OnReceiveSkillEnergy += amount => received = amount;
        state.SetSkillEnergy(90);
        state.ReceiveSkillEnergy(30);
        Assert.Equal((100, 30), (state.SkillEnergy.CurrentValue, received));
        state.SpendSkillEnergy();
        Assert.False(state.HaveEnoughSkillEnergy());
    }

    [Fact]
    public void Going_inside_takes_the_mount_away_for_good()
    {
        _hero.State.SetSelectedMount(new("Lampnewt"));
        Assert.True(_hero.State.HasSelectedMount);
        _hero.State.Attributes.TryApply(Indoor);
        _hero.State.Attributes.TryRemove(Indoor);
        Assert.False(_hero.State.HasSelectedMount);
    }

    [Fact]
    public void Sums_come_before_products_and_nothing_is_left_of_either()
    {
        const string name = StatsUtility.STORM_RANGE;
        var plus = new UpdateStatsDecorator([new StatOperationModel(name, 5, StatOperation.Plus)]);
        var twice = new UpdateStatsDecorator([new StatOperationModel(name, 2, StatOperation.Multiplie)]);
        _hero.Stats.DynamicStats.AddStat(new(name, 3));
        var changed = new List<string>();
        _hero.Stats.StatsChanged += changed.AddRange;

        _hero.Stats.AddLastModificator(twice);
        _hero.Stats.AddFirstModificator(plus);
        Assert.Equal(16, _hero.Stats.GetStat(name));
        _hero.Stats.RemoveModificator(plus);
        _hero.Stats.RemoveModificator(twice);
        Assert.Equal(3, _hero.Stats.GetStat(name));
        Assert.Equal([name, name, name, name], changed);
    }

    [Fact]
    public void Its_signals_stay_with_it_unless_they_concern_the_game()
    {
        var other = _lab.MakeEnemy("Clerk", new(5, 0, 0));
        var heard = new List<string>();
        other.Events.Subscribe<SubtractHealthSignal>(_ => heard.Add("health"));
        other.Events.Subscribe<PlayerDisableSignal>(() => heard.Add("game"));
        _hero.Events.Fire(new SubtractHealthSignal(5));
        _hero.Events.Fire(new PlayerDisableSignal());
        Assert.Equal(["game"], heard);
    }

    [Theory]
    [InlineData(30, 0.4)]
    [InlineData(14.5, 0.7)]
    [InlineData(40, 0.4)]
    [InlineData(-2, 1)]
    public void Is_a_greater_threat_the_nearer_it_is(float distance, float threat)
    {
        _hero.SetDistanceThreat(distance, new(30, -1));
        Assert.Equal(threat, _hero.State.Threat, 0.001f);
    }

    [Fact]
    public void Signs_of_danger_go_when_nobody_tells_of_it_any_more()
    {
        _hero.Animator.Visuals.SetThreat(0.5f);
        var signs = _hero.Animator.Visuals.DangerIndicator!.Icons;
        Assert.Contains(signs, sign => sign.Sprite!.IsOn);
        for (var frame = 0; frame < 90; frame++)
            Host.Update();
        Assert.DoesNotContain(signs, sign => sign.Sprite!.IsOn);
    }

    [Fact]
    public void A_wall_jump_that_does_not_start_lets_the_hero_fall()
    {
        var hero = _lab.MakeHero("Ruvizuri", new(0, 0, Course.HouseAt - 4));
        _lab.Camera.Look(Vector3.Forward);
        Run(hero, () => hero.State.IsWallRunning && hero.Body.Position.Y > 4);
        ((LabSkillTaskManager)hero.CombatManager.SkillTaskManager!).RefusesSkills = true;
        _lab.Press(LabSkills.Jump);
        Run(hero, () => hero.Movement.CurrentMoveTactic == nameof(FreeFallMovementState));
        Run(hero, () => hero.State.IsOnGround);
    }

    [Fact]
    public void Whoever_is_flung_up_comes_down_below_the_ceiling()
    {
        var enemy = _lab.MakeEnemy("Steward", new(0, 0, -40));
        Host.Update();
        Course.AddBox("Ceiling", new(0, 4.5f, -40), new(8, 1, 8), "stage"); // 4 m above the floor
        Assets.Load<SceneObject>("World/SteamGrate").Copy().Transform.Position = enemy.Body.Position;
        var highest = 0f;
        for (var frame = 0; frame < 180; frame++)
        {
            Host.Update();
            highest = Math.Max(highest, enemy.Body.Position.Y);
        }
        Assert.InRange(highest, 1, 2.3f); // he is nearly two metres tall
    }

    [Fact]
    public void Steam_throws_the_hero_once_until_he_has_stepped_off()
    {
        Assets.Load<SceneObject>("World/SteamGrate").Copy().Transform.Position = _hero.Body.Position;
        Host.UpdateUntil(() => _hero.Body.Position.Y > 1, 2);
        Host.UpdateUntil(() => _hero.Body.Position.Y < 0.1f, 5);
        for (var frame = 0; frame < 90; frame++)
        {
            Host.Update();
            Assert.True(_hero.Body.Position.Y < 0.5f);
        }
        var grate = _hero.Body.Position;
        _hero.Body.Transform.Position += Vector3.Forward * 3;
        for (var frame = 0; frame < 12; frame++)
            Host.Update();
        _hero.Body.Transform.Position = grate;
        Host.UpdateUntil(() => _hero.Body.Position.Y > 1, 2);
    }

    private void Run(IUnit unit, Func<bool> until) =>
        Host.UpdateUntil(
            () =>
            {
                _lab.Drive(unit, new(0, 1));
                return until();
            },
            5
        );
}
