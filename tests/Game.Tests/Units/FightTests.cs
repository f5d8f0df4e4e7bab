using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class FightTests : EngineTest
{
    private static readonly UnitAttribute[] Aftermath =
    [
        TakingDamage,
        Stunned,
        Laying,
        StandingUp,
        FlyingUp,
        FlyingDown,
        LaunchingUp,
        InAir,
        Burning,
        Dying,
    ];

    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly IUnit _enemy;

    public FightTests()
    {
        Course.Build();
        _lab = new();
        _hero = _lab.MakeHero("Zidavo", new(0, 0, -40));
        _enemy = _lab.MakeEnemy("Clerk", new(0, 0, -38.8f));
        Pass(0.2f);
    }

    public static TheoryData<string> Hits => [.. LabHits.All.Keys.Where(hit => !hit.StartsWith("Kill", StringComparison.Ordinal))];

    [Theory, MemberData(nameof(Hits))]
    public void Everybody_recovers_from_every_hit(string hit)
    {
        _enemy.Weapons.EquipWeapon(new WeaponPreset());
        Assert.Equal([_enemy], LabHits.Strike(_hero, hit));
        Assert.NotEmpty(_enemy.CombatManager.ReactionManager!.ActiveReactions);
        Host.UpdateUntil(IsFree, 7);
        Assert.InRange(_enemy.Body.Position.Y, -0.05f, 0.1f);
        Assert.True(
            _enemy is { CanMove: true, CanUseSkill: true, Body.Gravity: true }
                && _enemy.Body.Transform.SceneObject.Layer == UnitUtils.EnemyLayer
        );
    }

    [Theory]
    [InlineData("slam", 0, 0)]
    [InlineData("postmark", 3, 0)]
    [InlineData("hitHeavy", 0, 1)]
    public void A_ring_for_the_ground_lies_there_and_other_effects_are_on_the_chest(string effect, float jump, float height)
    {
        _enemy.Body.Transform.Position += Vector3.Up * jump;
        if (jump > 0)
            _enemy.Animator.SkinTransform!.Rotation = Quaternion.Look(Vector3.Down); // as in a dive
        var hit = LabHits.Hit(5);
        hit.Effects.EffectId = new(effect);
        _enemy.TakeHit(hit);
        var shown = Scenes.Services.Get<EffectsPoolsManger>().GetActiveElements<EffectPoolableElement>(new(effect)).Single();
        Assert.Equal(height, shown.Transform.Position.Y, 0.4f);
        Assert.Equal(1, shown.Transform.Up.Y, 0.01f);
    }

    /// Each reaction starts the next one, and must not undo afterwards what that one has set.
    [Fact]
    public void Whoever_is_thrown_down_passes_through_others_until_the_ground()
    {
        LabHits.Strike(_hero, "KnockDown");
        Host.UpdateUntil(() => _enemy.HasAttribute(FlyingDown), 3);
        Assert.Equal(UnitUtils.SkillLayer, _enemy.Body.Transform.SceneObject.Layer);
    }

    /// Whoever burns may use skills, such as a zip that passes through everything.
    [Fact]
    public void A_fire_that_goes_out_does_not_disturb_a_skill()
    {
        LabHits.Strike(_hero, "Burning");
        Pass(1);
        _enemy.UseSkillLayer();
        Host.UpdateUntil(() => !_enemy.HasAttribute(Burning), 5);
        Assert.Equal(UnitUtils.SkillLayer, _enemy.Body.Transform.SceneObject.Layer);
    }

    [Fact]
    public void A_reaction_that_starts_anew_ends_with_what_it_began_with()
    {
        var reactions = _enemy.CombatManager.ReactionManager!;
        reactions.TryStart([new WaitForSecondsReactionData { Duration = 1, TemporaryAttributes = [Crouch] }]);
        reactions.TryStart([new WaitForSecondsReactionData { Duration = 1 }]);
        Assert.False(_enemy.HasAttribute(Crouch));
    }

    [Fact]
    public void A_blow_says_how_whoever_it_beats_goes_down()
    {
        _enemy.State.SetHealth(1);
        var blow = new DamageObject
        {
            Data = new() { Damage = 5 },
            Effects = new() { DeathAnimationIndex = 3 },
        };
        _hero.CombatManager.SendDamage(blow, [_enemy]);
        Pass(0.2f);
        Assert.True(_enemy.State.IsDead);
        Assert.Equal(3, _enemy.Animator.Driver.GetFloat("DeathType"));
    }

    [Fact]
    public void A_blow_lights_up_whoever_it_meets_and_leaves_the_colour_that_lasts()
    {
        var mark = _enemy.Body.Transform.Find<Highlight>(In.AllChildren)!;
        _enemy.Animator.Visuals.EnableOverlay(0.3f, 1, Color.Hex("#FF6A55"), 0);
        Pass(0.1f);
        _hero.CombatManager.SendDamage(new() { Data = new() { Damage = 5 } }, [_enemy]);
        Assert.True(mark.Flash > 0);
        Pass(0.5f);
        Assert.Equal((0.3f, 0), (mark.Tint, mark.Flash));
    }

    /// The attacker disappears at different moments.
    [Theory, MemberData(nameof(Hits))]
    public void Nobody_is_stuck_when_the_attacker_is_gone(string hit)
    {
        for (var after = 0; after < 4; after++)
        {
            var attacker = _lab.MakeCompanion("Vezi", _enemy.Body.Position - Vector3.Forward);
            LabHits.Strike(attacker, hit);
            for (var i = 0; i < after * 10; i++)
                Host.Update();
            attacker.Body.Destroy();
            Host.UpdateUntil(IsFree, 7);
        }
    }

    [Theory, MemberData(nameof(Hits))]
    public void Whoever_is_destroyed_meanwhile_bothers_nobody(string hit)
    {
        for (var after = 0; after < 5; after++)
        {
            var victim = _lab.MakeEnemy("Clerk", new(0, 0, -38.8f));
            LabHits.Strike(_hero, hit);
            for (var i = 0; i < after * after * 5; i++)
                Host.Update();
            victim.Body.Destroy();
            Pass(0.3f);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(180)]
    [InlineData(270)]
    public void Flies_away_from_the_blow(float from)
    {
        var way = Quaternion.About(Vector3.Up, from) * Vector3.Forward;
        foreach (var hit in (string[])["Punch", "KnockBack", "KnockDown"])
        {
            _hero.Body.Transform.Position = _enemy.Body.Position - way * 1.2f;
            _hero.Body.Forward = way;
            var start = _enemy.Body.Position;
            LabHits.Strike(_hero, hit);
            Host.UpdateUntil(IsFree, 5);
            var moved = (_enemy.Body.Position - start).Flat;
            Assert.True(Vector3.Dot(moved.Normalized, way) > 0.95f, $"{hit} moved it {moved}");
            Assert.True(Vector3.Dot(_enemy.Body.Forward, way) < -0.95f, $"After {hit} it looks {_enemy.Body.Forward}");
        }
    }

    [Fact]
    public void The_clipboard_of_the_first_does_not_protect_the_next()
    {
        var next = _lab.MakeEnemy("Clerk", new(2, 0, -38.8f));
        _enemy.State.Attributes.TryApply(CanAutoMeleeBlock);
        var before = (_enemy.State.Health.CurrentValue, next.State.Health.CurrentValue);
        _hero.CombatManager.SendDamageSequentiallyAsync(new() { Data = new() { Damage = 20 } }, [_enemy, next], () => Task.CompletedTask);
        Assert.Equal((2, 20), (before.Item1 - _enemy.State.Health.CurrentValue, before.Item2 - next.State.Health.CurrentValue));
    }

    [Fact]
    public void A_boss_gives_way_by_a_tenth_and_goes_on()
    {
        _enemy.Body.Transform.Position = new(9, 0, -38.8f);
        var boss = _lab.MakeEnemy("Vuzoded", new(0, 0, -38.4f));
        boss.CombatManager.PassiveSkills!.Add(new AddAttributesModel { Key = "boss", Attributes = [Boss, DontReactToHit] });
        boss.CombatManager.PassiveSkills.Add(Assets.Load<PassiveSkillModel>("Skills/Enemies/Bosses/Weight"));
        Pass(0.5f);
        var start = boss.Body.Position;
        boss.TakeHit(StampedBy(_hero, LabHits.All["KnockDown"]));
        Assert.False(boss.CombatManager.ReactionManager!.HasActive);
        Pass(0.5f);
        Assert.Equal(0.25f, (boss.Body.Position - start).Flat.Z, 0.05f);
    }

    [Fact]
    public void A_pull_ends_in_front_of_the_attacker()
    {
        _enemy.Body.Transform.Position = new(0, 0, -37.9f);
        Pass(0.1f);
        _hero.CombatManager.SendDamage(StampedBy(_hero, LabHits.All["Pull"]), [_enemy]);
        Host.UpdateUntil(IsFree, 2);
        Assert.InRange(_enemy.DistanceBetweenColliders(_hero), 0.3f, 0.9f);
    }

    /// With any attributes of the hit and any state of the victim.
    [Fact]
    public void Whoever_has_no_health_left_dies()
    {
        DamageAttribute[] attributes =
        [
            KnockBack,
            KnockDown,
            ComboFinished,
            DontTriggerHitReaction,
            CanAttackLayingTargets,
            ApplyKnockDownDamage,
        ];
        foreach (var before in (string?[])[null, "Stun", "LaunchUp", "KnockDown", "Cocoon", "Burning"])
        foreach (
            var reaction in (UnitReactionData?[])
                [
                    null,
                    new KnockdownReactionData(),
                    new HitAndStandUpReactionData { HitIndex = 1 },
                    new CheckDeathReactionData(),
                    new StunnReactionData(1, new("Stun"), false),
                ]
        )
            for (var chosen = 0; chosen < 1 << attributes.Length; chosen += 5)
            {
                var victim = _lab.MakeEnemy("Clerk", new(chosen % 8 * 2, 0, -30));
                if (before is not null)
                    victim.TakeHit(StampedBy(_hero, LabHits.All[before]));
                for (var i = 0; i < chosen; i++)
                    Host.Update();
                var hit = LabHits.Hit(
                    5000,
                    [.. attributes.Where((_, i) => (chosen & 1 << i) != 0)],
                    reaction is null ? [] : [reaction.Clone()]
                );
                victim.TakeHit(StampedBy(_hero, hit));
                Host.UpdateUntil(() => victim.State.IsDead, 4, $"{before} then {hit.Data}{reaction?.Name}");
                victim.Body.Destroy();
            }
    }

    [Fact]
    public void Who_dies_in_the_air_comes_to_lie_on_the_ground()
    {
        var ground = _hero.Body.Position.Y;
        foreach (var height in (float[])[0.3f, 2, 9])
        {
            _hero.Body.Transform.Position += Vector3.Up * height;
            _hero.DeathHandler.ForceDeath();
            Pass(2);
            Assert.Equal(ground, _hero.Body.Position.Y, 0.05f);
            _hero.DeathHandler.Revive();
            Pass(0.5f);
        }
    }

    [Fact]
    public void Dies_and_comes_back()
    {
        var dead = 0;
        var gone = 0;
        _enemy.DeathHandler.OnDead += _ => dead++;
        _enemy.DeathHandler.OnDeathFinished += _ => gone++;
        LabHits.Strike(_hero, "Kill");
        Assert.Equal((1, 0), (dead, gone));
        Pass(3.5f);
        Assert.Equal((1, 1), (dead, gone));
        Assert.False(_enemy.Body.Transform.SceneObject.IsActive);

        _enemy.DeathHandler.Revive();
        Pass(0.2f);
        Assert.True(_enemy is { State.IsDead: false, Health.Normalize: 1, CanMove: true } && _enemy.Body.Transform.SceneObject.IsActive);
        LabHits.Strike(_hero, "KillDown");
        Assert.Equal(1, dead);
        Host.UpdateUntil(() => dead == 2, 3);
    }

    [Fact]
    public void Whoever_is_revived_while_dying_lives()
    {
        LabHits.Strike(_hero, "KillDown");
        Assert.True(_enemy is { State.IsDead: false, Health.CurrentHp: 0 });
        _enemy.DeathHandler.Revive();
        Pass(3);
        Assert.True(_enemy is { State.IsDead: false, Health.Normalize: 1, CanMove: true } && !_enemy.HasAnyAttribute(Aftermath));
    }

    [Fact]
    public void A_low_blow_stuns_for_as_long_as_has_been_learnt()
    {
        foreach (var skill in (string[])["QuayKnuckles", "QuayKnucklesLowBlow"])
            _hero.CombatManager.PassiveSkills!.Add(Assets.Load<PassiveSkillModel>($"Skills/Gadgets/{skill}"));
        _hero.CombatManager.SendDamage(StampedBy(_hero, LabHits.Hit(10, [new("BaseAttack")])), [_enemy]);
        Pass(1.4f);
        Assert.True(_enemy.HasAttribute(Stunned));
        Pass(0.2f);
        Assert.False(_enemy.HasAttribute(Stunned));
    }

    [Fact]
    public void Water_washes_sand_away()
    {
        _enemy.CombatManager.PassiveSkills!.Add(new AddAttributesModel { Key = "sand", Attributes = [SandType] });
        foreach (var (attributes, lost) in ((DamageAttribute[], int)[])[([], 10), ([new("Water")], 30)])
        {
            var before = _enemy.Health.CurrentHp;
            _enemy.TakeHit(StampedBy(_hero, LabHits.Hit(10, attributes)));
            Assert.Equal(lost, before - _enemy.Health.CurrentHp);
        }
    }

    [Fact]
    public void Health_is_taken_in_whole_points_and_pays_energy()
    {
        var messages = new List<CombatMessageData>();
        Scenes.Services.Get<ICombatMessagesReceiver>().OnMessageReceived += messages.Add;
        _hero.Stats.DynamicStats.AddStat(new(StatsUtility.ATTACK_POWER_HEALTH_BONUS_SCALER, 0.5f));
        foreach (var (damage, lost) in ((float, int)[])[(2.5f, 2), (3.5f, 4), (0.4f, 0), (40, 40)])
        {
            var before = _enemy.Health.CurrentHp;
            _enemy.TakeHit(StampedBy(_hero, LabHits.Hit(damage)));
            Assert.Equal(lost, before - _enemy.Health.CurrentHp);
        }
        Assert.Equal(6, _hero.State.SkillEnergy.CurrentValue);
        Assert.Equal([2, 4, 40], messages.Select(message => message.Value));
    }

    [Fact]
    public void A_shield_stands_before_health()
    {
        _enemy.State.SetAbsorbHealth(30);
        var health = _enemy.Health.CurrentHp;
        _enemy.TakeHit(StampedBy(_hero, LabHits.Hit(50, [], new StunnReactionData(2, new("Stun"), false))));
        Assert.Equal((health - 20, 0f), (_enemy.Health.CurrentHp, _enemy.State.AbsorbHealth.CurrentValue));
        Pass(1.2f);
        Assert.False(_enemy.HasAttribute(Stunned));

        _enemy.State.SetAbsorbHealth(30);
        _enemy.TakeHit(StampedBy(_hero, LabHits.Hit(29.95f)));
        Assert.Equal(0, _enemy.State.AbsorbHealth.CurrentValue);

        var shields = Scenes.Services.Get<IAbsorbHitService>();
        shields.SetupAbsorbHits(_enemy, new(1, false, 0, null));
        _enemy.TakeHit(StampedBy(_hero, LabHits.Hit(50)));
        Assert.Equal((health - 20, 0), (_enemy.Health.CurrentHp, shields.GetAbsorbHits(_enemy)));
    }

    [Fact]
    public void Who_has_learnt_it_gives_back_what_the_shield_takes()
    {
        var shields = Scenes.Services.Get<IAbsorbHitService>();
        var own = _hero.Health.CurrentHp;
        var theirs = _enemy.Health.CurrentHp;
        shields.SetupAbsorbHits(_hero, new(1, true, 3, LabHits.Hit(40)));
        _hero.TakeHit(StampedBy(_enemy, LabHits.Hit(10)));
        Assert.Equal((own, theirs - 40), (_hero.Health.CurrentHp, _enemy.Health.CurrentHp));
    }

    [Fact]
    public void A_copy_shares_nothing_that_may_change()
    {
        var hit = LabHits.Hit(10, [NoFocus], new StunnReactionData(2, new("Stun"), true));
        var copy = new DamageObject(hit);
        copy.Data.Damage = 5;
        copy.Effects.ShowFX = false;
        copy.Attributes().Clear();
        ((StunnReactionData)copy.Reactions.Reactions[0]).RecoveryDuration = 0;
        Assert.True(
            hit is { Data: { Damage: 10, Attributes.Count: 1 }, Effects.ShowFX: true }
                && hit.Reactions.Reactions[0] is StunnReactionData { RecoveryDuration: 2 }
        );
    }

    [Fact]
    public void Friends_are_only_hit_on_purpose()
    {
        var friend = _lab.MakeEnemy("Clerk", new(0, 0, -37.8f));
        var health = friend.Health.CurrentHp;
        friend.TakeHit(StampedBy(_enemy, LabHits.Hit(10)));
        Assert.Equal(health, friend.Health.CurrentHp);
        friend.TakeHit(StampedBy(_enemy, LabHits.Hit(10, [IgnoreTeam])));
        Assert.Equal(health - 10, friend.Health.CurrentHp);
    }

    private static DamageObject StampedBy(IUnit attacker, DamageObject hit)
    {
        var copy = new DamageObject(hit);
        copy.TemporaryData.Inflictor = attacker;
        return copy;
    }

    private bool IsFree() => !_enemy.CombatManager.ReactionManager!.ActiveReactions.Any() && !_enemy.HasAnyAttribute(Aftermath);

    private void Pass(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            Host.Update();
    }
}
