using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Skills;

public sealed class EnemySkillTests : EngineTest
{
    private readonly Lab _lab;
    private readonly IUnit _hero;

    public EnemySkillTests()
    {
        Arena.Build();
        _lab = new();
        _hero = _lab.MakeHero("Zidavo", Vector3.Zero);
        _hero.State.InitHealthLimit(1000);
        Scenes.Services.Get<IBotTargetsStorage>().Add(_hero);
        Run(0.3f);
    }

    [Theory]
    [InlineData("Juggler", "Encores/Toss", 9)]
    [InlineData("Juggler", "Encores/Clubs", 9)]
    [InlineData("Perfumer", "Encores/Perfume", 8)]
    [InlineData("Flarer", "Dibs/Flare", 9)]
    // The Hopper still follows the hero with his aim during his jump, so the hero steps aside later.
    [InlineData("Hopper", "Dibs/HopOn", 7, 1.6f)]
    [InlineData("Ballast", "OldCrew/Fingers", 9)]
    public void What_is_thrown_hits_who_stays_and_misses_who_goes(string who, string skill, float distance, float stepsAsideAt = 1.2f)
    {
        var thrower = _lab.MakeEnemy(who, new(0, 0, distance));
        UseUntilHurt(thrower, skill);
        Run(8);

        var left = _hero.State.Health.CurrentValue;
        Use(thrower, skill);
        Run(stepsAsideAt);
        _hero.Body.Transform.Position = new(8, 0, 0);
        Run(3);
        Assert.Equal(left, _hero.State.Health.CurrentValue);
    }

    [Theory]
    [InlineData("Juggler", "Encores/Toss")]
    [InlineData("Perfumer", "Encores/Perfume")]
    public void What_is_thrown_down_from_a_terrace_flies(string who, string skill)
    {
        const float height = 3;
        Course.AddBox("Terrace", new(0, height / 2, 9), new(6, height, 4), "Environment");
        Use(_lab.MakeEnemy(who, new(0, height + 0.05f, 8)), skill);
        Host.UpdateUntil(() => Scenes.FindAll<AbstractThrowableContainer>().Any(thing => thing.Transform.Position.Flat.Length() < 1.5f), 4);
    }

    [Theory]
    [InlineData("Clerk", "SmallPrint/Notice")]
    [InlineData("Understudy", "Encores/BigEntrance")]
    [InlineData("Hopper", "Dibs/HopOn")]
    public void A_blow_does_not_fly_after_who_is_suddenly_far_away(string who, string skill)
    {
        foreach (var wait in (float[])[0.1f, 0.4f, 0.7f])
        {
            _hero.Body.Transform.Position = Vector3.Zero;
            var enemy = _lab.MakeEnemy(who, new(0, 0, 6));
            Use(enemy, skill);
            Run(wait);
            var health = _hero.State.Health.CurrentValue;
            _hero.Body.Transform.Position = new(0, 0, -40);
            Run(4);
            Assert.InRange(enemy.Body.Position.Z, -4, 10);
            Assert.Equal(health, _hero.State.Health.CurrentValue);
            enemy.DestroyUnit();
        }
    }

    [Fact]
    public void Perfume_bites_as_long_as_one_stands_in_it()
    {
        var screen = Scenes.Services.Get<IPopupProvider>().Get<CharacterVignetteViewModel>(asSingle: true);
        var seen = new List<string>();
        screen.ShowTemporaryVignette.AddListener(seen.Add);
        screen.HideTemporaryVignette.AddListener(() => seen.Add(""));
        Use(_lab.MakeEnemy("Perfumer", new(0, 0, 7)), "Encores/Perfume");
        Run(2.2f);
        var early = _hero.State.Health.CurrentValue;
        Assert.InRange(early, 980, 999);
        Run(0.8f);
        var late = _hero.State.Health.CurrentValue;
        Assert.True(late < early);
        _hero.Body.Transform.Position = new(8, 0, 0);
        Run(4);
        Assert.Equal(late, _hero.State.Health.CurrentValue);
        Assert.Null(Scenes.FindAll<PoisonField>().FirstOrDefault());
        Assert.Equal(["Perfume", ""], [seen[0], seen[^1]]);
    }

    /// From the ground and in the middle of a jump.
    [Theory]
    [InlineData("Flarer", "Dibs/Flare", 9)]
    [InlineData("Perfumer", "Encores/Perfume", 7)]
    public void Whoever_burns_or_stands_in_perfume_can_run_out_of_it(string who, string skill, float distance)
    {
        foreach (var height in (float[])[0, 3])
        {
            _hero.Body.Transform.Position = Vector3.Zero;
            var enemy = _lab.MakeEnemy(who, new(0, 0, distance));
            UseUntilHurt(enemy, skill);
            _hero.Body.Transform.Position += Vector3.Up * height;
            for (var i = 0; i < 60; i++)
            {
                _lab.Drive(_hero, Vector2.UnitX);
                Host.Update();
            }
            Assert.InRange(_hero.Body.Position.Y, -0.1f, 0.5f);
            Assert.InRange(_hero.Body.Position.Flat.Length(), 3, 12);
            _lab.Drive(_hero, Vector2.Zero);
            enemy.DestroyUnit();
            Run(5);
        }
    }

    [Fact]
    public void A_slab_finds_who_runs_but_not_who_evades()
    {
        var bailiff = _lab.MakeEnemy("Bailiff", new(0, 0, 8));
        Use(bailiff, "SmallPrint/Eviction");
        Run(1.4f);
        _hero.State.Attributes.TryApply(Invulnerable);
        Run(1);
        _hero.State.Attributes.TryRemove(Invulnerable);
        Run(1);
        Assert.Equal(1000, _hero.State.Health.CurrentValue);
        Assert.Null(bailiff.Weapons!.CurrentWeapon);

        Use(bailiff, "SmallPrint/Eviction");
        Run(1);
        _hero.Body.Transform.Position = new(3, 0, 0);
        Run(3);
        Assert.True(_hero.State.Health.CurrentValue < 1000);
    }

    [Fact]
    public void A_small_heap_runs_out_by_itself()
    {
        var heap = _lab.MakeEnemy("SmallHeap", new(0, 0, 30));
        Run(29.5f);
        Assert.False(heap.State.IsDead);
        Run(1.5f);
        Assert.True(heap.State.IsDead);
    }

    [Theory]
    [InlineData(8, 982)]
    [InlineData(18, 1000)]
    public void What_a_notary_certifies_comes_true_unless_one_is_far_away(float distance, int health)
    {
        var notary = _lab.MakeEnemy("Notary", new(0, 0, 8));
        Use(notary, "SmallPrint/Notarise");
        Run(4);
        Assert.Equal(50, notary.State.AbsorbHealth.CurrentValue);
        _hero.Body.Transform.Position = new(0, 0, 8 - distance);
        Run(1);
        Assert.Equal(health, _hero.State.Health.CurrentValue);
        Assert.Equal(0, notary.State.AbsorbHealth.CurrentValue);
    }

    [Fact]
    public void A_foreman_throws_diggers_until_there_are_enough()
    {
        var called = new Calls();
        var foreman = Spawn("Foreman", called);
        var skill = foreman.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Enemies/Dibs/Pod"));
        skill.Use(ButtonState.None, []);
        Run(0.5f);
        Assert.Empty(called.Who);
        Run(2);
        Assert.Equal(["Digger", "Digger"], called.Who);
    }

    [Fact]
    public void Winds_go_after_the_hero_and_nobody_can_touch_their_maker()
    {
        var whirler = _lab.MakeEnemy("Whirler", new(0, 0, 6));
        var reeled = new List<bool>();
        _hero.Events.Subscribe<TakeDamageSignal>(hit => reeled.Add(hit.IsInterrupt));
        Use(whirler, "Encores/Corps");
        Run(2);
        Assert.True(whirler.HasAttribute(Invulnerable));
        Assert.Equal(6, PoolsManager.Instance!.GetActiveElements<TornadoObject>(new("tornado")).Count);
        Run(1.5f);
        Assert.InRange(_hero.State.Health.CurrentValue, 800, 950);
        Run(4);
        Assert.False(whirler.HasAnyAttribute([Invulnerable, Invisible]));
        Assert.Empty(PoolsManager.Instance.GetActiveElements<TornadoObject>(new("tornado")));
        Assert.Equal([true, false], reeled); // the second blow only hurts
    }

    [Fact]
    public void A_bailiff_refuses_the_third_blow_and_gives_his_reasons()
    {
        var bailiff = Spawn("Bailiff", new Calls());
        bailiff.Body.Transform.Position = new(0, 0, 1.6f);
        bailiff.State.InitHealthLimit(480);
        bailiff.Movement.LookAtTarget(_hero.Body.Transform, ignoreState: true);
        Run(0.3f);
        var blow = new DamageObject { Data = new() { Damage = 20 } };
        for (var i = 0; i < 4; i++)
        {
            _hero.CombatManager.SendDamage(blow, [bailiff]);
            Run(0.25f);
        }
        Assert.InRange(bailiff.State.Health.CurrentValue, 415, 441);
        Run(2);
        Assert.True(_hero.State.Health.CurrentValue < 1000);
    }

    [Fact]
    public void A_bailiff_who_was_floored_objects_to_nothing_for_a_while()
    {
        var bailiff = Spawn("Bailiff", new Calls());
        bailiff.Body.Transform.Position = new(0, 0, 1.6f);
        bailiff.State.InitHealthLimit(480);
        Run(0.3f);
        void Strike(params List<DamageAttribute> attributes)
        {
            _hero.CombatManager.SendDamage(
                new()
                {
                    Data = new() { Damage = 20, Attributes = attributes },
                },
                [bailiff]
            );
            Run(0.25f);
        }

        for (var i = 0; i < 3; i++)
            Strike();
        Assert.True(bailiff.HasAttribute(CanAutoMeleeBlock));
        Strike(DamageAttributesUtility.KnockDown);
        for (var i = 0; i < 4; i++)
        {
            Assert.False(bailiff.HasAttribute(CanAutoMeleeBlock));
            Strike();
        }
    }

    [Fact]
    public void A_paving_slab_holds_every_fist_until_it_is_thrown()
    {
        var bailiff = Spawn("Bailiff", new Calls());
        bailiff.Body.Transform.Position = new(0, 0, 8);
        bailiff.State.InitHealthLimit(480);
        Run(0.3f);
        Use(bailiff, "SmallPrint/Eviction");
        for (var end = Clock.Now + 3; Clock.Now < end && bailiff.Weapons!.CurrentWeapon is null; )
            Host.Update();
        for (var i = 0; i < 3; i++)
            _hero.CombatManager.SendDamage(new() { Data = new() { Damage = 20 } }, [bailiff]);
        Assert.Equal(474, bailiff.State.Health.CurrentValue, 0.1f);
        Run(4);
        Assert.False(bailiff.HasAttribute(new("BehindSlab")));
    }

    [Fact]
    public void What_is_stamped_is_decided_and_no_bailiff_objects_again()
    {
        var bailiff = Spawn("Bailiff", new Calls());
        bailiff.Body.Transform.Position = new(0, 0, 1.6f);
        bailiff.State.InitHealthLimit(4800);
        Run(0.3f);
        _hero.CombatManager.SendDamage(Assets.Load<ComboModel>("Skills/Zidavo/HeavyPunch").Attacks[0], [bailiff]);
        Run(9);
        for (var i = 0; i < 6; i++)
        {
            _hero.CombatManager.SendDamage(new() { Data = new() { Damage = 20 } }, [bailiff]);
            Run(0.25f);
            Assert.False(bailiff.HasAttribute(CanAutoMeleeBlock));
        }
    }

    [Theory]
    [InlineData("Zidavo", "PowerStrike", 1.6f)]
    [InlineData("Zidavo", "PowerStrike", 5)]
    [InlineData("Vezi", "Clap", 1.6f)]
    public void Heavy_hands_end_a_bailiffs_objections_through_his_clipboard(string who, string skill, float from)
    {
        var hero = _lab.MakeHero(who, new(40, 0, 0));
        var bailiff = Spawn("Bailiff", new Calls());
        bailiff.Body.Transform.Position = new(40, 0, 1.6f);
        bailiff.State.InitHealthLimit(4800);
        Run(0.3f);
        for (var i = 0; i < 3; i++)
        {
            hero.CombatManager.SendDamage(new() { Data = new() { Damage = 20 } }, [bailiff]);
            Run(0.1f);
        }
        Assert.True(bailiff.HasAttribute(CanAutoMeleeBlock));
        bailiff.Body.Transform.Position = new(40, 0, from);
        hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>($"Skills/{who}/{skill}")).Use(ButtonState.Press, []);
        Run(2);
        Assert.False(bailiff.HasAttribute(new("Objects")));
        Assert.InRange(bailiff.State.Health.CurrentValue, 4600, 4690);
    }

    [Fact]
    public void A_taunt_lets_the_weapon_bang()
    {
        var stapler = _lab.MakeEnemy("Stapler", new(0, 0, 9));
        stapler.Weapons!.EquipWeapon(Assets.Load<WeaponPreset>("Weapons/StapleGun"));
        List<string> heard = [];
        GlobalAudioPlayer.Player = (name, _, _) => heard.Add(name);
        stapler.Animator.SetTrigger("Taunt", 0);
        Run(1.2f);
        GlobalAudioPlayer.Player = null;
        Assert.Equal(2, heard.Count(name => name == "StaplerShot"));
    }

    [Fact]
    public void Each_staple_is_heard_where_it_leaves()
    {
        var stapler = _lab.MakeEnemy("Stapler", new(0, 0, 9));
        List<(string Name, Vector3? Place)> heard = [];
        GlobalAudioPlayer.Player = (name, place, _) => heard.Add((name, place));
        Use(stapler, "SmallPrint/Staples");
        Run(2.5f);
        GlobalAudioPlayer.Player = null;
        Assert.Single(heard, sound => sound.Name == "StaplerReady");
        Assert.Equal(
            6,
            heard.Count(sound => sound.Name == "StaplerShot" && Vector3.Distance(sound.Place!.Value, stapler.Body.ColliderCenter) < 1.5f)
        );
    }

    [Fact]
    public void Who_steps_out_of_the_calm_in_a_storm_is_blown_back()
    {
        var calm = new SceneObject("Calm").Add(
            new SandSphere { Radius = 20, Skill = Assets.Load<ActiveSkillModel>("Skills/Heroes/LeaveSandSphere") }
        );
        calm.Construct(Scenes.Services.Get<IPlayerProvider>(), Scenes.Services.Get<IUiHintService>());
        _hero.Body.Transform.Position = new(0, 0, 23);
        Run(1);
        Assert.Equal(23, _hero.Body.Position.Z, 0.5f); // comes from elsewhere
        _hero.Body.Transform.Position = new(0, 0, 19);
        Run(1);
        Assert.Equal(19, _hero.Body.Position.Z, 0.5f);
        _hero.Body.Transform.Position = new(0, 0, 23);
        Run(2.5f);
        Assert.InRange(_hero.Body.Position.Z, -5, 19);
    }

    [Fact]
    public void Who_loses_his_weapon_fetches_it()
    {
        var brain = Scenes.Services.Get<IBotsBrainFactory>().Create();
        Scenes.Services.Get<IBotsBrainProvider>().Add(brain);
        brain.SetPlay(true);
        var preset = Assets.Load<UnitPreset>("Units/Enemies/Stapler");
        var stapler = _lab.SpawnEnemy(preset, new(0, 0, 8), Quaternion.About(Vector3.Up, 180), brain.Id, null, null, true);
        foreach (var skill in preset.Skills.ActiveSkills)
            stapler.CombatManager.ActiveSkills!.Add(skill);
        stapler.State.InitHealthLimit(80);
        stapler.EnemyController!.EnableAI = true;
        Run(2);
        stapler.CombatManager.StartReactions([new DropWeaponReactionData { DropForce = new(0, 4, 3) }]);
        Run(0.5f);
        Assert.False(stapler.Weapons!.IsEquipped);
        Run(15);
        Assert.True(stapler.Weapons.IsEquipped);
    }

    [Fact]
    public void A_popper_takes_all_around_with_it()
    {
        var popper = _lab.MakeEnemy("Popper", new(0, 0, 1.5f));
        var friend = _lab.MakeEnemy("Clerk", new(1.5f, 0, 2));
        var far = _lab.MakeEnemy("Clerk", new(0, 0, 12));
        popper.State.InitHealthLimit(50);
        foreach (var clerk in new[] { friend, far })
            clerk.State.InitHealthLimit(110);
        Use(popper, "Encores/Pop");
        Run(0.8f);
        Assert.Equal(1000, _hero.State.Health.CurrentValue);
        Run(0.6f);
        Assert.True(popper.State.IsDead);
        Assert.True(_hero.State.Health.CurrentValue < 1000);
        Assert.True(friend.State.Health.CurrentValue < 110);
        Assert.Equal(110, far.State.Health.CurrentValue);
    }

    [Fact]
    public void The_last_whistle_is_heard_all_over_the_beach()
    {
        var boss = _lab.MakeEnemy("Vuzoded", new(9, 0, 20));
        var clerk = _lab.MakeEnemy("Clerk", new(0, 0, 3));
        var far = _lab.MakeEnemy("Clerk", new(0, 0, 61));
        foreach (var enemy in new[] { boss, clerk, far })
        {
            enemy.State.InitHealthLimit(5000);
            Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(enemy.EnemyController!);
        }
        Run(0.1f);
        Use(_hero, "Heroes/LastWhistle");
        Run(1);
        Assert.Equal([true, true, false], new[] { boss, clerk, far }.Select(enemy => enemy.State.IsDead));
    }

    [Fact]
    public void A_digger_goes_below_and_comes_up_elsewhere()
    {
        var digger = _lab.MakeEnemy("Digger", new(0, 0, 2));
        Use(digger, "Dibs/GoBelow");
        Run(1.1f);
        Assert.True(digger.HasAttribute(Invulnerable));
        Run(3);
        Assert.False(digger.HasAnyAttribute([Invulnerable, Invisible, DugIn]));
        Assert.InRange(digger.DistanceBetweenCenters(_hero), 4, 7);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_digger_is_in_nobodys_way_while_it_is_below(bool isInterrupted)
    {
        var digger = _lab.MakeEnemy("Digger", new(0, 0, 2));
        Use(digger, "Dibs/GoBelow");
        Run(1.1f);
        Assert.True(digger.HasAttribute(DugIn));
        Assert.InRange(WalkOver(), 2.9f, 3.1f);
        if (isInterrupted)
            digger.CombatManager.ActiveSkills!.InterruptAll();
        Run(isInterrupted ? 0.1f : 3);
        Assert.InRange(WalkOver(), 0, 1.5f);

        // Metres that the hero gets ahead.
        float WalkOver()
        {
            var start = digger.Body.Position - new Vector3(0, 0, 1.5f);
            _hero.Body.Transform.Position = start;
            _hero.Body.Move(new(0, 0, 3));
            return _hero.Body.Position.Z - start.Z;
        }
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(15)]
    public void A_hopper_gets_away_through_the_air(float distance)
    {
        var start = new Vector3(0, 0, distance);
        var hopper = _lab.MakeEnemy("Hopper", start);
        Use(hopper, "Dibs/HopAway");
        Run(0.6f);
        Assert.InRange(hopper.Body.Position.Y, 0.5f, 3);
        Run(1);
        Assert.InRange(hopper.Body.Position.Y, -0.1f, 0.1f);
        Assert.InRange(Vector3.Distance(hopper.Body.Position, start), 5.5f, 7.5f);
        Assert.False(hopper.HasAttribute(Evading));
    }

    [Fact]
    public void A_whirler_follows_and_ends_dizzy()
    {
        var whirler = _lab.MakeEnemy("Whirler", new(0, 0, 7));
        Use(whirler, "Encores/Pirouette");
        Run(4);
        Assert.True(_hero.State.Health.CurrentValue < 1000);
        Run(4);
        Assert.False(whirler.CombatManager.ActiveSkills!.HasRunningSkill);
    }

    [Fact]
    public void Heaps_fall_apart_and_lampmen_call_while_they_fight()
    {
        var called = new Calls();
        var heap = Spawn("Heap", called);
        var lampman = Spawn("Lampman", called);
        foreach (var enemy in new[] { heap, lampman })
            enemy.State.InitHealthLimit(150);
        _hero.CombatManager.SendDamage(new() { Data = new() { Damage = 500 } }, [heap]);
        Run(0.2f);
        Assert.Equal(["SmallHeap", "SmallHeap"], called.Who);

        called.Who.Clear();
        Run(13);
        Assert.Empty(called.Who);
        lampman.State.Attributes.TryApply(HasAgro);
        Run(1);
        Assert.Equal(["Steward"], called.Who);
        Run(12);
        Assert.Equal(["Steward", "Steward"], called.Who);
    }

    [Fact]
    public void What_a_heap_falls_into_belongs_to_its_gang()
    {
        var gang = Scenes.Services.Make<EnemySpawnGroupWrapper>(
            new EnemySpawnGroupConfig { Enemies = [new() { Preset = Assets.Load<UnitPreset>("Units/Enemies/Heap") }] }
        );
        var heap = Assert.Single(gang.Spawn(new(0, 0, 12), Quaternion.Identity, default));
        foreach (var skill in heap.Stats.Preset.Skills.PassiveSkills)
            heap.CombatManager.PassiveSkills!.Add(skill);
        heap.State.InitHealthLimit(150);
        _hero.CombatManager.SendDamage(new() { Data = new() { Damage = 500 } }, [heap]);
        Assert.Equal(["Heap", "SmallHeap", "SmallHeap"], gang.SpawnedUnits.Select(unit => (string)unit.Stats.Preset.Id!));
        gang.Despawn();
    }

    [Fact]
    public void The_bosun_runs_through_everybody_who_stays_and_past_who_goes()
    {
        var bosun = _lab.MakeEnemy("Vuzoded", new(0, 0, 8));
        var steward = _lab.MakeEnemy("Steward", new(0, 0, 4));
        steward.State.InitHealthLimit(500);
        bosun.State.InitHealthLimit(3600);
        Use(bosun, "Bosses/Charge");
        Run(2.4f);
        var left = _hero.State.Health.CurrentValue;
        Assert.True(left < 1000);
        Assert.True(steward.State.Health.CurrentValue < 500);
        Assert.True(bosun.CombatManager.ActiveSkills!.HasRunningSkill);
        Run(4);
        Assert.False(bosun.CombatManager.ActiveSkills.HasRunningSkill);

        Use(bosun, "Bosses/Charge");
        Run(1.3f);
        _hero.Body.Transform.Position += new Vector3(7, 0, 0);
        Run(2);
        Assert.Equal(left, _hero.State.Health.CurrentValue);
    }

    [Theory]
    [InlineData("Vuzoded", "Bosses/Charge")]
    [InlineData("Stapler", "SmallPrint/Staples")]
    public void Whose_target_leaves_the_fight_begins_anew(string who, string skill)
    {
        var enemy = Spawn(who, new Calls());
        enemy.Body.Transform.Position = new(0, 0, 8);
        Run(0.5f);
        Use(enemy, skill);
        Run(0.4f);
        Assert.True(enemy.CombatManager.ActiveSkills!.HasRunningSkill);
        Scenes.Services.Get<IBotTargetsStorage>().Remove(_hero);
        Assert.False(enemy.CombatManager.ActiveSkills.HasRunningSkill);
    }

    [Fact]
    public void The_bosun_does_not_run_on_the_spot_when_his_charge_has_lost_its_target()
    {
        var bosun = Spawn("Vuzoded", new Calls());
        bosun.Body.Transform.Position = new(0, 0, 8);
        Run(0.5f);
        Use(bosun, "Bosses/Charge");
        Run(1.6f);
        Assert.Equal((NameId)"RageRun", bosun.Animator.Driver.Animator!.Acting);
        Scenes.Services.Get<IBotTargetsStorage>().Remove(_hero);
        Run(0.5f);
        Assert.NotEqual((NameId)"RageRun", bosun.Animator.Driver.Animator.Acting);
    }

    /// The warning over a boss means that he is about to strike.
    [Theory]
    [InlineData("Zezizer", "Bosses/Kneel", 0.5f)]
    [InlineData("Zezizer", "Bosses/NightWatch", 1)] // he calls his crew
    [InlineData("Zezizer", "Bosses/NightWatch", 4)] // his sweep is over
    [InlineData("Vuzoded", "Bosses/DoubleGroundPunch", 2.2f)]
    [InlineData("Vuzoded", "Bosses/Charge", 3)] // he turns round
    public void A_harmless_boss_threatens_nobody(string who, string skill, float after)
    {
        var boss = Spawn(who, new Calls());
        boss.Body.Transform.Position = new(0, 0, 8);
        boss.State.SetThreat(1); // like every attack
        Use(boss, skill);
        Run(after);
        Assert.True(boss.CombatManager.ActiveSkills!.HasRunningSkill);
        Assert.Equal(0, boss.State.Threat);
    }

    [Theory]
    [InlineData("Zezizer", "Bosses/NightWatch", 3.3f)]
    [InlineData("Vuzoded", "Bosses/DoubleGroundPunch", 1.3f)]
    [InlineData("Vuzoded", "Bosses/DoubleGroundPunch", 1.8f)] // the second blow
    public void A_mark_announces_each_blow_of_a_boss(string who, string skill, float after)
    {
        var boss = Spawn(who, new Calls());
        boss.Body.Transform.Position = new(0, 0, 3);
        Use(boss, skill);
        Run(after);
        Assert.Single(Scenes.Services.Get<EffectsPoolsManger>().GetActiveElements<EffectPoolableElement>(DangerMark.Usual));
    }

    [Theory]
    [InlineData("Bosses/NightWatch", 0)]
    [InlineData("Bosses/LastWatch", 45)]
    public void Beside_the_mark_of_the_pilot_s_watch_one_is_safe(string skill, float degrees)
    {
        var pilot = Spawn("Zezizer", new Calls());
        pilot.Body.Transform.Position = new(0, 0, -3);
        pilot.Animator.Driver.CullingMode = AnimatorCulling.Nothing; // as on the screen
        Use(pilot, skill);
        Run(2.6f);
        var mark = Scenes.Services.Get<EffectsPoolsManger>().GetActiveElements<EffectPoolableElement>(DangerMark.Usual)[0].Transform;
        _hero.Body.Transform.Position = mark.Position + pilot.Body.Forward.Turned(degrees) * (mark.LocalScale.X / 2 + 1);
        Run(1.5f);
        Assert.Equal(1000, _hero.State.Health.CurrentValue);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1.3f, false)]
    public void A_crystal_hurts_whom_it_touches(float aside, bool isHit)
    {
        var pilot = Spawn("Zezizer", new Calls());
        pilot.Body.Transform.Position = new(0, 0, 9);
        Use(pilot, "Bosses/Crystals");
        Run(1.2f);
        Assert.Equal(1000, _hero.State.Health.CurrentValue);
        _hero.Body.Transform.Position += new Vector3(aside, 0, 0);
        Run(1.6f);
        Assert.Equal(isHit, _hero.State.Health.CurrentValue < 1000);
    }

    /// What grows from it is a unit of its own.
    [Fact]
    public void A_crystal_that_has_taken_root_is_gone_and_who_threw_it_can_be_hurt()
    {
        var called = new Calls();
        var thrower = Spawn("Zezizer", called);
        thrower.State.Attributes.Strip([Invulnerable]); // he has it by himself, others don't
        Use(thrower, "Bosses/FirstCrystal");
        Run(0.2f);
        Assert.True(thrower.HasAttribute(Invulnerable));
        Host.UpdateUntil(() => called.Who.Count > 0, 10);
        Assert.Equal(["SaltCrystal"], called.Who);
        Assert.Empty(PoolsManager.Instance!.GetActiveElements<TriggeredPoolableElement>(new("rootCrystal")));
        Run(0.1f);
        Assert.True(thrower.CombatManager.ActiveSkills!.HasRunningSkill);
        Assert.False(thrower.HasAttribute(Invulnerable));
    }

    [Fact]
    public void The_pilot_can_be_hurt_only_while_he_kneels()
    {
        var pilot = _lab.MakeEnemy("Zezizer", new(0, 0, 4));
        pilot.State.InitHealthLimit(5000);
        pilot.State.Attributes.TryApply(Invulnerable);
        var blow = new DamageObject { Data = new() { Damage = 700 } };
        _hero.CombatManager.SendDamage(blow, [pilot]);
        Assert.Equal(5000, pilot.State.Health.CurrentValue);
        foreach (var skill in pilot.Stats.Preset.Skills.PassiveSkills)
            pilot.CombatManager.PassiveSkills!.Add(skill);
        Assert.True(IsVeiled());
        // The flame in his chest is reachable in front of him. An attack that reaches both body and flame counts only once.
        Assert.Empty(StruckAt(2));
        Use(pilot, "Bosses/Kneel");
        Run(3);
        Assert.False(IsVeiled());
        Assert.Equal([pilot], StruckAt(2));
        Assert.Equal([pilot], StruckAt(0.6f));
        for (var i = 0; i < 2; i++)
            _hero.CombatManager.SendDamage(blow, [pilot]);
        Run(0.2f);
        _hero.CombatManager.SendDamage(blow, [pilot]);
        Assert.Equal(3600, pilot.State.Health.CurrentValue);
        Assert.True(IsVeiled());
        Run(1);
        Assert.Empty(StruckAt(2));

        List<IUnit> StruckAt(float ahead) =>
            _hero.CombatManager.GetPotentialTargets(
                new() { Collider = new() { Size = 0.2f } },
                pilot.Body.Transform.ToWorld(new(0, 1.2f, ahead))
            );

        bool IsVeiled() =>
            pilot.CombatManager.PassiveSkills!.Skills.Any(skill => skill is EnergyShieldEffectPassiveSkill { IsActive: true });
    }

    [Fact]
    public void What_a_sign_on_a_balcony_announces_hurts_nobody_in_the_hall_below()
    {
        Course.AddBox("Balcony", new(0, 1.5f, 6), new(12, 3, 6), "Environment");
        var pilot = _lab.MakeEnemy("Zezizer", new(0, 3, 5));
        _hero.Body.Transform.Position = new(0, 0, 2);
        Use(pilot, "Bosses/Sweep");
        Run(4);
        Assert.Equal(1000, _hero.State.Health.CurrentValue);
        _hero.Body.Transform.Position = new(2, 3, 4);
        Use(pilot, "Bosses/Sweep");
        Run(4);
        Assert.True(_hero.State.Health.CurrentValue < 1000);
    }

    [Theory]
    [InlineData("Bailiff", "SmallPrint/Seizure")]
    [InlineData("Whirler", "Encores/Grand")]
    [InlineData("Foreman", "Dibs/Whistle")]
    [InlineData("Ballast", "OldCrew/Shove")]
    public void Ordinary_strikes_do_not_stop_the_heavy_blows_of_the_strongest(string who, string skill)
    {
        var enemy = _lab.MakeEnemy(who, new(0, 0, 1.6f));
        enemy.State.InitHealthLimit(4800);
        foreach (var passive in enemy.Stats.Preset.Skills.PassiveSkills)
            enemy.CombatManager.PassiveSkills!.Add(passive);
        var strike = new DamageObject(Assets.Load<ComboModel>("Skills/Heroes/Fists").Attacks[0]);
        strike.TemporaryData.Priority = Assets.Load<ActiveSkillModel>("Skills/Zidavo/ComboAttack").BreakPriority;
        Strike();
        Assert.False(enemy.HasAttribute(TakingDamage));
        Use(enemy, skill);
        for (var i = 0; i < 8; i++)
        {
            Strike();
            Run(0.25f);
        }
        Assert.True(_hero.State.Health.CurrentValue < 1000);

        void Strike() => _hero.CombatManager.SendDamage(strike, [enemy]);
    }

    [Fact]
    public void Who_dies_in_the_air_comes_down()
    {
        var clerk = _lab.MakeEnemy("Clerk", new(0, 3, 6));
        clerk.DeathHandler.ForceDeath();
        clerk.DeathHandler.Death();
        Assert.True(clerk.State.IsDead);
        Run(1);
        Assert.InRange(clerk.Body.Position.Y, -0.1f, 0.1f);
    }

    private IUnit Spawn(string kind, IAdditionalUnitSpawner calls)
    {
        var enemy = _lab.SpawnEnemy(
            Assets.Load<UnitPreset>($"Units/Enemies/{kind}"),
            new(0, 0, 20),
            Quaternion.Identity,
            null,
            null,
            calls,
            true
        );
        foreach (var skill in enemy.Stats.Preset.Skills.PassiveSkills)
            enemy.CombatManager.PassiveSkills!.Add(skill);
        return enemy;
    }

    /// Flares come down at random, so not every one hits.
    private void UseUntilHurt(IUnit enemy, string skill)
    {
        var health = _hero.State.Health.CurrentValue;
        for (var second = 0f; _hero.State.Health.CurrentValue == health; second += 1 / 60f)
        {
            Assert.True(second < 20, $"{skill} never hits.");
            if (enemy.CombatManager.ActiveSkills is not { HasRunningSkill: true })
                Use(enemy, skill);
            Host.Update();
        }
    }

    private static void Use(IUnit unit, string skill)
    {
        unit.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>(unit.IsPlayer() ? $"Skills/{skill}" : $"Skills/Enemies/{skill}"))
            .Use(ButtonState.None, []);
    }

    private void Run(float seconds)
    {
        for (var end = Clock.Now + seconds; Clock.Now < end; )
            Host.Update();
    }

    private sealed class Calls : IAdditionalUnitSpawner
    {
        public List<string> Who { get; } = [];

        public void TrySpawnAdditionalUnits(SpawnAdditionalUnitsConfig config) =>
            Who.AddRange(config.UnitPresets.Select(preset => (string)preset.Id!));
    }
}
