using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class SummonTests : EngineTest
{
    private readonly Arena _arena;
    private readonly ISummonsManager _summons;

    public SummonTests()
    {
        Arena.Build();
        _arena = new(new() { TeachesFighting = true }, Vector3.Zero);
        _summons = Scenes.Services.Get<ISummonsManager>();
    }

    [Fact]
    public void A_turret_ties_up_who_comes_near_one_after_the_other_and_may_burst()
    {
        var near = Add(0, 6);
        var next = Add(5, 5);
        var far = Add(0, 25);
        Teach("SpoolTurretLooseEnd");
        Teach("SpoolTurretSecondSpool");
        Press("Gadget", 0.05f);
        Run(2);
        Assert.True(near.HasAttribute(Stunned));
        Until(() => next.HasAttribute(Stunned), 3);
        Assert.False(far.HasAttribute(Stunned));

        var before = near.State.Health.CurrentValue;
        Press("Gadget", 0.5f);
        Run(0.2f);
        Assert.True(near.State.Health.CurrentValue < before - 100);
        Assert.Empty(Standing<StunTurret>());
        // No turret is placed only to burst with the others.
        Assert.True(_arena.Hero.CombatManager.ActiveSkills!.Get((ActiveSkillModel)Model("Gadgets/SpoolTurret")).GetCurrentCharges() >= 1);
    }

    [Fact]
    public void A_trap_hurts_all_around_when_its_time_is_up()
    {
        var near = Add(0, 3);
        var far = Add(0, 12);
        _summons.Spawn(
            Vector3.Zero,
            Quaternion.Identity,
            ((SpecialEvadeSkillModel)Model("Zarirovid/LeftBehind")).TimeBombModel,
            _arena.Hero
        );
        Run(1.4f);
        Assert.Equal(1000, near.State.Health.CurrentValue);
        Run(0.4f);
        Assert.Equal(950, near.State.Health.CurrentValue);
        Assert.Equal(1000, far.State.Health.CurrentValue);
    }

    [Fact]
    public void A_hole_draws_enemies_in_and_lets_go_of_them()
    {
        var caught = Add(0, 6);
        var hole = ((BlackHoleSkillModel)Model("Wizards/Sinkhole")).BaseBlackHoles.Model;
        _summons.Spawn(Vector3.Zero, Quaternion.Identity, hole, _arena.Hero);
        _summons.Spawn(new(0.5f, 0, 0), Quaternion.Identity, hole, _arena.Hero);
        Run(1.2f);
        Assert.True(caught.HasAttribute(new("BlackHoled")));
        Assert.True(caught.HasAttribute(Stunned));
        Assert.InRange(caught.Body.Position.Flat.Length(), 0, 4);
        _summons.DestroyAll();
        Assert.False(caught.HasAttribute(new("BlackHoled")));
    }

    [Fact]
    public void A_hole_goes_with_the_outfit_and_bursts_on_top_of_its_life()
    {
        var skill = (BlackHoleSkillModel)Model("Wizards/Sinkhole");
        foreach (var holes in (BlackHoles[])[skill.BaseBlackHoles, skill.ImprovedBlackHoles!])
        {
            var usual = holes.GetBlackHoleModel(new("wizard_companion"));
            var cosy = holes.GetBlackHoleModel(new("wizard_companion_tea_cosy"));
            Assert.Same(holes.Model.Template, usual.Template);
            Assert.NotSame(usual.Template, cosy.Template);
            Assert.Equal(holes.Model.Lifetime + (holes.Model.IsDetonationEnabled ? 0.5f : 0), cosy.Lifetime);
            _summons.Spawn(Vector3.Zero, Quaternion.Identity, cosy, _arena.Hero);
        }
        Run(0.2f);
        Assert.Equal(2, Standing<BlackHole>().Count);
    }

    [Fact]
    public void Drones_come_to_the_fight_choose_different_enemies_and_leave_after_it()
    {
        var enemies = new[] { Add(-2, 3), Add(2, 3) };
        Teach("BiscuitsCousinsTheOtherCousin");
        Teach("BiscuitsCousins");
        Run(1.2f);
        _arena.Hero.State.Attributes.TryApply(ForceInBattle);
        Run(5);
        Assert.Equal(2, Standing<FireflyDrone>().Count);
        Assert.All(enemies, enemy => Assert.True(enemy.State.Health.CurrentValue < 1000));
        foreach (var enemy in enemies)
            enemy.DeathHandler.ForceDeath();
        _arena.Hero.State.Attributes.TryRemove(ForceInBattle);
        Run(5);
        Assert.Empty(Standing<FireflyDrone>());
        Assert.DoesNotContain(enemies, enemy => enemy.HasAttribute(TargetedByFireflyDrone));
    }

    [Fact]
    public void Drones_that_went_with_a_lost_attempt_come_again_in_the_next_one()
    {
        Add(0, 5);
        Teach("BiscuitsCousins");
        Run(1.2f);
        _arena.Hero.State.Attributes.TryApply(ForceInBattle);
        Run(2);
        Assert.Single(Standing<FireflyDrone>());
        _summons.DestroyAll();
        Run(2);
        Assert.Single(Standing<FireflyDrone>());
    }

    private static SkillModel Model(string name) => Assets.Load<SkillModel>($"Skills/{name}");

    private static List<T> Standing<T>()
        where T : SceneComponent => [.. Scenes.Active.Roots.SelectMany(root => root.FindAll<T>(In.AllChildren))];

    private void Teach(string gadget) => _arena.Hero.CombatManager.PassiveSkills!.Add((PassiveSkillModel)Model($"Gadgets/{gadget}"));

    private IUnit Add(float x, float z)
    {
        var enemy = _arena.AddEnemy(new(x, 0, z));
        enemy.State.InitHealthLimit(1000);
        return enemy;
    }

    /// Presses a skill's button for some seconds, like a finger.
    private void Press(string family, float seconds)
    {
        var tasks = _arena.Hero.CombatManager.SkillTaskManager!;
        tasks.HandleEvent(family, ButtonState.Press, 0);
        Run(seconds);
        tasks.HandleEvent(family, seconds > 0.25f ? ButtonState.Hold : ButtonState.Tap, seconds);
        tasks.HandleEvent(family, ButtonState.Release, seconds);
    }

    private void Run(float seconds)
    {
        for (var end = Clock.Now + seconds; Clock.Now < end; )
            Host.Update();
    }

    private void Until(Func<bool> isSo, float seconds)
    {
        for (var end = Clock.Now + seconds; !isSo(); )
        {
            Assert.True(Clock.Now < end, "It took too long.");
            Host.Update();
        }
    }
}
