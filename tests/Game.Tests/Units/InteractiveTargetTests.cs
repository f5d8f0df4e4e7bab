using Korrin.ProvingGround;
using Korrin.Session;
using R3;

namespace Korrin.Tests.Units;

/// The camera is behind the hero and looks along z.
public sealed class InteractiveTargetTests : EngineTest
{
    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly InteractiveTargetProvider _provider;

    public InteractiveTargetTests()
    {
        Course.Build();
        _lab = new() { RecordsTriggers = true };
        _hero = _lab.MakeHero("WizardMain", new(0, 0, -60));
        _lab.Camera.MainCamera.Transform.Place = Place.Facing(new(0, 1.5f, -65), Vector3.Forward);
        _provider = new(Assets.Load<InteractiveTargetSearchConfig>("Settings/InteractiveTargets"), _lab.Camera);
    }

    [Fact]
    public void The_nearest_to_the_line_of_sight_is_chosen_and_kept_until_another_is_clearly_better()
    {
        var near = _lab.MakeEnemy("Clerk", new(1.2f, 0, -52));
        var other = _lab.MakeEnemy("Clerk", new(-2, 0, -54));
        Host.Update();
        _provider.SearchForTarget(_hero.Body);
        Assert.Same(near, _provider.CurrentTarget.Target.UnitTarget);

        other.Body.Transform.Position = new(-1, 0, -54);
        _provider.SearchForTarget(_hero.Body);
        Assert.Same(near, _provider.CurrentTarget.Target.UnitTarget);
        other.Body.Transform.Position = new(-0.1f, 0, -54);
        _provider.LockCurrentTarget();
        _provider.SearchForTarget(_hero.Body);
        Assert.Same(near, _provider.CurrentTarget.Target.UnitTarget);
        _provider.ClearCurrentTarget();
        _provider.SearchForTarget(_hero.Body);
        Assert.Same(other, _provider.CurrentTarget.Target.UnitTarget);

        Course.AddBox("Wall", new(0, 2, -57), new(10, 4, 0.5f), "Environment");
        _provider.SearchForTarget(_hero.Body);
        Assert.False(_provider.HasTarget);
    }

    /// Also one that somebody has set free before.
    [Fact]
    public void A_barrel_that_is_held_follows_the_hand_up_to_a_wall_and_drops()
    {
        Course.AddBox("Wall", new(4, 2, -53), new(0.5f, 4, 10), "Environment");
        var barrel = Assets.Load<SceneObject>("World/Barrel").Copy(Place.At(new(0, 0, -53)));
        var body = barrel.Get<RigidBody>();
        body.IsKinematic = false;
        body.HasGravity = true;
        Pass(0.5f);
        var (spell, hand) = Lift();
        Pass(4);
        Assert.InRange(barrel.Transform.Position.Y, 0.25f, 0.4f);

        hand.Moves.Value = new(0.5f, 0.5f);
        Pass(2);
        Assert.InRange(barrel.Transform.Position.X, 2.5f, 3.5f);
        Assert.True(barrel.Transform.Position.Y > 1, $"{barrel.Transform.Position}");

        hand.Moves.Value = default;
        spell.TryContinue(ButtonState.Release);
        Pass(3);
        Assert.True(!barrel.IsAlive || body.HasGravity && barrel.Transform.Position.Y < 0.2f);
    }

    [Fact]
    public void Each_fast_blow_on_the_ground_hurts_whoever_is_held()
    {
        var clerk = _lab.MakeEnemy("Clerk", new(0, 0, -53));
        clerk.State.InitHealthLimit(500);
        Pass(0.5f);
        var (spell, hand) = Lift();
        Pass(1);
        for (var blow = 1; blow <= 3; blow++)
        {
            hand.Moves.Value = new(0, -1);
            Pass(0.5f);
            Assert.Equal(500 - 40 * blow, clerk.State.Health.CurrentValue);
            hand.Moves.Value = new(0, 1);
            Pass(0.5f);
            Assert.InRange(clerk.Body.Position.Y, 0.5f, 1.9f);
        }
        spell.TryContinue(ButtonState.Release);
        Pass(3);
        Assert.True(clerk.State.IsOnGround);
    }

    [Fact]
    public void A_barrel_that_is_looked_at_comes_to_the_wand_and_drops_when_the_button_is_pressed_again()
    {
        var barrel = Assets.Load<SceneObject>("World/Barrel").Copy(Place.At(new(0, 0, -53)));
        Pass(0.2f);
        _provider.SearchForTarget(_hero.Body);
        var services = Scenes.Services.CreateChild();
        services.Bind(_provider).Under<IInteractiveTargetProvider>();
        var spell = Assets.Load<ActiveSkillModel>("Skills/WizardMain/StayClose").CreateSkill(_hero, services);
        spell.Use(ButtonState.Press, []);
        spell.TryContinue(ButtonState.Release);
        Pass(4);
        var hung = barrel.Transform.Position;
        Assert.True(spell.IsUsed());
        Assert.True((hung - _hero.Body.Position).Length() < 2.6f && hung.Y > 0.3f, $"{hung}");

        spell.TryContinue(ButtonState.Press);
        Pass(1.5f);
        Assert.False(spell.IsUsed());
        Assert.True(
            barrel.Transform.Position.Y < 0.2f && barrel.Get<RigidBody>() is { IsKinematic: false, HasGravity: true },
            $"{barrel.Transform.Position}"
        );
    }

    [Fact]
    public void A_passer_by_is_lifted_too()
    {
        var passer = _lab.MakeEnemy("Clerk", new(0, 0, -53));
        passer.SetTeam(UnitTeam.Neutral);
        Pass(0.5f);
        Lift();
        Pass(1);
        Assert.True(passer.Body.Position.Y > 1, $"{passer.Body.Position}");
    }

    [Fact]
    public void Whoever_is_disturbed_while_he_lifts_somebody_takes_his_arm_down()
    {
        _lab.MakeEnemy("Clerk", new(0, 0, -53));
        Pass(0.5f);
        var (spell, _) = Lift();
        Pass(1);
        spell.Interrupt();
        Assert.Equal("Levara 2", ((LabAnimator)(object)_hero.Animator).Fired[^1]);
    }

    /// A pet at the hero's side, for example.
    [Fact]
    public void The_storm_spares_whoever_is_looked_at_and_no_enemy()
    {
        var clerk = _lab.MakeEnemy("Clerk", new(3, 0, -53));
        clerk.State.InitHealthLimit(1000);
        _lab.MakeEnemy("Clerk", new(0, 0, -53)).SetTeam(UnitTeam.Neutral);
        Pass(0.5f);
        _provider.SearchForTarget(_hero.Body);
        Assert.Equal(UnitTeam.Neutral, _provider.CurrentTarget.Target.UnitTarget!.Team);
        var services = Scenes.Services.CreateChild();
        services.Bind(_provider).Under<IInteractiveTargetProvider>();
        Assets.Load<ActiveSkillModel>("Skills/WizardMain/WeatherPlease").CreateSkill(_hero, services).Use(ButtonState.None, [clerk]);
        Pass(12);
        Assert.InRange(clerk.State.Health.CurrentValue, 640, 660);
    }

    /// Lifts what the hero looks at, and keeps the button held.
    private (IActiveSkill Spell, Hand Hand) Lift()
    {
        _provider.SearchForTarget(_hero.Body);
        var hand = new Hand();
        var services = Scenes.Services.CreateChild();
        services.Bind(_provider).Under<IInteractiveTargetProvider>();
        services.Bind(hand).Under<IRotationInput>();
        var spell = Assets.Load<ActiveSkillModel>("Skills/WizardMain/RisePlease").CreateSkill(_hero, services);
        spell.Use(ButtonState.Press, []);
        spell.TryContinue(ButtonState.Hold);
        return (spell, hand);
    }

    private void Pass(float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            Host.Update();
    }

    private sealed class Hand : IRotationInput
    {
        public ReactiveProperty<Vector2> Moves { get; } = new();
        public ReadOnlyReactiveProperty<Vector2> Swipe => Moves;
        public ReadOnlyReactiveProperty<bool> IsScreenTouched { get; } = new ReactiveProperty<bool>();
    }
}
