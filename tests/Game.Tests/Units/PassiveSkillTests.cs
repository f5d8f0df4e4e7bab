using Korrin.ProvingGround;
using R3;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class PassiveSkillTests : EngineTest
{
    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly IUnit _enemy;
    private readonly IPassiveSkillsManager _skills;

    public PassiveSkillTests()
    {
        Course.Build();
        _lab = new();
        _hero = _lab.MakeHero("Zidavo", new(0, 0, -44));
        _enemy = _lab.MakeEnemy("Clerk", new(0, 0, -42.8f));
        _skills = _hero.CombatManager.PassiveSkills!;
        Pass(0.1f);
    }

    [Fact]
    public void Works_for_its_time_and_anew_when_it_comes_again()
    {
        var model = new AddAttributesModel
        {
            Key = "sharp",
            Duration = 1,
            Attributes = [CanAutoMeleeBlock],
        };
        var told = new List<string>();
        _skills.OnActivated += _ => told.Add("on");
        _skills.OnDeactivated += _ => told.Add("off");
        _skills.Add(model);
        Pass(0.7f);
        _skills.Add(model);
        Pass(0.7f);
        Assert.True(_hero.HasAttribute(CanAutoMeleeBlock));
        Pass(0.4f);
        Assert.False(_hero.HasAttribute(CanAutoMeleeBlock));
        Assert.Equal(["on", "on", "off"], told);
        Assert.False(Assert.Single(_skills.Skills).IsEnabled);
    }

    [Fact]
    public void What_was_switched_off_for_a_scene_works_again_after_it()
    {
        _skills.Add(new AddAttributesModel { Key = "sharp", Attributes = [CanAutoMeleeBlock] });
        _skills.Add(
            new AddAttributesModel
            {
                Key = "over",
                Duration = 0.2f,
                Attributes = [FlightDisabled],
            }
        );
        Pass(0.5f);
        _skills.Suspend();
        Pass(0.5f);
        Assert.False(_hero.HasAttribute(CanAutoMeleeBlock));
        _skills.Resume();
        Pass(0.1f);
        Assert.True(_hero.HasAttribute(CanAutoMeleeBlock));
        Assert.False(_hero.HasAttribute(FlightDisabled));
    }

    [Fact]
    public void Numbers_are_what_they_were_when_it_is_gone()
    {
        const string stat = StatsUtility.BASE_DAMAGE_MULTIPLIER;
        _hero.Stats.DynamicStats.AddStat(new(stat, 1));
        var model = new SetUnitStatsPassiveSkillModel
        {
            Key = "punch",
            Stats = [new(stat, 2, StatOperation.Multiplie), new(stat, 0.1f, StatOperation.Plus)],
        };
        _skills.Add(model);
        Assert.Equal(2.2f, _hero.Stats.GetStat(stat), 0.001f);
        _skills.Remove(model);
        Assert.Equal(1, _hero.Stats.GetStat(stat));
    }

    /// It does not matter which effect ends first.
    [Theory]
    [InlineData(1, 2, 4)]
    [InlineData(2, 1, 12)]
    public void Runs_as_before_after_two_speeds_at_once(float secondsOfFast, float secondsOfSlow, float left)
    {
        var movement = _hero.Movement;
        var before = _hero.Movement.RunSpeed;
        _skills.Add(Speed("fast", 12, secondsOfFast));
        Pass(0.1f);
        _skills.Add(Speed("slow", 4, secondsOfSlow));
        Assert.Equal(4 * movement.SpeedScale, movement.RunSpeed, 0.01f);
        Pass(1.5f);
        Assert.Equal(left * movement.SpeedScale, movement.RunSpeed, 0.01f);
        Pass(1);
        Assert.Equal(before, movement.RunSpeed, 0.01f);

        static SetMaxMovementSpeedPassiveSkillModel Speed(string key, float speed, float seconds) =>
            new()
            {
                Key = key,
                Duration = seconds,
                MaxSpeed = speed,
            };
    }

    [Theory]
    [InlineData(9, 0)]
    [InlineData(25, 2)]
    public void A_thick_skin_pays_for_real_blows(int damage, int energy)
    {
        _skills.Add(Assets.Load<PassiveSkillModel>("Skills/Ruror/ThickSkin"));
        _hero.State.SetSkillEnergy(0);
        _enemy.CombatManager.SendDamage(new() { Data = new() { Damage = damage } }, [_hero]);
        Assert.Equal(energy, _hero.State.SkillEnergy.CurrentValue);
    }

    [Fact]
    public void The_water_of_a_hydrant_stays_on_one_enemy_and_hits_no_harder_for_a_strong_hero()
    {
        Scenes.Services.Bind(Inert<IWatchedScenes>.Make()).Under<IWatchedScenes>();
        var hydrant = _lab.MakeEnemy("Clerk", new(0, 0, -40));
        var other = _lab.MakeEnemy("Clerk", new(0, 0, -34));
        foreach (var enemy in (IUnit[])[_enemy, other])
            Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(enemy.EnemyController!);
        hydrant.CombatManager.PassiveSkills!.Add(Assets.Load<UnitPreset>("Units/Carriers/Hydrant").Skills.PassiveSkills[1]);
        _hero.Stats.DynamicStats.AddStat(new(StatsUtility.BASE_DAMAGE_MULTIPLIER, 3));
        var losses = new List<(IUnit Unit, int Health)>();
        _lab.GameBus.Subscribe<SubtractUnitHealthSignal>(signal => losses.Add((signal.Unit, signal.SubtractedHealth)));
        hydrant.State.Attributes.TryApply(StartDying);
        Pass(1.5f);
        other.Body.Transform.Position = hydrant.Body.Position + Vector3.Right;
        Pass(1.5f);
        Assert.True(losses.Count > 2);
        Assert.All(losses, loss => Assert.Equal((_enemy, 12), loss));
    }

    [Fact]
    public void Cold_water_makes_nobody_faster()
    {
        var splash = Assets.Load<SplashSkillModel>("Skills/Ruror/ColdSplash").SplashAttack.Reactions.Reactions;
        _hero.Movement.RunSpeed = 0.5f;
        _skills.Add(((PassiveSkillReactionData)splash[0]).Skill);
        Assert.Equal(0.15f, _hero.Movement.RunSpeed, 0.001f);
    }

    [Fact]
    public void More_health_keeps_what_was_lost_and_costs_nobody_the_life()
    {
        _hero.State.SetHealth(900);
        // The skill adds half of the usual health, also for a hero who has 1000.
        var model = new HealthUpdatePassiveSkillModel
        {
            Key = "grit",
            BaseHealth = 400,
            ChangedHealth = 600,
        };
        var most = 0f;
        using var bar = _hero.State.Health.Subscribe(_ => most = MathF.Max(most, _hero.State.HealthNormalized));
        _skills.Add(model);
        Assert.Equal((1400, 1500, 1), (_hero.Health.CurrentHp, _hero.Health.MaxHp, most));
        _hero.State.SetHealth(30);
        _skills.Remove(model);
        Assert.Equal((1, 1000), (_hero.Health.CurrentHp, _hero.Health.MaxHp));
    }

    [Fact]
    public void A_shield_takes_the_blow_first_and_comes_back()
    {
        var model = new ShieldModel
        {
            Key = "shield",
            Material = Assets.Load<Material>("Effects/Materials/Shield"),
            ShieldHealth = 100,
            TimerDuration = 1,
        };
        _enemy.CombatManager.PassiveSkills!.Add(model);
        var health = _enemy.Health.CurrentHp;
        LabHits.Strike(_hero, "Punch");
        Assert.Equal((health, 80f), (_enemy.Health.CurrentHp, _enemy.State.AbsorbHealth.CurrentValue));
        _enemy.TakeHit(LabHits.Hit(130));
        Assert.Equal(health - 50, _enemy.Health.CurrentHp);
        Pass(1.2f);
        Assert.Equal(100, _enemy.State.AbsorbHealth.CurrentValue);
        _enemy.TakeHit(LabHits.Hit(60));
        _enemy.CombatManager.PassiveSkills!.Remove(model);
        Assert.Equal(0, _enemy.State.AbsorbHealth.CurrentValue);
    }

    [Fact]
    public void Burns_at_its_rate_and_on_somebodys_account()
    {
        LabHits.Strike(_hero, "Punch");
        var health = _enemy.Health.CurrentHp;
        var senders = new List<IUnit?>();
        _lab.GameBus.Subscribe<SubtractUnitHealthSignal>(signal => senders.Add(signal.Sender));
        _enemy.CombatManager.PassiveSkills!.Add(
            new PeriodicDamagePassiveSkillModel
            {
                Key = "fire",
                Duration = 2,
                TickRate = 2,
                TickDamage = LabHits.Hit(5),
                AppliedAttributes = [Burning],
            }
        );
        Assert.True(_enemy.HasAttribute(Burning));
        Pass(2.5f);
        Assert.Equal(health - 20, _enemy.Health.CurrentHp);
        Assert.All(senders, sender => Assert.Same(_hero, sender));
        Assert.False(_enemy.HasAttribute(Burning));
    }

    [Fact]
    public void A_chain_of_skills_runs_to_its_end()
    {
        var log = new List<string>();
        LabSkillModel Act(string name, float seconds) => new(name, (_, _) => Steps(name, seconds));
        Routine Steps(string name, float seconds)
        {
            log.Add(name);
            yield return Wait.Seconds(seconds);
        }
        var chain = new SkillChainPassiveSkillModel
        {
            Key = "chain",
            SkillModels = [Act("one", 0.3f), new AddAttributesModel { Key = "angry", Attributes = [FlightBoost] }, Act("two", 0.2f)],
        };
        _skills.Add(chain);
        Assert.True(_hero.HasAttribute(SkillChainActivated));
        Host.UpdateUntil(() => !_hero.HasAttribute(SkillChainActivated), 2);
        Assert.Equal(["one", "two"], log);
        Assert.True(_hero.HasAttribute(FlightBoost));
    }

    [Fact]
    public void A_boss_changes_with_his_health_and_nobody_hurts_him_meanwhile()
    {
        var fury = new AddAttributesModel { Key = "fury", Attributes = [FlightBoost] };
        var stages = new UnitStagesModel
        {
            Key = "stages",
            Stages =
            [
                new() { HealthBorders = new(1, 0.5f) },
                new()
                {
                    HealthBorders = new(0.5f, 0.2f),
                    EnableStageAnimation = new("Stage", 0),
                    PassiveSkills = [fury],
                },
                new() { HealthBorders = new(0.2f, 0) },
            ],
        };
        var skills = _enemy.CombatManager.PassiveSkills!;
        _enemy.Health.Init(100);
        skills.Add(stages);
        Pass(0.1f);
        _enemy.State.SetHealth(50);
        Assert.Equal(0, _enemy.State.HealthStage);

        // A big finish counts to its last blow.
        _hero.State.Attributes.TryApply(Finishing);
        _enemy.State.SetHealth(49);
        Pass(0.2f);
        Assert.Equal((0, false), (_enemy.State.HealthStage, _enemy.HasAttribute(Invulnerable)));
        _hero.State.Attributes.TryRemove(Finishing);
        Pass(0.1f);
        Assert.Equal(1, _enemy.State.HealthStage);

        Pass(0.1f);
        _enemy.TakeHit(LabHits.Hit(30));
        Assert.Equal((49, true, true), (_enemy.Health.CurrentHp, _enemy.HasAttribute(Invulnerable), _enemy.HasAttribute(Stunned)));
        Host.UpdateUntil(() => !_enemy.HasAttribute(Invulnerable), 4);
        Assert.True(_enemy.HasAttribute(FlightBoost) && !_enemy.HasAttribute(Stunned));

        _enemy.State.SetHealth(10);
        Assert.Equal((2, false), (_enemy.State.HealthStage, _enemy.HasAttribute(FlightBoost)));
        skills.Remove(stages);
        Assert.False(_enemy.HasAttribute(Invulnerable));
        _enemy.State.SetHealth(40);
        skills.Add(stages);
        Host.UpdateUntil(() => _enemy.HasAttribute(FlightBoost), 4);

        // Weaker after a scene, he has nothing left of the stage before it.
        skills.Suspend();
        _enemy.State.SetHealth(10);
        skills.Resume();
        Pass(0.1f);
        Assert.Equal((2, false), (_enemy.State.HealthStage, _enemy.HasAttribute(FlightBoost)));
    }

    [Fact]
    public void Hits_back_only_now_and_then()
    {
        var block = new CounterReactionType("Block");
        var any = new CounterReactionLaunchCondition
        {
            AllowedUnitAttributesCondition = new UnitAndCondition(),
            TriggerDamageCondition = new DamageAttributesAndCondition(),
        };
        _skills.Add(
            new CounterReactionPassiveSkillModel
            {
                Key = "temper",
                ReactionType = block,
                TemporarryAttributes = [CanAutoMeleeBlock],
                ConditionToTrigger = any,
                AttemptsQuantityForLaunch = 2,
                Cooldown = 1,
            }
        );
        var allowed = new List<bool>();
        void BeHit(bool answers = false)
        {
            _hero.Events.Fire(new TakeDamageSignal(LabHits.Hit(1), false));
            allowed.Add(_hero.HasAttribute(CanAutoMeleeBlock));
            if (answers)
                _hero.Events.Fire(new StartCounterReactionSignal(block));
        }
        BeHit();
        BeHit();
        BeHit(answers: true);
        BeHit();
        BeHit();
        BeHit();
        Pass(1.1f);
        BeHit();
        Assert.Equal([false, false, true, false, false, false, true], allowed);
    }

    private void Pass(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            Host.Update();
    }
}
