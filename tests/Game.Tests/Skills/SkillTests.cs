using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Skills;

public sealed class SkillTests : EngineTest
{
    private readonly IUnit _hero;
    private readonly Lab _lab;

    public SkillTests()
    {
        Course.Build();
        _lab = new();
        _hero = _lab.MakeHero("TestRunner", Vector3.Zero);
        Play(0.5f);
    }

    private IActiveSkillsManager Skills => _hero.CombatManager.ActiveSkills!;

    [Fact]
    public void Charges_go_one_by_one_and_come_back()
    {
        var skill = Skills.Add(Model("Dash", charges: 2, cooldown: 4));
        skill.Use(ButtonState.None, []);
        Assert.Equal(1, skill.GetCurrentCharges(), 0.05f);
        Play(2);
        Assert.Equal(1.5f, skill.GetCurrentCharges(), 0.05f);
        skill.Use(ButtonState.None, []);
        Assert.False(skill.IsAvailable("Dash", ButtonState.None));
        Play(8);
        Assert.Equal(2, skill.GetCurrentCharges(), 0.05f);

        var endless = Skills.Add(Model("Endless"));
        for (var use = 0; use < 5; use++)
            endless.Use(ButtonState.None, []);
        Assert.True(endless.HasCharges);
    }

    [Theory]
    [InlineData(ButtonState.None, true)]
    [InlineData(ButtonState.Press, true)]
    [InlineData(ButtonState.Hold, false)]
    public void Only_its_button_starts_a_skill(ButtonState state, bool isAvailable)
    {
        var skill = Skills.Add(
            new SwitchAttributeSkillModel
            {
                Key = "Sneak",
                SkillFamily = "Sneak",
                UseButtonTrigger = ButtonState.Press,
                UnitAttribute = Crouch,
            }
        );
        Assert.Equal(isAvailable, skill.IsAvailable("Sneak", state));
        Assert.False(skill.IsAvailable("Other", state));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_skill_that_fails_is_over_and_frees_its_unit(bool atOnce)
    {
        var skill = Skills.Add(new LabSkillModel("Broken", (_, _) => atOnce ? throw TooShort() : Fail()));
        skill.Use(ButtonState.None, []);
        Assert.NotEqual(atOnce, _hero.HasAttribute(UsingSkill));
        Play(0.1f);
        Assert.Equal(SkillStatus.Failed, skill.Status);
        Assert.False(_hero.HasAttribute(UsingSkill));
        Assert.Contains("The rope is too short.", Assert.Single(Errors));
        Errors.Clear();

        static Routine Fail()
        {
            yield return Wait.Frame;
            throw TooShort();
        }

        static InvalidOperationException TooShort() => new("The rope is too short.");
    }

    [Fact]
    public void Only_strong_enough_hits_break_a_skill()
    {
        var skill = Skills.Add(Model("Stand", seconds: 5, priority: 3));
        Assert.False(skill.TryInterrupt(9));
        skill.Use(ButtonState.None, []);
        Assert.False(skill.TryInterrupt(2));
        Assert.True(skill.TryInterrupt(3));
    }

    [Fact]
    public void Removed_skills_keep_their_state_and_stand_behind_the_others()
    {
        var a = Model("A");
        var b = Model("B");
        var c = Model("C");
        var told = new List<string>();
        Skills.OnAddSkill += skill => told.Add($"+{skill.Key}");
        Skills.OnRemoveSkill += skill => told.Add($"-{skill.Key}");
        var first = Skills.Add(a);
        Skills.Add(b);
        Skills.Add(c);
        Skills.Add(a);
        Skills.Remove(a, removeCompletely: false);
        Assert.Equal(["B", "A", "C"], Skills.AllSkills.Select(skill => skill.Key).Where(key => key.Length == 1));
        Assert.True(Skills.Has(a) && !first.IsEnabled);
        Assert.Same(first, Skills.Add(a));
        Assert.Equal(["+A", "+B", "+C", "-A", "+A"], told);
        Assert.False(Skills.Get(Model("Unknown")).IsAvailable("Unknown", ButtonState.None));
    }

    [Fact]
    public void A_press_waits_for_the_skill_that_runs_and_never_blocks_its_button()
    {
        var slow = Model("Slow", seconds: 0.5f);
        var next = Model("Next", seconds: 0.1f);
        var other = Model("Other", seconds: 0.1f);
        var sequence = new ActiveSkillsUsageSequence
        {
            SkillsExecutionOrderByFamily =
            [
                new() { SkillFamily = "Slow", Sequence = [slow] },
                new() { SkillFamily = "Next", Sequence = [next] },
                new() { SkillFamily = "Other", Sequence = [other] },
            ],
            SkillRunsAsSequence = [new() { Skill = slow, NextAvailableSkills = [next] }],
            SkillInterruptors = [new() { Skill = slow, NextAvailableSkills = [other] }],
        };
        var tasks = new PlayerSkillTaskManager(_hero, Skills, [slow, next, other], sequence);

        // The press of another button waits, and is dropped when the skill is interrupted.
        Skills.Use(slow);
        tasks.HandleEvent("Next", ButtonState.Press, 0);
        Assert.False(Skills.HasRunningSkillInFamily("Next"));
        Skills.Get(slow).Interrupt();
        Assert.False(Skills.HasRunningSkill);

        tasks.HandleEvent("Slow", ButtonState.Press, 0);
        tasks.HandleEvent("Next", ButtonState.Press, 0);
        Play(0.55f);
        Assert.True(Skills.HasRunningSkillInFamily("Next"));
        Play(0.2f);

        tasks.HandleEvent("Slow", ButtonState.Press, 0);
        tasks.HandleEvent("Other", ButtonState.Press, 0);
        Assert.Equal("Other", Skills.RunningSkill?.Key);
    }

    /// Both skills set the same attribute and remove it at their end. The end of the first must not undo what the next has set.
    [Theory]
    [InlineData("succeeds", "First")]
    [InlineData("succeeds", "Next")]
    [InlineData("is interrupted", "First")]
    [InlineData("is interrupted", "Next")]
    [InlineData("is reset", "First")]
    [InlineData("is reset", "Next")]
    [InlineData("gives way to a press", "Next")]
    public void A_skill_that_starts_at_the_end_of_another_is_sound(string how, string following)
    {
        var (first, next) = (Guard("First", 0.2f), Guard("Next", 0.5f));
        Skills.Add(next);
        var skill = Skills.Add(first);
        var follower = Skills.Get(following)!;
        skill.Use(ButtonState.None, []);
        Play(0.1f);
        if (how == "gives way to a press")
            Press(first, next);
        else
            skill.SubscribeOnSetStatus(Follow);
        if (how == "is interrupted")
            skill.Interrupt();
        else if (how == "is reset")
            skill.Reset();
        else if (how == "succeeds")
            Play(0.15f);

        Assert.Equal(SkillStatus.Running, follower.Status);
        Assert.True(_hero.HasAttribute(Evading) && _hero.HasAttribute(UsingSkill));
        Play(0.6f);
        Assert.Equal(SkillStatus.Success, follower.Status);
        Assert.False(_hero.HasAttribute(Evading) || _hero.HasAttribute(UsingSkill));

        void Follow(IActiveSkill ended, SkillStatus status)
        {
            if (status is not (SkillStatus.Success or SkillStatus.Failed))
                return;
            skill.UnSubscribeOnSetStatus(Follow);
            follower.Use(ButtonState.None, []);
        }

        void Press(ActiveSkillModel running, ActiveSkillModel pressed) =>
            new PlayerSkillTaskManager(
                _hero,
                Skills,
                [running, pressed],
                new() { SkillInterruptors = [new() { Skill = running, NextAvailableSkills = [pressed] }] }
            ).HandleEvent(pressed.SkillFamily, ButtonState.Press, 0);

        static LabSkillModel Guard(string name, float seconds) =>
            new(name, (unit, _) => Guarded(unit, seconds)) { Undo = unit => unit.State.Attributes.TryRemove(Evading) };

        static Routine Guarded(IUnit unit, float seconds)
        {
            unit.State.Attributes.TryApply(Evading);
            yield return Wait.Seconds(seconds);
        }
    }

    [Fact]
    public void Skills_drawn_by_lot_take_turns()
    {
        var a = Model("A");
        var b = Model("B");
        var c = Model("C");
        var sequence = new SkillUsageSequence { RandomSequence = [new() { Sequence = [a, b, c] }] };
        var used = new List<ActiveSkillModel>();
        for (var use = 0; use < 6; use++)
        {
            used.Add(sequence.Sequence[0]);
            sequence.SkillExecuted(used[^1]);
        }
        Assert.Equal(3, used[..3].Distinct().Count());
        Assert.Equal(used[..3], used[3..]);
    }

    [Fact]
    public void Learnt_skills_become_the_highest_level_there_is()
    {
        var weak = Model("Weak");
        var strong = Model("Strong");
        var decoder = new SkillsDecoderConfiguration
        {
            DecodedSkills =
            [
                new() { Id = new("Punch"), SkillLevels = [new() { ActiveSkills = [weak] }, new() { ActiveSkills = [strong] }] },
            ],
        };
        decoder.BuildIndexes();
        Assert.Equal([weak], decoder.GetActiveSkills(new("Punch"), 0));
        Assert.Equal([strong], decoder.GetActiveSkills(new("Punch"), 7));
        Assert.Empty(decoder.GetActiveSkills(new("Kick"), 1));
        Assert.True(decoder.TryGetSkillId("Strong", out var id) && id == new SkillId("Punch"));
        Assert.Throws<ArgumentException>(
            new SkillsDecoderConfiguration
            {
                DecodedSkills = [new() { SkillLevels = [new() { ActiveSkills = [weak, weak] }] }],
            }.BuildIndexes
        );
    }

    /// The hero stands at the origin and looks ahead.
    [Theory]
    [InlineData(0, 3, true)]
    [InlineData(0, 9, false)]
    [InlineData(3, 0.5f, false)]
    [InlineData(0, -3, false)]
    public void Finds_who_is_in_its_cone(float x, float z, bool isFound)
    {
        var enemy = _lab.MakeEnemy("Clerk", new(x, 0, z));
        _lab.Camera.Look(Vector3.Forward);
        Play(0.1f);
        var scanner = new AngleVolumeScanner(
            new() { ForwardType = ForwardVectorType.BodyForward },
            new()
            {
                AvailableDistance = new(0, 5),
                HorizontalViewAngle = 45,
                VerticalViewAngle = 45,
            }
        );
        Assert.Equal(isFound, scanner.GetTargets(_hero, [enemy]).Count == 1);
    }

    [Fact]
    public void Skills_that_go_round_find_who_is_steeply_below()
    {
        var enemy = _lab.MakeEnemy("Clerk", new(0.5f, 0, -0.5f));
        _hero.Body.Transform.Position = new(0, 6, 0);
        var search = Assets.Load<SearchUnitConfig>("Skills/Search/AllAround");
        Assert.Equal([enemy], search.GetScanner(new()).GetTargets(_hero, [enemy]));
    }

    [Theory]
    [InlineData(6, 2)]
    [InlineData(-17, 0)]
    public void One_is_thrown_only_at_who_stands_near_enough(float where, int found)
    {
        foreach (var place in new Vector3[] { new(1, 0, 7), new(-1, 0, where) })
            Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(_lab.MakeEnemy("Clerk", place).EnemyController!);
        Play(0.2f);
        var search = new UnitSearcher(_hero, Assets.Load<SearchUnitConfig>("Skills/Search/TwoAhead"), new());
        Assert.Equal(found, search.GetUnits().Count);
    }

    [Fact]
    public void Takes_the_nearest_ahead_first()
    {
        IUnit[] enemies =
        [
            _lab.MakeEnemy("Clerk", new(0, 0, 6)),
            _lab.MakeEnemy("Clerk", new(0, 0, 2)),
            _lab.MakeEnemy("Clerk", new(2.2f, 0, 0.2f)),
        ];
        var search = new TargetsSearchConfig
        {
            DistanceFactor = 0.1f,
            AngleFactor = Curve.Line(0, 1, 180, 5),
            ForwardType = ForwardVectorType.BodyForward,
        };
        var scanner = new AngleVolumeScanner(
            search,
            new()
            {
                AvailableDistance = new(0, 10),
                HorizontalViewAngle = 180,
                VerticalViewAngle = 90,
            }
        );
        Assert.Equal([enemies[1], enemies[0], enemies[2]], scanner.GetTargets(_hero, enemies));
    }

    [Fact]
    public void Takes_whom_it_can_hurt_before_whom_it_cannot()
    {
        IUnit[] enemies = [_lab.MakeEnemy("Clerk", new(0, 0, 1)), _lab.MakeEnemy("Clerk", new(4, 0, -6))];
        enemies[0].MadeInvulnerable();
        var search = new TargetsSearchConfig
        {
            DistanceFactor = 0.1f,
            AngleFactor = Curve.Line(0, 1, 180, 5),
            ForwardType = ForwardVectorType.BodyForward,
        };
        var scanner = new AngleVolumeScanner(
            search,
            new()
            {
                AvailableDistance = new(0, 10),
                HorizontalViewAngle = 180,
                VerticalViewAngle = 90,
            }
        );
        Assert.Equal([enemies[1], enemies[0]], scanner.GetTargets(_hero, enemies));
    }

    [Fact]
    public void A_frame_in_a_skill_makes_no_garbage()
    {
        Skills.Add(Model("Long", seconds: 30, charges: 2, cooldown: 60)).Use(ButtonState.None, []);
        Play(2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(1);
        var perFrame = (GC.GetAllocatedBytesForCurrentThread() - before) / 60;
        Assert.True(perFrame < 64, $"{perFrame} bytes a frame");
    }

    private static LabSkillModel Model(string name, float seconds = 0, int charges = 1, float cooldown = 0, int priority = 0)
    {
        return new(name, (_, _) => Last(seconds))
        {
            MaxCharges = charges,
            ChargeCooldown = cooldown,
            BreakPriority = priority,
        };

        static Routine Last(float seconds)
        {
            if (seconds > 0)
                yield return Wait.Seconds(seconds);
        }
    }

    private void Play(float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            Host.Update();
    }
}
