using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Skills;

public sealed class FightTests : EngineTest
{
    private const string Attack = "Attack";

    private readonly Lab _lab;

    public FightTests()
    {
        Course.Build();
        _lab = new();
    }

    [Fact]
    public void A_press_answers_at_once_and_each_further_one_brings_a_blow()
    {
        var fight = Start(new Vector3(0, 0, 1.2f));
        var enemy = fight.Enemies[0];
        Tap(Attack);
        Assert.True(Running(fight, "ComboAttackSkill"));
        Play(0.5f);
        Assert.Equal(90, enemy.State.Health.CurrentValue);
        Assert.False(fight.Hero.CombatManager.ActiveSkills!.HasRunningSkill);

        for (var blow = 0; blow < 4; blow++)
        {
            Tap(Attack);
            Play(0.2f);
        }
        Play(1);
        Assert.True(enemy.State.Health.CurrentValue <= 30, $"{enemy.State.Health.CurrentValue} left");
    }

    [Theory]
    [InlineData("Zidavo", false)]
    [InlineData("RidiVir", false)]
    [InlineData("Zidavo", true)]
    [InlineData("Vuvivor", true)]
    public void A_jump_that_a_hit_breaks_off_begins_again_while_its_button_is_held(string id, bool isOutOfAnAttack)
    {
        var hero = new Fight(_lab, id, new Vector3(0, 0, 1.2f)).Hero;
        Play(0.5f);
        if (isOutOfAnAttack)
        {
            Tap(Attack);
            Play(0.1f);
            Assert.True(hero.CombatManager.ActiveSkills!.HasRunningSkill);
        }
        var ground = hero.Body.Position.Y;
        var top = 0f;
        for (var frame = 0; frame < 90; frame++)
        {
            _lab.Input.Press("Jump");
            _lab.Input.Press("MountUp"); // the same key
            if (frame == 3)
                hero.TakeHit(LabHits.Hit(5));
            Host.Update();
            top = Math.Max(top, hero.Body.Position.Y - ground);
        }
        Assert.True(top > 3, $"rose {top} m");
    }

    /// The mount's button is on the same key.
    [Theory]
    [InlineData("Jump", "MountUp")]
    [InlineData("Evade", "MountBoost")]
    public void What_is_pressed_while_the_hero_is_down_follows_as_soon_as_he_is_up(string button, string ofMount)
    {
        var hero = new Fight(_lab, "Vuvivor", new Vector3(0, 0, 2)).Hero;
        Play(0.5f);
        hero.TakeHit(new(LabHits.All["KnockDown"]));
        Play(0.3f);
        _lab.Input.Press(button);
        _lab.Input.Press(ofMount);
        Host.Update();
        _lab.Input.Release(button);
        _lab.Input.Release(ofMount);
        Assert.False(hero.CombatManager.ActiveSkills!.HasRunningSkill);
        Host.UpdateUntil(() => hero.CombatManager.ActiveSkills.HasRunningSkillInFamily(button), 2.5f);
    }

    /// The push points exactly against the direction in which the hero looks.
    [Fact]
    public void A_hero_who_jumps_while_he_is_pushed_back_leaves_the_ground()
    {
        var hero = Start().Hero;
        var ground = hero.Body.Position.Y;
        hero.TakeHit(new(LabHits.All["KnockBack"]));
        Play(0.05f);
        _lab.Input.Press("Jump");
        Play(0.4f);
        Assert.True(hero.Body.Position.Y > ground + 1, $"He has risen {hero.Body.Position.Y - ground} m.");
    }

    public static TheoryData<string, string> EveryEnd()
    {
        var all = new TheoryData<string, string>();
        foreach (
            var skill in (string[])
                [
                    "ComboAttack",
                    "AirLauncher",
                    "PowerStrike",
                    "ChainStrikes",
                    "AirLauncherAttack",
                    "WebFlipStrike",
                    "KneeFinish",
                    "Ultimate",
                    "WebSkillLauncher",
                    "WebStrike",
                    "WebYank",
                    "WebThrowEnemy",
                    "WebShot",
                    "WebSwing",
                ]
        )
        foreach (var end in (string[])["target destroyed", "interrupted", "target dead", "target untouchable"])
            all.Add(skill, end);
        foreach (var skill in (string[])["Evade", "Jump", "ReleaseWebSwingJump"])
            all.Add(skill, "interrupted");
        return all;
    }

    /// Whatever happens during any step of a skill, the hero can act again soon after.
    [Theory, MemberData(nameof(EveryEnd))]
    public void Nobody_is_stuck_after(string skill, string end)
    {
        var fight = Start();
        var hero = fight.Hero;
        var start = fight.Hero.Body.Transform.Place;
        var model = Assets.All<ActiveSkillModel>().First(known => known.Key == "Zidavo_" + skill || known.Key == skill);
        for (var frame = 2; frame < 130; frame += 9)
        {
            hero.Body.Transform.Place = start;
            var enemy = fight.AddEnemy(hero.Body.Position + Vector3.Forward * 3, 5000);
            Play(0.2f);
            hero.State.SetSkillEnergy(100);
            var running = hero.CombatManager.ActiveSkills!.Add(model);
            running.Reset();
            Assert.True(running.IsAvailable(running.Family, ButtonState.None), $"{skill} refuses to start at {frame}");
            running.Use(ButtonState.None, []);
            Play(frame / 60f);

            if (end == "target destroyed")
                enemy.DestroyUnit();
            else if (end == "target dead")
                enemy.DeathHandler.ForceDeath();
            else if (end == "target untouchable")
                enemy.MadeInvulnerable();
            else
                hero.CombatManager.InterruptAll();
            Play(4);

            var state = $"{end} in frame {frame}: {string.Join(" ", hero.State.Attributes.Attributes)}";
            Assert.False(hero.CombatManager.ActiveSkills.HasRunningSkill, state);
            Assert.False(
                hero.HasAnyAttribute([UsingSkill, UsingBaseAttack, InAir, FlyingUp, PreparingToJump, Invulnerable, Evading, ForceMoving]),
                state
            );
            Assert.True(
                hero.Body.Gravity && !hero.Movement.DisableRootMotion && hero.CanMove && hero.CanUseSkill && hero.State.IsOnGround,
                state
            );
            Assert.Equal(UnitUtils.PlayerLayer, hero.Body.Transform.SceneObject.Layer);
            if (enemy is { IsExist: true, State.IsDead: false })
                Assert.True(enemy.Body.Gravity && enemy.State.IsOnGround, $"{state}: the enemy hangs at {enemy.Body.Position}");
            if (enemy.IsExist)
                enemy.DestroyUnit();
            Play(0.1f);
        }
    }

    /// A victim without health after the first hit stays up for the last one, for which the whole animation is made.
    [Theory]
    [InlineData("Zidavo", "WebFlipStrike")]
    [InlineData("Zidavo", "KneeFinish")]
    [InlineData("Zidavo", "AirLauncherAttack")]
    [InlineData("Ruvizuri", "Lift")]
    [InlineData("Ruvizuri", "Solo")]
    [InlineData("Ruvizuri", "CurtainCall")]
    [InlineData("Zarirovid", "TheGreatCatch")]
    [InlineData("HackerGirl", "DeadAir")]
    [InlineData("RidiVir", "EmergencyLanding")]
    [InlineData("Ruror", "HighTide")]
    [InlineData("Vezi", "Bollard")]
    public void The_last_blow_of_a_big_finish_lands(string name, string finish)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var enemy = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 2, 8);
        Play(0.2f);
        fight.Hero.State.SetSkillEnergy(100);
        var skill = fight.Hero.CombatManager.ActiveSkills!.Add(
            Assets.All<ActiveSkillModel>().First(known => known.Key == $"{name}_{finish}")
        );
        Assert.True(skill.IsAvailable(skill.Family, ButtonState.None));
        skill.Use(ButtonState.None, []);
        Host.UpdateUntil(() => enemy.State.IsDead, 8);
        Assert.True(
            enemy.Stats.LastHit.Damage!.HasAttribute(DamageAttributesUtility.ComboFinished),
            $"The last that it felt was {enemy.Stats.LastHit.Damage!.Data}"
        );
    }

    [Theory]
    [InlineData(1, 0.3f, 1)]
    [InlineData(2, 0.3f, 2)]
    [InlineData(8, 0.3f, 3)]
    [InlineData(3, 0.5f, 3)]
    public void Each_press_during_Three_Alarms_throws_another_shield(int presses, float pause, int shields)
    {
        var hero = new Fight(_lab, "Vuvivor", new Vector3(0, 0, 4)).Hero;
        Play(0.7f);
        hero.State.SetSkillEnergy(100);
        var thrown = 0;
        hero.Animator.AnimationEvent += cue => thrown += cue == "shieldStartMove" ? 1 : 0;
        for (var press = 0; press < presses; press++)
        {
            Tap("Ultimate");
            Play(pause);
        }
        Play(4);
        Assert.Equal(shields, thrown);
    }

    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Vezi")]
    [InlineData("Ruvizuri")]
    [InlineData("Vuvivor")]
    [InlineData("Zarirovid")]
    [InlineData("RidiVir")]
    [InlineData("Ruror")]
    [InlineData("HackerGirl")]
    public void No_blow_of_a_big_finish_misses_whom_it_has_beaten(string name)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var messages = new List<CombatMessageData>();
        Scenes.Services.Get<ICombatMessagesReceiver>().OnMessageReceived += messages.Add;
        foreach (var model in ((FatalitySkillModel)Assets.Load<ActiveSkillModel>($"Skills/{name}/Ultimate")).FatalityList)
        foreach (var health in (int[])[8, 60, 200])
        {
            var enemy = fight.AddEnemy(fight.Hero.Body.Position + fight.Hero.Body.Forward * 2, health);
            Play(0.2f);
            fight.Hero.State.SetSkillEnergy(100);
            var finish = fight.Hero.CombatManager.ActiveSkills!.Add(model);
            finish.Use(ButtonState.None, []);
            Host.UpdateUntil(() => !finish.IsUsed(), 12);
            Assert.True(enemy.State.Health.CurrentValue <= 0, $"{model.Key} leaves {enemy.State.Health.CurrentValue} of {health}");
            Assert.True(
                messages.TrueForAll(message => message.Condition.CombatMessageType != CombatMessageType.Miss),
                $"{model.Key} at {health}: {string.Join(", ", messages)}"
            );
            messages.Clear();
            enemy.DestroyUnit();
            Play(1);
        }
    }

    /// Whoever finishes, and whoever is there: one loses 350, all others around 120, and none of it is energy for the next time.
    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Vezi")]
    [InlineData("Ruvizuri")]
    [InlineData("Vuvivor")]
    [InlineData("Zarirovid")]
    [InlineData("RidiVir")]
    [InlineData("Ruror")]
    [InlineData("HackerGirl")]
    [InlineData("WizardMain")]
    [InlineData("WizardGirl")]
    [InlineData("WizardBoy")]
    [InlineData("WizardCompanion")]
    public void A_big_finish_is_as_strong_as_any_other(string name)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var skills = fight.Hero.CombatManager.ActiveSkills!;
        var model = (FatalitySkillModel)Assets.Load<ActiveSkillModel>($"Skills/{name}/Ultimate");
        var finish = skills.Add(model);
        foreach (var each in model.FatalityList)
            skills.Add(each);
        for (var turn = 0; turn < model.FatalityList.Count; turn++)
        {
            var around = fight.Hero.Body.Position;
            IUnit[] enemies =
            [
                fight.AddEnemy(around + new Vector3(0, 0, 2.2f), 5000),
                fight.AddEnemy(around + new Vector3(2.4f, 0, 2.4f), 5000, "Bailiff"),
                fight.AddEnemy(around + new Vector3(-2.8f, 0, 2.4f), 5000, "Ballast"),
                fight.AddEnemy(around + new Vector3(-3.4f, 0, -1), 5000, "Vuzoded"),
                fight.AddEnemy(around + new Vector3(6, 0, -4), 5000, "Juggler"), // he keeps his distance
            ];
            foreach (var enemy in enemies)
            foreach (var skill in enemy.Stats.Preset.Skills.PassiveSkills)
                enemy.CombatManager.PassiveSkills!.Add(skill);
            Play(0.2f);
            fight.Hero.State.SetSkillEnergy(100);
            finish.Use(ButtonState.None, []);
            Host.UpdateUntil(() => !finish.IsUsed(), 14);
            Play(0.5f);
            int[] lost = [.. enemies.Select(enemy => (int)(5000 - enemy.State.Health.CurrentValue)).OrderDescending()];
            Assert.True(lost[0] is > 330 and < 380 && lost[1..].All(each => each is > 110 and < 135), string.Join(" ", lost));
            Assert.Equal(0, fight.Hero.State.SkillEnergy.CurrentValue);
            foreach (var enemy in enemies)
                enemy.DestroyUnit();
            Play(1);
        }
    }

    /// The victim tries it at every moment.
    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Vezi")]
    [InlineData("Ruvizuri")]
    [InlineData("RidiVir")]
    [InlineData("Zarirovid")]
    [InlineData("HackerGirl")]
    [InlineData("Ruror")]
    public void Nobody_steps_aside_from_a_big_finish(string name)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var skills = fight.Hero.CombatManager.ActiveSkills!;
        var model = (FatalitySkillModel)Assets.Load<ActiveSkillModel>($"Skills/{name}/Ultimate");
        var finish = skills.Add(model);
        foreach (var each in model.FatalityList)
            skills.Add(each);
        for (var turn = 0; turn < 6 * model.FatalityList.Count; turn++)
        {
            var enemy = fight.AddEnemy(fight.Hero.Body.Position + fight.Hero.Body.Forward * 2, 5000);
            var aside = enemy.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Companions/StepAside"));
            Play(0.2f);
            fight.Hero.State.SetSkillEnergy(100);
            finish.Use(ButtonState.None, []);
            var earliest = Clock.Now + turn / model.FatalityList.Count * 0.3f;
            Host.UpdateUntil(
                () =>
                {
                    if (Clock.Now >= earliest && enemy.CanUseSkill && aside.IsAvailable(aside.Family, aside.UseTrigger))
                        aside.Use(ButtonState.None, []);
                    return !finish.IsUsed();
                },
                12
            );
            Assert.True(enemy.State.Health.CurrentValue <= 4650, $"{enemy.State.Health.CurrentValue} left in turn {turn}");
            enemy.DestroyUnit();
            Play(1);
        }
    }

    /// If the hero is high above the victims or too far away, he moves to them first.
    [Theory]
    [InlineData("Ruvizuri", 9, 4)]
    [InlineData("Zarirovid", 9, 1)]
    [InlineData("HackerGirl", 9, 4)]
    [InlineData("HackerGirl", 0, 11)]
    [InlineData("Ruror", 9, 4)]
    public void A_big_finish_finds_who_is_far_below_or_far_away(string name, float height, float distance)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var enemy = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * distance, 5000);
        Play(0.2f);
        fight.Hero.State.SetSkillEnergy(100);
        fight.Hero.Body.Transform.Position += Vector3.Up * height;
        Play(0.05f);
        var finish = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>($"Skills/{name}/Ultimate"));
        foreach (var model in ((FatalitySkillModel)Assets.Load<ActiveSkillModel>($"Skills/{name}/Ultimate")).FatalityList)
            fight.Hero.CombatManager.ActiveSkills.Add(model);
        Assert.True(finish.IsAvailable(finish.Family, ButtonState.None));
        finish.Use(ButtonState.None, []);
        Host.UpdateUntil(() => !finish.IsUsed(), 12);
        Assert.True(
            enemy.State.Health.CurrentValue < 4900,
            $"{enemy.State.Health.CurrentValue} left, the hero at {fight.Hero.Body.Position}"
        );
        Play(1);
        Assert.True(fight.Hero.State.IsOnGround && fight.Hero.CanMove);
    }

    /// Nobody is hit through a ceiling: a hero below it moves up first.
    [Theory]
    [InlineData("Zarirovid")]
    [InlineData("HackerGirl")]
    [InlineData("Ruror")]
    [InlineData("Vezi")]
    public void A_big_finish_is_seen_on_the_floor_of_who_takes_it(string name)
    {
        const float floor = 4.4f;
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var start = fight.Hero.Body.Position;
        var deck = new SceneObject("Deck") { Layer = UnitUtils.EnvironmentLayer };
        deck.Transform.Position = start + new Vector3(0, floor - 0.25f, 7);
        deck.Add(new Collider { Shape = Shape.Box(new(8, 0.5f, 8)) });
        var enemy = fight.AddEnemy(start + new Vector3(0, floor, 3.7f), 5000);
        enemy.State.Attributes.TryApply(UnitAttributesUtility.DontReactToHit); // he stays where he is
        Play(0.2f);
        var skills = fight.Hero.CombatManager.ActiveSkills!;
        var model = (FatalitySkillModel)Assets.Load<ActiveSkillModel>($"Skills/{name}/Ultimate");
        var finish = skills.Add(model);
        foreach (var each in model.FatalityList)
            skills.Add(each);
        for (var turn = 0; turn < model.FatalityList.Count; turn++)
        {
            fight.Hero.Body.Transform.Position = start;
            fight.Hero.State.SetSkillEnergy(100);
            Play(0.2f);
            var left = enemy.State.Health.CurrentValue;
            Assert.True(finish.IsAvailable(finish.Family, ButtonState.None));
            finish.Use(ButtonState.None, []);
            Host.UpdateUntil(() => !finish.IsUsed() || enemy.State.Health.CurrentValue < left - 50, 12);
            Assert.True(enemy.State.Health.CurrentValue < left - 50, $"{enemy.State.Health.CurrentValue} left in turn {turn}");
            Assert.InRange(fight.Hero.Body.Position.Y - start.Y, floor - 0.2f, floor + 4);
            Host.UpdateUntil(() => !finish.IsUsed(), 12);
            Play(2);
        }
    }

    /// A boss stays standing, and a victim who was already lying gets up at the same place.
    [Theory]
    [InlineData("Vezi", "Bollard", "DontReactToHit")]
    [InlineData("Vezi", "Bollard", "Laying")]
    [InlineData("RidiVir", "EmergencyLanding", "DontReactToHit")]
    [InlineData("RidiVir", "EmergencyLanding", "Laying")]
    [InlineData("Zidavo", "KneeFinish", "DontReactToHit")]
    [InlineData("Zidavo", "WebFlipStrike", "DontReactToHit")]
    public void Nobody_ends_a_big_finish_in_whom_it_does_not_throw_away(string name, string finish, string attribute)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var hero = fight.Hero;
        var enemy = fight.AddEnemy(hero.Body.Position + Vector3.Forward * 3, 5000, "Ballast");
        enemy.State.Attributes.TryApply(new UnitAttribute(attribute));
        Play(0.2f);
        hero.State.SetSkillEnergy(100);
        var skill = hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>($"Skills/{name}/{finish}"));
        skill.Use(ButtonState.None, []);
        Host.UpdateUntil(() => !skill.IsUsed(), 12);
        Assert.True(enemy.State.Health.CurrentValue < 4900);
        var gap = Vector3.Distance(hero.Body.Position.Flat, enemy.Body.Position.Flat) - hero.Body.Radius - enemy.Body.Radius;
        Assert.True(gap > -0.05f, $"{-gap:0.0} m inside");
    }

    /// Neither what runs already nor what is pressed meanwhile may spoil its blows or add others.
    [Theory]
    [InlineData("Ruror", "Jump", 0.05f, "Ultimate")]
    [InlineData("Zarirovid", "WebSwing", 0.05f, "Ultimate")]
    [InlineData("Vezi", "Ultimate", 1, "Jump")]
    [InlineData("Vuvivor", "Ultimate", 0.1f, Attack)]
    public void A_big_finish_has_the_hero_for_itself(string name, string first, float after, string second)
    {
        var fight = new Fight(_lab, name);
        Play(1);
        var enemy = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 2.2f, 5000);
        Play(0.4f);
        fight.Hero.State.SetSkillEnergy(100);
        Tap(first);
        Play(after);
        Tap(second);
        Play(8);
        Assert.InRange(5000 - enemy.State.Health.CurrentValue, 350, 355);
        Assert.True(fight.Hero.State.CanUseSkills);
    }

    [Fact]
    public void A_big_finish_is_protected_also_when_another_protection_ends()
    {
        var hero = Start(new Vector3(0, 0, 2.2f)).Hero;
        hero.State.SetSkillEnergy(100);
        hero.State.Attributes.Hold(this, Invulnerable); // as after a defeat
        hero.MadeNonInvulnerable(); // as at the end of a skill
        Assert.True(hero.HasAttribute(Invulnerable));
        Tap("Ultimate");
        Play(0.3f);
        hero.State.Attributes.Release(this);
        Assert.True(hero.HasAttribute(Finishing) && hero.HasAttribute(Invulnerable));
        Play(8);
        Assert.False(hero.HasAnyAttribute([Finishing, Invulnerable, DisableSkills]));
    }

    [Fact]
    public void Whoever_is_caught_in_his_fall_is_thrown_no_higher_than_others()
    {
        var enemy = Start(new Vector3(0, 0, 2.2f)).Enemies[0];
        enemy.State.InitHealthLimit(5000);
        Tap("Web");
        Play(1);
        Tap("Special");
        Play(4);
        Assert.InRange(enemy.State.Health.CurrentValue, 4800, 4950);
    }

    [Fact]
    public void A_blow_runs_to_whom_no_dash_reaches()
    {
        var fight = Start(new Vector3(3, 0, 13));
        Tap(Attack);
        Play(3);
        Assert.Equal(90, fight.Enemies[0].State.Health.CurrentValue);
        Assert.False(fight.Hero.CombatManager.ActiveSkills!.HasRunningSkill);
    }

    [Theory]
    [InlineData(5, 4, false)]
    [InlineData(13, 4, false)]
    [InlineData(5, 0.2f, true)]
    public void Nobody_dashes_or_runs_through_a_stall(float distance, float width, bool isHit)
    {
        var fight = Start(new Vector3(0, 0, distance));
        Course.AddBox("Stall", new(0, 0.5f, 2.5f), new(width, 1, 0.5f), "EnvironmentDecor");
        Tap(Attack);
        Tap(Attack);
        Play(1.8f);
        Assert.Equal(isHit, fight.Enemies[0].State.Health.CurrentValue < 110);
        Assert.Equal(isHit, fight.Hero.Body.Position.Z > 2.5f);
        Assert.False(fight.Hero.CombatManager.ActiveSkills!.HasRunningSkill);
    }

    /// The dash ends between the edge and the enemy near it, not in the air in front of the stage.
    [Fact]
    public void A_dash_up_to_a_stage_ends_on_it()
    {
        Course.AddBox("Stage", new(0, 1.5f, 7), new(6, 3, 5.4f), "stage");
        var fight = Start(new Vector3(0, 3, 5));
        Tap(Attack);
        Play(2);
        Assert.True(fight.Enemies[0].State.Health.CurrentValue < 110);
        Assert.Equal(3, fight.Hero.Body.Position.Y, 0.05f);
        Assert.InRange(fight.Hero.Body.Position.Z, 4.3f, 4.8f);
    }

    /// Whoever comes from outside lands beside a target that stands at the edge, and no step of a blow leads off it.
    [Theory]
    [InlineData(0, 4.2f)]
    [InlineData(0, -4.2f)]
    [InlineData(3, 4.5f)]
    public void Nobody_strikes_from_the_air_beside_a_pier(float x, float z)
    {
        Course.AddBox("Pier", new(0, 9, 0), new(8, 2, 6), "stage");
        var fight = Start(new Vector3(0, 10, -2.8f));
        fight.Enemies[0].State.InitHealthLimit(5000);
        fight.Enemies[0].State.Attributes.TryApply(DontReactToHit);
        fight.Hero.Body.Transform.Position = new(x, 11, z);
        Play(0.05f);
        var struck = 0;
        fight.Hero.Animator.AnimationEvent += cue =>
        {
            if (cue != AnimatorEventsConfig.CHECK_FOR_HIT)
                return;
            struck++;
            Assert.InRange(fight.Hero.Body.Position.Z, -3.1f, 3.1f);
        };
        for (var press = 0; press < 12; press++)
        {
            Tap(Attack);
            Play(0.3f);
        }
        Assert.True(struck > 4, $"{struck} blows, at last from {fight.Hero.Body.Position}");
        Assert.InRange(fight.Hero.Body.Position.Y, 9.9f, 10.4f);
    }

    [Theory]
    [InlineData("Hydrant", 2.5f, true)]
    [InlineData("Hydrant", 6, false)]
    [InlineData("Lootbox", 13, false)]
    public void Whoever_does_not_fight_is_only_struck_from_close_by(string attribute, float distance, bool isHit)
    {
        var fight = Start(new Vector3(0, 0, distance));
        var bystander = fight.Enemies[0];
        bystander.State.Attributes.TryApply(new UnitAttribute(attribute));
        Tap(Attack);
        Play(2);
        Assert.Equal(isHit, bystander.State.Health.CurrentValue < 110);
        Assert.InRange(fight.Hero.Body.Position.Z, -1, 3);
    }

    public static TheoryData<string> Others =>
        [
            "Vezi",
            "Ruvizuri",
            "Vuvivor",
            "Zarirovid",
            "RidiVir",
            "Ruror",
            "HackerGirl",
            "WizardMain",
            "WizardGirl",
            "WizardBoy",
            "WizardCompanion",
        ];

    /// Uses every skill of the hero, at a few moments each.
    [Theory, MemberData(nameof(Others))]
    public void No_hero_is_stuck_after(string name)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var hero = fight.Hero;
        var start = fight.Hero.Body.Transform.Place;
        var known = Assets
            .Load<UnitsSkillsDictionary>("Settings/UnitsSkills")
            .GetDecoder(new UnitId(name))!
            .ActiveSkillsSequence!.SkillsExecutionOrderByFamily;
        string[] ends = ["nothing", "target destroyed", "interrupted", "target dead"];
        foreach (
            var model in known
                .SelectMany(family => family.Sequence)
                .Where(model =>
                    model
                        is not (
                            FatalitySkillModel
                            or CancelFlightSkillModel
                            or ApplyFallingAttributeSkillModel
                            or AltitudeReductionSkillModel
                            or VerticalDashSkillModel { UseHeight: false }
                            or Korrin.World.WizardPetTameSkillModel
                            or Korrin.World.WizardPetCareSkillModel
                            or MountStrikeSkillModel
                            or OrderedSkillGroupModel
                        )
                )
        )
            for (var round = 0; round < 8; round++)
            {
                hero.Body.Transform.Place = start;
                var enemy = fight.AddEnemy(start.Position + Vector3.Forward * 3, 5000);
                // This skill throws one enemy at another.
                var other = model is VeziThrowEnemySkillModel ? fight.AddEnemy(start.Position + new Vector3(3, 0, 5), 5000) : null;
                var skill = hero.CombatManager.ActiveSkills!.Add(model);
                skill.Reset();
                Play(0.2f);
                hero.State.SetSkillEnergy(100);
                Assert.True(
                    skill.IsAvailable(skill.Family, ButtonState.None),
                    $"{model.Key} refuses to start in round {round}: {skill.FoundTargets.Count} found"
                );
                skill.Use(ButtonState.None, []);
                var seconds = 0.05f + round * 0.17f;
                var end = ends[round % ends.Length];
                Play(seconds);
                if (end == "target destroyed")
                    enemy.DestroyUnit();
                else if (end == "target dead")
                    enemy.DeathHandler.ForceDeath();
                else if (end == "interrupted")
                    hero.CombatManager.InterruptAll();
                Play(2);
                // A flying hero must come down, and gets time for it.
                if (hero.HasAttribute(FloatInAir))
                    hero.State.Attributes.TryApply(FlightDisabled);
                if (hero.HasAttribute(GlidingInAir))
                    hero.State.Attributes.TryApply(Falling);
                hero.Body.Transform.Place = start;
                for (var frame = 0; frame < 300 && !hero.State.IsOnGround; frame++)
                    Host.Update();
                Play(1);

                var state =
                    $"{model.Key}, {end} after {seconds} s: {string.Join(" ", hero.State.Attributes.Attributes)}, {hero.Movement.CurrentMoveTactic} at {hero.Body.Position}, {hero.Body.Velocity}";
                Assert.False(hero.CombatManager.ActiveSkills.HasRunningSkill && model is not DefendSkillModel, state);
                hero.CombatManager.InterruptAll();
                Assert.False(
                    hero.HasAnyAttribute([
                        UsingSkill,
                        UsingBaseAttack,
                        FlyingUp,
                        PreparingToJump,
                        Invulnerable,
                        Invisible,
                        Evading,
                        ForceMoving,
                        ForceStopMovement,
                        DisableSkills,
                    ]),
                    state
                );
                Assert.True(
                    hero.Body.Gravity && !hero.Movement.DisableRootMotion && hero.CanMove && hero.CanUseSkill && hero.State.IsOnGround,
                    state
                );
                Assert.Equal(UnitUtils.PlayerLayer, hero.Body.Transform.SceneObject.Layer);
                Host.UpdateUntil(() => !enemy.IsExist || !enemy.HasAttribute(Stunned), 6);
                Assert.False(enemy.IsExist && enemy.HasAttribute(Stunned), $"{state}: the enemy stays dazed");
                if (enemy.IsExist)
                    enemy.DestroyUnit();
                other?.DestroyUnit();
                Play(0.1f);
            }
    }

    [Fact]
    public void A_wand_that_never_rests_goes_on_to_the_next_when_one_has_fallen()
    {
        var fight = new Fight(_lab, "WizardMain");
        Play(0.5f);
        var start = fight.Hero.Body.Position;
        var first = fight.AddEnemy(start + Vector3.Forward * 4, 30);
        Play(0.2f);
        var wand = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Wizards/WandShots"));
        Assert.True(wand.IsAvailable(wand.Family, ButtonState.Press));
        wand.Use(ButtonState.Press, []);
        var second = fight.AddEnemy(start + new Vector3(3, 0, 4), 30);
        for (var press = 0; press < 20; press++)
        {
            wand.TryContinue(ButtonState.Press);
            wand.TryContinue(ButtonState.Release);
            Play(0.2f);
        }
        Assert.Equal((0, 0), (first.State.Health.CurrentValue, second.State.Health.CurrentValue));
    }

    [Fact]
    public void Sparks_go_to_the_next_as_soon_as_one_has_no_health_left()
    {
        var fight = new Fight(_lab, "WizardGirl");
        Play(0.5f);
        var start = fight.Hero.Body.Position;
        IUnit[] enemies = [.. new[] { 4, 5, 6 }.Select(ahead => fight.AddEnemy(start + new Vector3(ahead - 5, 0, ahead), 30))];
        Play(0.3f);
        for (var click = 0; click < 10; click++)
        {
            _lab.Input.Press(Attack);
            Play(0.05f);
            _lab.Input.Release(Attack);
            Play(0.15f);
        }
        Assert.All(enemies, enemy => Assert.Equal(0, enemy.State.Health.CurrentValue));
    }

    [Theory]
    [InlineData("WizardGirl", 0.4f)]
    [InlineData("WizardBoy", 0.5f)]
    [InlineData("WizardMain", 0.45f)]
    [InlineData("WizardCompanion", 0.7f)]
    public void Each_click_of_a_wand_is_a_shot(string name, float pace)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 8, 5000);
        Play(0.2f);
        var shots = 0;
        fight.Hero.Animator.AnimationEvent += cue => shots += cue == AnimatorEventsConfig.SHOOT ? 1 : 0;
        for (var click = 0; click < 10; click++)
        {
            for (var frame = 0; frame < 6; frame++)
            {
                _lab.Input.Press(Attack);
                Host.Update();
            }
            _lab.Input.Release(Attack);
            Play(pace - 0.1f);
        }
        Play(1);
        Assert.Equal(10, shots);
    }

    [Fact]
    public void Whoever_is_lifted_hangs_there_until_the_button_is_let_go_and_comes_down_on_others()
    {
        var fight = new Fight(_lab, "WizardMain");
        Play(0.5f);
        var start = fight.Hero.Body.Position;
        var guest = fight.AddEnemy(start + Vector3.Forward * 4, 500);
        var below = fight.AddEnemy(start + new Vector3(2, 0, 4), 500);
        Play(0.2f);
        var spell = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/WizardMain/RisePlease"));
        spell.Use(ButtonState.None, [guest]);
        spell.TryContinue(ButtonState.Hold);
        Play(3);
        Assert.True(guest.Body.Position.Y > 2, $"{guest.Body.Position}");
        Assert.Equal((500, 500), (guest.State.Health.CurrentValue, below.State.Health.CurrentValue));

        spell.TryContinue(ButtonState.Release);
        Play(4);
        Assert.False(spell.IsUsed());
        Assert.True(
            guest.State.IsOnGround && guest.State.Health.CurrentValue < 500 && below.State.Health.CurrentValue < 500,
            $"{guest.Body.Position}, {guest.State.Health.CurrentValue} and {below.State.Health.CurrentValue} left"
        );
    }

    [Theory]
    [InlineData("RisePlease", false)]
    [InlineData("RisePlease", true)]
    [InlineData("StayClose", false)]
    [InlineData("StayClose", true)]
    public void Whoever_lies_or_flies_can_be_lifted_and_gets_up_afterwards(string name, bool flies)
    {
        var fight = new Fight(_lab, "WizardMain");
        Play(0.5f);
        var guest = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 4, 500);
        Play(0.2f);
        guest.CombatManager.StartReactions([
            flies
                ? new LaunchUpReactionData
                {
                    HeightOffset = 3,
                    MoveUpDuration = 0.3f,
                    Duration = 2,
                    HitInfo = new("LaunchUp"),
                }
                : new KnockdownReactionData(),
        ]);
        Play(0.6f);
        var spell = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>($"Skills/WizardMain/{name}"));
        Assert.True(spell.IsAvailable(spell.Family, ButtonState.Press));
        spell.Use(ButtonState.Press, [guest]);
        spell.TryContinue(ButtonState.Hold);
        Play(3);
        Assert.True(spell.IsUsed() && guest.Body.Position.Y > fight.Hero.Body.Position.Y + 0.5f, $"{guest.Body.Position}");

        spell.TryContinue(ButtonState.Release);
        Play(6);
        Assert.True(
            guest.State.IsOnGround && !guest.HasAnyAttribute([Laying, FlyingUp, FlyingDown, Stunned, DisableSkills]),
            $"{guest.Body.Position}, {guest.State.Attributes}"
        );
    }

    /// Otherwise the spell would go on afterwards, and the player could not turn the camera.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_button_that_is_let_go_while_the_hands_are_tied_is_let_go(bool isScene)
    {
        var fight = new Fight(_lab, "WizardMain");
        var hero = fight.Hero;
        Play(0.5f);
        fight.AddEnemy(hero.Body.Position + Vector3.Forward * 4, 500);
        Play(0.2f);
        for (var frame = 0; frame < 90; frame++)
        {
            _lab.Input.Press("Throw");
            Host.Update();
        }
        Assert.True(hero.CombatManager.ActiveSkills!.HasRunningSkill);
        if (isScene)
            hero.State.DisableSkillInput = true;
        else
            hero.State.Attributes.TryApply(DisableSkills);
        _lab.Input.Release("Throw");
        Play(3);
        Assert.False(hero.CombatManager.ActiveSkills!.HasRunningSkill);
    }

    [Fact]
    public void Whoever_hangs_there_is_beaten_on_the_ground_when_the_button_is_held_once_more()
    {
        var fight = new Fight(_lab, "WizardMain");
        Play(0.5f);
        var guest = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 4, 500);
        guest.RagdollController!.Construct();
        Play(0.2f);
        var spell = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/WizardMain/RisePlease"));
        spell.Use(ButtonState.None, [guest]);
        Play(0.4f);
        spell.TryContinue(ButtonState.Press);
        Play(0.3f);
        spell.TryContinue(ButtonState.Hold);
        Play(3);
        Assert.False(spell.IsUsed());
        Assert.InRange(guest.State.Health.CurrentValue, 380, 420);
        Assert.True(guest.State.IsOnGround, $"{guest.Body.Position}");
    }

    [Theory]
    [InlineData("blow")]
    [InlineData("step")]
    [InlineData("button")]
    public void A_nap_lasts_until_somebody_disturbs_it_and_costs_nothing(string disturbance)
    {
        var fight = new Fight(_lab, "WizardCompanion");
        Play(0.5f);
        var nap = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/WizardCompanion/Nap"));
        var health = fight.Hero.State.Health.CurrentValue;
        nap.Use(ButtonState.None, []);
        Play(6);
        Assert.True(nap.IsUsed());
        if (disturbance == "blow")
            for (var blow = 1; blow <= 3; blow++)
            {
                Assert.True(nap.IsUsed());
                fight.Hero.TakeHit(new() { Data = new() { Damage = 50 } });
                Play(0.1f);
            }
        else if (disturbance == "step")
            _lab.Drive(fight.Hero, Vector2.UnitY);
        else
            Assert.True(nap.TryContinue(ButtonState.Press));
        Play(0.1f);
        Assert.False(nap.IsUsed());
        Assert.Equal(health, fight.Hero.State.Health.CurrentValue);
    }

    [Fact]
    public void Each_shadow_looks_for_the_next_victim_from_where_the_last_one_is()
    {
        var fight = new Fight(_lab, "Ruvizuri");
        Play(0.5f);
        var start = fight.Hero.Body.Position;
        var near = fight.AddEnemy(start + Vector3.Forward * 12, 500);
        var far = fight.AddEnemy(start + Vector3.Forward * 24, 500);
        Play(0.2f);
        var dance = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Ruvizuri/ThreeOfMe"));
        Assert.True(dance.IsAvailable("Special", ButtonState.Press));
        dance.Use(ButtonState.Press, []);
        Assert.True(Vector3.Distance(start, fight.Hero.Body.Position) < 0.1f);
        Play(4);
        Assert.True(near.State.Health.CurrentValue < 500 && far.State.Health.CurrentValue < 500);
    }

    [Fact]
    public void A_partner_stays_near_and_on_his_feet_until_the_last_kick()
    {
        var fight = new Fight(_lab, "Ruvizuri");
        Play(0.5f);
        var partner = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 2, 60);
        Play(0.2f);
        var solo = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Ruvizuri/Solo"));
        solo.Use(ButtonState.None, [partner]);
        Host.UpdateUntil(() => partner.State.Health.CurrentValue <= 0, 2);
        Play(0.4f);
        Assert.False(partner.State.IsDead || partner.HasAnyAttribute([Laying, FlyingUp, FlyingDown]), partner.State.Attributes.ToString());
        Assert.InRange(partner.DistanceBetweenColliders(fight.Hero), 0, 1.2f);
        Host.UpdateUntil(() => partner.State.IsDead, 4);
    }

    [Fact]
    public void Four_arms_draw_in_everybody_who_is_not_too_heavy()
    {
        var fight = new Fight(_lab, "Ruror");
        Play(0.5f);
        var start = fight.Hero.Body.Position;
        var light = fight.AddEnemy(start + new Vector3(-2, 0, 7), 500);
        var heavy = fight.AddEnemy(start + new Vector3(2, 0, 7), 500);
        heavy.State.Attributes.TryApply(IgnoreKnockDown);
        Play(0.2f);
        fight
            .Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Ruror/Stay"))
            .Use(ButtonState.None, [light, heavy]);
        Play(2);
        Assert.True(
            light.DistanceBetweenColliders(fight.Hero) < 2 && heavy.DistanceBetweenColliders(fight.Hero) > 5,
            $"{light.Body.Position} and {heavy.Body.Position}"
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_drawn_in_stays_at_the_wand_until_the_next_press_or_the_end_of_a_long_one(bool isHeld)
    {
        var fight = new Fight(_lab, "WizardMain");
        Play(0.5f);
        var hero = fight.Hero;
        var guest = fight.AddEnemy(hero.Body.Position + Vector3.Forward * 6, 500);
        Play(0.2f);
        var spell = hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/WizardMain/StayClose"));
        spell.Use(ButtonState.Press, [guest]);
        foreach (var state in isHeld ? [ButtonState.Hold] : new[] { ButtonState.Tap, ButtonState.Release })
            spell.TryContinue(state);
        Play(4);
        Assert.True(spell.IsUsed());
        Assert.Equal(500, guest.State.Health.CurrentValue);
        Assert.True(
            (guest.Body.Position - hero.Body.Position).Length() < 2.2f && guest.Body.Position.Y > hero.Body.Position.Y + 0.5f,
            $"{guest.Body.Position} beside {hero.Body.Position}"
        );

        spell.TryContinue(isHeld ? ButtonState.Release : ButtonState.Press);
        Play(2);
        Assert.False(spell.IsUsed());
        Assert.True(
            guest.State.IsOnGround && guest.State.Health.CurrentValue < 500,
            $"{guest.Body.Position}, {guest.State.Health.CurrentValue} left"
        );
    }

    [Theory]
    [InlineData("Enemy_SmallPrint_Notice", 8)]
    [InlineData("Enemy_Encores_BigEntrance", 20)]
    public void Enemies_leap_at_the_hero_and_are_free_again_whenever_he_goes(string skill, int damage)
    {
        var model = Assets.All<ActiveSkillModel>().First(known => known.Key == skill);
        for (var frame = 0; frame < 120; frame += 12)
        {
            var fight = Start(new Vector3(0, 0, 4));
            var hero = fight.Hero;
            var enemy = fight.Enemies[0];
            enemy.CombatManager.ActiveSkills!.Add(model).Use(ButtonState.None, []);
            if (frame > 0)
            {
                Play(frame / 60f);
                hero.DestroyUnit();
            }
            Play(5);
            if (frame == 0)
                Assert.Equal(400 - damage, hero.State.Health.CurrentValue);
            Assert.False(enemy.CombatManager.ActiveSkills.HasRunningSkill, $"frame {frame}");
            Assert.Equal(UnitUtils.EnemyLayer, enemy.Body.Transform.SceneObject.Layer);
            Assert.Equal(0, enemy.State.Threat);
            if (hero.IsExist)
                hero.DestroyUnit();
            enemy.DestroyUnit();
            Play(0.1f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stone_finds_who_stays_for_it_and_who_knocks_it_out_of_his_hands(bool isInterrupted)
    {
        var fight = new Fight(_lab, "Vezi");
        Play(0.5f);
        var aimedAt = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 9, 500);
        var beside = fight.AddEnemy(fight.Hero.Body.Position - Vector3.Forward * 1.5f, 500);
        Play(0.2f);
        fight
            .Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Vezi/CatchThis"))
            .Use(ButtonState.Press, [aimedAt]);
        Assert.False(aimedAt.CanMove);
        Play(isInterrupted ? 0.7f : 3);
        if (isInterrupted)
            fight.Hero.CombatManager.InterruptAll();
        Assert.True(aimedAt.CanMove || aimedAt.CombatManager.ReactionManager!.HasActive);
        Assert.Equal((!isInterrupted, isInterrupted), (aimedAt.State.Health.CurrentValue < 500, beside.State.Health.CurrentValue < 500));
    }

    [Fact]
    public void An_enemy_who_is_hit_by_another_is_also_hit_by_the_fall()
    {
        var fight = new Fight(_lab, "Vezi");
        Play(0.5f);
        var thrown = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 2, 500);
        var target = fight.AddEnemy(fight.Hero.Body.Position + new Vector3(3, 0, 7), 500);
        Play(0.2f);
        fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Vezi/CatchHim")).Use(ButtonState.Press, []);
        Play(3);
        Assert.Equal((460, 360), (thrown.State.Health.CurrentValue, target.State.Health.CurrentValue));
    }

    [Fact]
    public void A_hero_can_stand_on_a_barrel_and_walks_with_half_the_stick()
    {
        var hero = new Fight(_lab, "Zidavo").Hero;
        Play(0.5f);
        var floor = hero.Body.Position;
        Assets.Load<SceneObject>("World/Barrel").Copy(Place.At(floor), null);
        hero.Body.Transform.Position = floor + Vector3.Up * 2;
        Play(2);
        Assert.True(hero.State.IsOnGround);
        Assert.InRange(hero.Body.Position.Y - floor.Y, 0.5f, 1.5f);

        hero.Body.Transform.Position = floor + Vector3.Right * 3;
        _lab.Input.Input.Value = new(new(0, 0.5f));
        Play(1.5f);
        Assert.Equal(hero.Movement.RunSpeed / 4, hero.Body.Velocity.Flat.Length(), 0.3f);
    }

    [Fact]
    public void A_barrel_breaks_when_he_is_hit_while_he_bends_for_it()
    {
        var fight = new Fight(_lab, "Vezi");
        Play(0.5f);
        var place = Place.At(fight.Hero.Body.Position + Vector3.Forward * 1.5f);
        var barrel = Assets.Load<SceneObject>("World/Barrel").Copy(place, null).Find<ThrowableEnvironment>(In.Children)!;
        var enemy = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 9, 500);
        Play(0.2f);
        fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Vezi/CatchThis")).Use(ButtonState.Press, [enemy]);
        Play(0.1f);
        fight.Hero.CombatManager.InterruptAll();
        Assert.True(barrel.IsDestroyed);
    }

    /// One blow makes him ready, and the next one is answered.
    [Fact]
    public void Answer_Back_hits_back_every_few_seconds()
    {
        var fight = new Fight(_lab, "Vuvivor");
        Play(0.5f);
        var enemy = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 1.2f, 500);
        Play(0.2f);
        fight.Hero.CombatManager.PassiveSkills!.Add(Assets.Load<PassiveSkillModel>("Skills/Vuvivor/AnswerBack"));
        List<int> health = [];
        for (var blow = 0; blow < 4; blow++)
        {
            enemy.CombatManager.SendDamage(Blow(5), [fight.Hero]);
            Play(0.8f);
            health.Add(enemy.State.Health.CurrentValue);
        }
        Assert.Equal([500, 420, 420, 420], health);
    }

    /// A clap needs his hands, so the barrel stays if he has not lifted it yet. A barrel in his hands flies or breaks.
    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0.8f, false)]
    public void A_barrel_stands_or_breaks_when_he_claps_while_he_lifts_it(float seconds, bool stands)
    {
        var fight = new Fight(_lab, "Vezi");
        Play(0.5f);
        var home = fight.Hero.Body.Position + Vector3.Forward * 2.5f;
        var barrel = Assets.Load<SceneObject>("World/Barrel").Copy(Place.At(home), null).Find<ThrowableEnvironment>(In.Children)!;
        var enemy = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 9, 500);
        Play(0.2f);
        Use("CatchThis");
        Play(seconds);
        Use("Clap");
        Play(3);
        Assert.Equal(!stands, barrel.IsDestroyed);
        Assert.Equal(stands, barrel.Transform.Position == home);

        void Use(string skill) =>
            fight
                .Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>($"Skills/Vezi/{skill}"))
                .Use(ButtonState.Press, [enemy]);
    }

    [Theory]
    [InlineData("HackerGirl", "Fetch")]
    [InlineData("WizardBoy", "PaperCuts")]
    public void What_flies_by_itself_also_finds_who_stands_behind(string hero, string skill)
    {
        var fight = new Fight(_lab, hero);
        Play(0.5f);
        var enemy = fight.AddEnemy(fight.Hero.Body.Position - fight.Hero.Body.Forward * 7, 500);
        Play(0.2f);
        var used = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>($"Skills/{hero}/{skill}"));
        used.Use(ButtonState.Press, []);
        Assert.Equal([enemy], used.FoundTargets);
        Play(4);
        Assert.True(enemy.State.Health.CurrentValue < 500);
    }

    [Fact]
    public void Biscuit_is_back_also_when_the_scooter_never_comes()
    {
        var fight = new Fight(_lab, "HackerGirl", [new(0, 0, 9)]);
        Play(0.5f);
        var biscuit = fight.Hero.Animator.SkinTransform!.FindChild("Biscuit")!.SceneObject;
        fight
            .Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/HackerGirl/LoudScooter"))
            .Use(ButtonState.Press, []);
        Play(0.3f);
        Assert.False(biscuit.IsActive);
        fight.Hero.CombatManager.InterruptAll();
        Assert.True(biscuit.IsActive);
    }

    /// Beside that place where somebody else stands there.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_page_opens_behind_whoever_stands_before_the_reader(bool isTaken)
    {
        var fight = new Fight(_lab, "WizardBoy");
        Play(0.5f);
        var start = fight.Hero.Body.Position;
        var enemy = fight.AddEnemy(start + Vector3.Forward * 4, 500);
        Play(0.2f);
        var behind = isTaken ? fight.AddEnemy(enemy.Body.Position - enemy.Body.Forward * 0.8f, 500) : null;
        Play(0.1f);
        fight
            .Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/WizardBoy/NextPage"))
            .Use(ButtonState.Press, [enemy]);
        Play(1);
        Assert.InRange(fight.Hero.Body.Position.Z - start.Z, 4.1f, 6);
        Assert.True(Vector3.Dot(fight.Hero.Body.Forward, (enemy.Body.Position - fight.Hero.Body.Position).Flat.Normalized) > 0.9f);
        if (behind is not null)
            Assert.True(Vector3.Distance(behind.Body.Position, fight.Hero.Body.Position) > 0.5f);
    }

    [Fact]
    public void No_page_opens_beside_a_roof()
    {
        Course.AddBox("Roof", new(0, 3, 2), new(8, 6, 8), "Environment");
        var fight = new Fight(_lab, "WizardBoy", new Vector3(0, 6, 5.6f));
        fight.Hero.Body.Transform.Position = new(0, 6, 1);
        Play(0.5f);
        fight
            .Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/WizardBoy/NextPage"))
            .Use(ButtonState.Press, [fight.Enemies[0]]);
        Play(1.5f);
        Assert.Equal(6, fight.Hero.Body.Position.Y, 0.1f);
        Assert.InRange(Vector3.Distance(fight.Hero.Body.Position, fight.Enemies[0].Body.Position), 0.5f, 1.5f);
    }

    [Fact]
    public void What_was_meant_for_her_passes_over_whoever_slides()
    {
        var fight = new Fight(_lab, "Ruvizuri", [new(0, 0, 9)]);
        Play(0.5f);
        fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Ruvizuri/Slide")).Use(ButtonState.Press, []);
        Play(0.2f);
        Assert.Equal(0, LostToABlow());
        Play(0.5f);
        Assert.Equal(10, LostToABlow());

        float LostToABlow()
        {
            var health = fight.Hero.State.Health.CurrentValue;
            fight.Enemies[0].CombatManager.SendDamage(new() { Data = new() { Damage = 10 } }, [fight.Hero]);
            return health - fight.Hero.State.Health.CurrentValue;
        }
    }

    [Fact]
    public void The_fourth_blow_knocks_down()
    {
        var fight = new Fight(_lab, "Vuvivor", new Vector3(0, 0, 1.2f));
        Play(0.5f);
        var enemy = fight.Enemies[0];
        enemy.State.InitHealthLimit(500);
        for (var blow = 1; blow <= 4; blow++)
        {
            Assert.False(enemy.HasAttribute(Laying), $"He lies there before blow {blow}");
            Tap(Attack);
            Play(0.3f);
        }
        Host.UpdateUntil(() => enemy.HasAttribute(Laying), 2);
        Assert.True(enemy.HasAttribute(Laying), $"{enemy.State.Health.CurrentValue} left, {enemy.State.Attributes}");
    }

    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Vezi")]
    [InlineData("Vuvivor")]
    [InlineData("HackerGirl")]
    [InlineData("Zarirovid")]
    [InlineData("RidiVir")]
    [InlineData("Ruror")]
    [InlineData("Ruvizuri")]
    public void After_a_leap_at_the_enemy_comes_the_combo(string hero)
    {
        var fight = new Fight(_lab, hero);
        var enemy = fight.AddEnemy(new(0, 0, 4), 5000);
        Play(0.5f);
        var isDown = false;
        for (var press = 0; press < 20 && !isDown; press++)
        {
            Tap(Attack);
            Play(0.2f);
            isDown = enemy.HasAttribute(Laying);
        }
        Assert.True(isDown, $"{5000 - enemy.State.Health.CurrentValue} damage, and the enemy still stands");
    }

    /// Some heroes' animations have two hits, and each hit is a blow of the row.
    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Ruror")]
    public void A_friends_row_of_blows_hurts_the_same_whoever_strikes(string name)
    {
        var fight = new Fight(_lab, name, new Vector3(0, 0, 1.1f));
        Play(0.5f);
        var enemy = fight.Enemies[0];
        enemy.State.InitHealthLimit(500);
        var blows = fight.Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Companions/Blows"));
        blows.Use(ButtonState.None, []);
        for (var frame = 0; frame < 180; frame++)
        {
            blows.TryContinue(ButtonState.None);
            Host.Update();
        }
        Assert.Equal(500 - 75, enemy.State.Health.CurrentValue);
    }

    [Fact]
    public void A_combo_goes_on_with_the_next_enemy()
    {
        var fight = Start(new Vector3(0, 0, 1.2f), new Vector3(5, 0, 5));
        fight.Enemies[0].State.SetHealth(15);
        Tap(Attack);
        Play(0.2f);
        Tap(Attack);
        Play(0.8f);
        Assert.True(fight.Enemies[1].State.Health.CurrentValue < 110);
        Play(1);
        Assert.True(fight.Enemies[0].State.IsDead);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(9, true)]
    public void A_step_past_an_enemy_ends_before_a_van(float distance, bool isFree)
    {
        var fight = Start(new Vector3(0, 0, 1.3f));
        Course.AddBox("Van", new(0, 1.5f, distance + 2), new(6, 3, 4), "Car");
        Play(0.1f);
        _lab.Input.Input.Value = new(new(0, 1));
        Tap("Evade");
        Play(0.5f);
        Assert.InRange(fight.Hero.Body.Position.Z, isFree ? 4 : 2, isFree ? 6 : 3);
    }

    [Fact]
    public void A_sidestep_cuts_into_a_blow_and_is_safe()
    {
        var fight = Start(new Vector3(0, 0, 1.2f));
        var hero = fight.Hero;
        var enemy = fight.Enemies[0];
        var energy = hero.State.SkillEnergy.CurrentValue;
        Tap(Attack);
        Tap("Evade");
        Assert.True(Running(fight, "EvadeSkill"));
        enemy.CombatManager.SendDamage(Blow(20), [hero]);
        Assert.Equal(400, hero.State.Health.CurrentValue);
        Assert.Equal(energy, hero.State.SkillEnergy.CurrentValue);

        Play(2);
        Assert.True((hero.Body.Position - Vector3.Zero).Length() > 3);
        enemy.CombatManager.SendDamage(Blow(20), [hero]);
        Assert.Equal(380, hero.State.Health.CurrentValue);
    }

    [Fact]
    public void What_is_held_through_a_flinch_comes_after_it()
    {
        var fight = Start(new Vector3(0, 0, 4));
        fight.Enemies[0].CombatManager.SendDamage(Blow(5), [fight.Hero]);
        Play(0.05f);
        var cameAfter = false;
        for (var i = 0; i < 90; i++)
        {
            _lab.Input.Press("Web");
            var flinches = fight.Hero.CombatManager.ReactionManager!.HasActive;
            Play(1 / 60f);
            cameAfter |= !flinches && Running(fight, "WebSkillLauncher");
            Assert.False(flinches && Running(fight, "WebSkillLauncher") && !cameAfter);
        }
        Assert.True(cameAfter);
    }

    /// Once, and only if no other button has been pressed since.
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void What_is_tapped_during_a_flinch_comes_after_it(bool stepsAside, int expected)
    {
        var fight = Start(new Vector3(0, 0, 4));
        var starts = 0;
        fight.Hero.Events.Subscribe<SkillStartSignal>(start => starts += start.Skill.TypeName == "WebSkillLauncher" ? 1 : 0);
        fight.Enemies[0].CombatManager.SendDamage(Blow(5), [fight.Hero]);
        Play(0.05f);
        Tap("Web");
        Assert.Equal(0, starts);
        if (stepsAside)
            Tap("Evade");
        Play(4);
        Assert.Equal(expected, starts);
    }

    [Fact]
    public void Who_flinches_fights_back_and_who_is_knocked_down_does_not()
    {
        var fight = Start(new Vector3(0, 0, 1.2f));
        var hero = fight.Hero;
        var enemy = fight.Enemies[0];
        enemy.CombatManager.SendDamage(Blow(5), [hero]);
        Play(0.05f);
        Assert.True(hero.CombatManager.ReactionManager!.HasActive);
        Tap(Attack);
        Assert.True(Running(fight, "ComboAttackSkill"));

        hero.CombatManager.InterruptAll();
        var blow = Blow(5);
        blow.AddAttribute(DamageAttributesUtility.KnockDown);
        enemy.CombatManager.SendDamage(blow, [hero]);
        foreach (var later in (float[])[0.02f, 0.4f])
        {
            Play(later);
            Tap(Attack);
            Assert.False(hero.CombatManager.ActiveSkills!.HasRunningSkill);
        }
    }

    [Fact]
    public void Dives_out_of_the_air_at_whom_it_can_reach()
    {
        var fight = Start();
        Tap("Jump");
        Play(0.3f);
        Tap(Attack);
        Assert.True(Running(fight, "JumpSkill"));
        Play(1);

        var enemy = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * 4);
        Play(0.2f);
        Tap("Jump");
        Play(0.3f);
        Tap(Attack);
        Play(0.8f);
        Assert.Equal(90, enemy.State.Health.CurrentValue);
        Assert.True(fight.Hero.State.IsOnGround);
    }

    [Fact]
    public void Jumps_four_metres_and_farther_when_running()
    {
        var fight = Start();
        var (standing, _) = Jump(fight.Hero);
        Assert.InRange(standing, 3.8f, 4.8f);
        for (var frame = 0; frame < 60; frame++)
        {
            _lab.Drive(fight.Hero, new(0, -1));
            Host.Update();
        }
        var (_, far) = Jump(fight.Hero);
        Assert.True(far > 5, $"{far} m");

        (float Height, float Way) Jump(IUnit hero)
        {
            var start = hero.Body.Position;
            var top = 0f;
            Tap("Jump");
            for (var frame = 0; frame < 120; frame++)
            {
                Host.Update();
                top = MathF.Max(top, hero.Body.Position.Y - start.Y);
            }
            Assert.True(hero.State.IsOnGround);
            return (top, (hero.Body.Position - start).Flat.Length());
        }
    }

    /// The second jump comes early or late, on the way up or down.
    [Theory]
    [InlineData("Zidavo", 0.2f)]
    [InlineData("Zidavo", 0.45f)]
    [InlineData("Zidavo", 0.8f)]
    [InlineData("Ruror", 0.25f)]
    [InlineData("Ruror", 0.7f)]
    public void A_second_jump_goes_up_from_where_the_first_has_come(string name, float after)
    {
        var hero = new Fight(_lab, name).Hero;
        Play(0.5f);
        Tap("Jump");
        Play(after);
        var from = hero.Body.Position.Y;
        Tap("Jump");
        Assert.InRange(Top() - from, 2.5f, 6);
        // There is no third jump.
        from = hero.Body.Position.Y;
        Tap("Jump");
        Assert.InRange(Top() - from, -9, 0.1f);

        float Top()
        {
            var top = hero.Body.Position.Y;
            for (var frame = 0; frame < 60 && hero.Body.Position.Y >= top - 0.3f; frame++)
            {
                Host.Update();
                top = MathF.Max(top, hero.Body.Position.Y);
            }
            return top;
        }
    }

    /// With or without wings.
    [Theory]
    [InlineData("Vuvivor")]
    [InlineData("Zarirovid")]
    [InlineData("HackerGirl")]
    [InlineData("WizardGirl")]
    public void Whoever_jumps_on_the_spot_comes_down_there(string name)
    {
        var fight = new Fight(_lab, name);
        Play(0.5f);
        var start = fight.Hero.Body.Position;
        Tap("Jump");
        Play(0.4f);
        Assert.True(fight.Hero.Body.Position.Y > start.Y + 3);
        Play(2);
        Assert.True(fight.Hero.State.IsOnGround);
        Assert.InRange((fight.Hero.Body.Position - start).Length(), 0, 2.5f);
    }

    /// The player presses the next button while Zarirovid still rushes at somebody.
    [Theory]
    [InlineData("Jump", 10)]
    [InlineData("WebSwing", 12)]
    public void Whirl_stops_at_its_target_whatever_is_pressed_next(string button, float distance)
    {
        var fight = new Fight(_lab, "Zarirovid");
        Play(0.3f);
        fight.Hero.Body.Transform.Place = new(new(0, 0.05f, -30), Quaternion.Identity);
        Play(0.3f);
        var enemy = fight.AddEnemy(fight.Hero.Body.Position + Vector3.Forward * distance, 5000);
        Play(0.1f);
        Tap("Special");
        Play(0.3f);
        _lab.Input.Press(button);
        Play(0.2f);
        _lab.Input.Release(button);
        Play(2.5f);
        Assert.True(enemy.State.Health.CurrentValue < 5000, "Nobody is hit.");
    }

    private static DamageObject Blow(float damage) => new() { Data = new() { Damage = damage } };

    private bool Running(Fight fight, string skill) => fight.Hero.CombatManager.ActiveSkills!.RunningSkill?.TypeName == skill;

    private Fight Start(params ReadOnlySpan<Vector3> enemies)
    {
        var fight = new Fight(_lab, "Zidavo", enemies);
        Play(0.5f);
        return fight;
    }

    private void Play(float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            Host.Update();
    }

    private void Tap(string button)
    {
        _lab.Input.Press(button);
        Host.Update();
        _lab.Input.Release(button);
        Host.Update();
    }
}
