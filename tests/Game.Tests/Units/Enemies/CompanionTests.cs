using Korrin.ProvingGround;

namespace Korrin.Tests.Units;

public sealed class CompanionTests : EngineTest
{
    private readonly Arena _arena;
    private readonly ICompanionsManager _companions;

    public CompanionTests()
    {
        Arena.Build((new(0, 1.5f, 5), new(6, 3, 1)));
        _arena = new(new(), Vector3.Zero);
        _companions = Scenes.Services.Get<ICompanionsManager>();
        Run(0.5f);
    }

    [Theory]
    [InlineData("Vezi")]
    [InlineData("WizardGirl")]
    [InlineData("MrProviso")]
    [InlineData("MadameDaCapo")]
    public void Fights_at_the_heros_side(string who)
    {
        var companion = Add(who, new(-2, 0, 0));
        var enemy = _arena.AddEnemy(new(8, 0, 8));
        enemy.State.InitHealthLimit(110);
        Until(() => enemy.State.IsDead, 60);
        Assert.True(companion.IsExist);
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
    [InlineData("WizardMain")]
    [InlineData("WizardGirl")]
    [InlineData("WizardBoy")]
    [InlineData("WizardCompanion")]
    public void Has_a_big_finish_once_there_is_strength_for_it(string who)
    {
        var friend = Add(who, new(-2, 0, 0));
        var enemy = _arena.AddEnemy(new(1.5f, 0, 2));
        enemy.State.InitHealthLimit(5000);
        var health = _arena.Hero.State.Health.CurrentValue;
        foreach (var skill in friend.Stats.Preset.Skills.ActiveSkills)
            friend.CombatManager.ActiveSkills!.Add(skill);
        friend.State.SetSkillEnergy(100);
        Until(() => friend.State.GetSkillEnergyProgress() < 0.5f, 15);
        var before = enemy.State.Health.CurrentValue;
        Until(() => friend.CombatManager.ActiveSkills is { HasRunningSkill: false }, 12);
        Assert.True(before - enemy.State.Health.CurrentValue > 40);
        Assert.Equal(health, _arena.Hero.State.Health.CurrentValue);
        Assert.False(friend.HasAttribute(UnitAttributesUtility.Invulnerable));
    }

    /// A friend has no buttons to press again.
    [Theory]
    [InlineData("Vuvivor", "Vuvivor_ThreeAlarms", "shieldStartMove", 2, 3)]
    [InlineData("HackerGirl", "HackerGirl_Fetch", "shoot", -8, 4)] // the last time two drones
    public void Uses_a_whole_salvo(string who, string salvo, string cue, float enemyAt, int all)
    {
        var friend = Add(who, new(-2, 0, 0));
        _arena.AddEnemy(new(1.5f, 0, enemyAt)).State.InitHealthLimit(5000);
        foreach (var skill in friend.Stats.Preset.Skills.ActiveSkills)
            friend.CombatManager.ActiveSkills!.Add(skill);
        friend.State.SetSkillEnergy(who == "Vuvivor" ? 100 : 0);
        var count = 0;
        friend.Animator.AnimationEvent += name => count += name == cue ? 1 : 0;
        Until(IsRunning, 20);
        count = 0;
        Until(() => !IsRunning(), 10);
        Assert.Equal(all, count);

        bool IsRunning() => friend.CombatManager.ActiveSkills!.RunningSkills.Any(skill => skill.Key == salvo);
    }

    [Theory]
    [InlineData("Vezi", "Stun")]
    [InlineData("WizardGirl", "KnockDown")]
    public void Strikes_only_after_recovering_from_a_hit(string who, string hit)
    {
        var friend = Add(who, new(-2, 0, 0));
        friend.State.InitHealthLimit(5000);
        var enemy = _arena.AddEnemy(new(3, 0, 3));
        enemy.State.InitHealthLimit(50000);
        var strikes = 0;
        for (var hits = 0; hits < 12; hits++)
        {
            Until(() => friend.CombatManager.ActiveSkills is { HasRunningSkill: false } && friend.CanUseSkill, 10);
            enemy.CombatManager.SendDamage(new(LabHits.All[hit]), [friend]);
            while (!friend.CanUseSkill)
            {
                Assert.False(friend.CombatManager.ActiveSkills!.HasRunningSkill);
                Host.Update();
            }
            Until(() => friend.CombatManager.ActiveSkills!.HasRunningSkill, 10);
            strikes++;
        }
        Assert.Equal(12, strikes);
    }

    [Fact]
    public void Joins_upright_a_hero_who_hangs_on_a_wall()
    {
        var onWall = Quaternion.Look(Vector3.Up, Vector3.Right);
        var fromWall = Vector3.Right;
        var companion = _companions.Spawn(
            new()
            {
                Preset = Assets.Load<UnitPreset>("Units/Companions/Zidavo"),
                SpawnPosition = new(3, 0, 0),
                SpawnRotation = onWall,
            }
        );
        Assert.True((companion.Body.Transform.Rotation * Vector3.Up).IsNear(Vector3.Up));
        Assert.True(Vector3.Dot(companion.Body.Forward, fromWall) > 0.99f);
    }

    [Fact]
    public void What_a_friend_throws_hurts_enemies_and_nobody_else()
    {
        Add("MadameDaCapo", new(-7, 0, 0));
        var enemy = _arena.AddEnemy(new(8, 0, 8));
        enemy.State.InitHealthLimit(500);
        enemy.State.Attributes.TryApply(UnitAttributesUtility.ForceStopMovement); // whoever runs is missed
        var health = _arena.Hero.State.Health.CurrentValue;
        Until(() => enemy.Stats.LastHit.Damage?.TemporaryData.Skill?.Key == "Companion_DrumRoll", 40);
        Assert.Equal(health, _arena.Hero.State.Health.CurrentValue);
    }

    [Fact]
    public void A_guide_runs_ahead_and_waits()
    {
        var goal = new Vector3(30, 0, 0);
        var guide = Add("Figg", new(2, 0, 0));
        Scenes.Services.Get<ICompanionGuidancePositionService>().Register(new(PositionDefinitionType.Mission, goal));
        Run(12);
        Assert.InRange(guide.DistanceBetweenCenters(_arena.Hero), 15, 22);
        _arena.Hero.Body.Transform.Position = new(20, 0, 0);
        Until(() => Vector3.Distance(guide.Body.Position, goal) < 3.5f, 10);
    }

    [Fact]
    public void A_guide_leaps_up_on_the_roof_that_it_leads_to()
    {
        Course.AddBox("Tower", new(12, 4, 0), new(8, 8, 8), "Environment");
        var goal = new Vector3(12, 8, 0);
        var guide = Add("Figg", new(2, 0, 0));
        Scenes.Services.Get<ICompanionGuidancePositionService>().Register(new(PositionDefinitionType.Mission, goal));
        Until(() => Vector3.Distance(guide.Body.Position, goal) < 3.5f, 10);
    }

    [Fact]
    public void Enemies_turn_on_companions_too()
    {
        var companion = Add("Zidavo", new(-2, 0, 0));
        var enemies = Enumerable.Range(0, 4).Select(i => _arena.AddEnemy(new(-5 - i * 2, 0, 8))).ToList();
        Until(() => enemies.Exists(enemy => enemy.EnemyController!.Target == companion), 30);
    }

    [Fact]
    public void Follows_the_hero_and_is_never_left_behind()
    {
        var companion = Add("Zidavo", new(-2, 0, 0));
        _arena.Hero.Body.Transform.Position = new(16, 0, -16);
        Until(() => companion.DistanceBetweenCenters(_arena.Hero) < 6, 10);
        Assert.InRange(Vector3.Distance(companion.Body.Position, _arena.Hero.Body.Position), 0.5f, 6);

        _arena.Hero.Body.Transform.Position = new(-50, 0, 50);
        Run(1.5f);
        Assert.InRange(companion.DistanceBetweenCenters(_arena.Hero), 0.5f, 6);
    }

    [Fact]
    public void Leaps_where_no_way_leads()
    {
        var companion = Add("Vezi", new(-2, 0, 0));
        Course.AddBox("Tower", new(20, 6, 0), new(10, 12, 10), "Environment");
        _arena.Hero.Body.Transform.Position = new(20, 12, 0);
        Until(() => companion.Body.Position.Y > 11.5f && !companion.HasAttribute(UnitAttributesUtility.InAir), 6);
        Run(0.5f);
        Assert.InRange(companion.Body.Position.Y, 11.9f, 12.2f);
        Assert.InRange(companion.DistanceBetweenCenters(_arena.Hero), 0.5f, 6);

        _arena.Hero.Body.Transform.Position = new(0, 0, 0);
        Until(() => companion.Body is { IsGrounded: true, Position.Y: < 0.5f }, 6);
    }

    /// Its usual place is several metres beside the hero.
    [Fact]
    public void Comes_after_on_to_a_pier_and_not_into_the_sea()
    {
        var companion = Add("Vezi", new(-2, 0, 0));
        foreach (var side in new[] { -1, 1 })
            Course.AddBox("Seabed", new(-50 + side * 11.5f, 0, 30), new(20, 0.2f, 40), "stage");
        _arena.Hero.Body.Transform.Position = new(-50, 0, 30);
        Until(() => companion.DistanceBetweenCenters(_arena.Hero) < 6 && companion.Body.IsGrounded, 10);
        Assert.InRange(companion.Body.Position.X, -51.5f, -48.5f);
    }

    [Fact]
    public void Flies_beside_a_hero_who_flies_and_comes_down_with_him()
    {
        var hero = _arena.Hero;
        var companion = Add("WizardGirl", new(-2, 0, 0));
        hero.Body.Gravity = false;
        hero.State.Mount = new Wings(hero);
        hero.Body.Transform.Position = new(20, 25, 20);
        Until(() => companion.DistanceBetweenCenters(hero) < 6, 10);
        Run(1);
        Assert.InRange(companion.Body.Position.Y, 23, 28);

        hero.State.Mount = null;
        hero.Body.Gravity = true;
        hero.Body.Transform.Position = new(20, 0, 20);
        Until(() => companion.Body is { IsGrounded: true, Position.Y: < 0.5f }, 10);
        Assert.False(companion.HasAttribute(UnitAttributesUtility.FloatInAir));
    }

    [Fact]
    public void Fights_go_on_by_themselves_until_the_player_steps_in()
    {
        var enemy = _arena.AddEnemy(new(4, 0, 6));
        enemy.State.InitHealthLimit(110);
        Scenes.Services.Get<IAutoBattleManager>().IsEnabled = true;
        _arena.Hero.State.Attributes.TryApply(UnitAttributesUtility.ForceInBattle);
        enemy.State.Attributes.TryApply(UnitAttributesUtility.HasAgro);
        Until(() => enemy.State.Health.CurrentValue < 100, 15);
        Assert.True(_arena.Hero.HasAttribute(UnitAttributesUtility.GroundAccelerationDisabled));
        Scenes.Services.Get<IAutoBattleManager>().IsEnabled = false;
        Run(0.2f);
        Assert.False(_arena.Hero.HasAttribute(UnitAttributesUtility.GroundAccelerationDisabled));
        Assert.False(_arena.Hero.CombatManager.ActiveSkills!.HasRunningSkill);
        var place = _arena.Hero.Body.Position;
        Run(1);
        Assert.InRange(Vector3.Distance(place, _arena.Hero.Body.Position), 0, 1);
    }

    [Fact]
    public void A_friend_who_comes_again_does_not_greet_again()
    {
        var factory = Scenes.Services.Get<ICompanionDialogueServiceFactory>();
        CompanionDialoguesConfig config = new()
        {
            IsActive = true,
            InitialDialogue = new() { Lines = [new() { Message = new("companion_says/Ruror_Hello") }] },
        };
        Assert.True(Greets(new(-2, 0, 0)));
        Assert.False(Greets(new(2, 0, 0)));

        bool Greets(Vector3 place) =>
            factory.GetDialogues(Add("Vezi", place).Body.Transform.Get<CompanionController>(), config).TryPlayInitialDialogue();
    }

    [Fact]
    public void Pauses_between_random_dialogues_but_not_after_the_greeting()
    {
        var companion = Add("Vezi", new(-2, 0, 0));
        var players = Scenes.Services.Get<IPlayerProvider>();
        var dialogues = new CompanionDialogueService(companion, new Hints((_, _) => Task.CompletedTask), players, new(), []);
        Dialogue talk = new() { Lines = [new() { Message = new("companion_says/Vezi") }] };
        dialogues.SetConfig(
            new()
            {
                IsActive = true,
                DelayBetweenRandomDialogues = new(15, 45),
                InitialDialogue = talk,
                RandomDialogueSet = [talk],
            }
        );
        Assert.True(dialogues.TryPlayInitialDialogue());
        Run(0.1f);
        Assert.True(dialogues.TryPlayRandomDialogue());
        Run(0.1f);
        Assert.False(dialogues.TryPlayRandomDialogue());
    }

    [Fact]
    public void Nobody_answers_a_friend_who_has_left()
    {
        var companion = Add("Vezi", new(-2, 0, 0));
        List<Transform> speakers = [];
        var isCutShort = false;
        var dialogues = Talk(
            companion,
            async (speaker, end) =>
            {
                speakers.Add(speaker);
                isCutShort = !await Wait.Seconds(3).Unless(end);
            }
        );
        Assert.True(dialogues.TryPlayRandomDialogue());
        Run(1);
        companion.Body.Transform.Get<CompanionController>().Destroy();
        Run(3);
        Assert.True(isCutShort);
        Assert.Equal([companion.Body.Transform], speakers);
    }

    /// An error must not block a companion's talk or actions for good.
    [Fact]
    public void Failures_are_over_at_once()
    {
        var companion = Add("Vezi", new(-2, 0, 0));
        var tries = 0;
        var dialogues = Talk(companion, (_, _) => throw new InvalidOperationException($"There is no canvas, try {++tries}."));
        Assert.True(dialogues.TryPlayRandomDialogue());
        Run(0.1f);
        Assert.True(dialogues.TryPlayRandomDialogue());
        Run(0.1f);
        Assert.Equal(2, Errors.Count);
        Errors.Clear();

        var state = new CompanionBehaviourStateData();
        new CompanionBehaviourEvasionState(companion.Body.Transform.Get<CompanionController>(), state, new()).Enter();
        Assert.False(state.IsEvading);
        Assert.Equal(0, state.EvasionsInARow);
    }

    [Fact]
    public void Leaves_when_the_time_is_up()
    {
        var companion = _companions.Spawn(
            new()
            {
                Preset = Assets.Load<UnitPreset>("Units/Companions/Zidavo"),
                Lifetime = 2,
                SpawnPosition = new(3, 0, 0),
            }
        );
        Run(1.5f);
        Assert.Contains(companion, _companions.Companions);
        Run(1);
        Assert.Empty(_companions.Companions);
        Assert.False(companion.IsExist);
    }

    private static CompanionDialogueService Talk(IUnit companion, Func<Transform, CancellationToken, Task> say)
    {
        var dialogues = new CompanionDialogueService(companion, new Hints(say), Scenes.Services.Get<IPlayerProvider>(), new(), []);
        Dialogue talk = new()
        {
            Lines =
            [
                new() { Message = new("companion_says/Vezi") },
                new() { Message = new("companion_says/Reply_3"), IsPlayerResponse = true },
            ],
        };
        dialogues.SetConfig(new() { IsActive = true, RandomDialogueSet = [talk] });
        return dialogues;
    }

    private IUnit Add(string who, Vector3 at) =>
        _companions.Spawn(
            new()
            {
                Preset = Assets.Load<UnitPreset>($"Units/Companions/{who}"),
                Lifetime = 0,
                SpawnPosition = at,
            }
        );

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

    private sealed class Hints(Func<Transform, CancellationToken, Task> say) : IUiHintService
    {
        public void Show(Vector3 position, string text) { }

        public void ShowBubbleMessage(Transform transform, LocalizationId messageId, float duration, Vector3 offset) { }

        public void ShowSmallTalk(Transform transform, LocalizationId messageId, float duration, Vector3 offset) { }

        public Task ShowBubbleMessageAsync(
            Transform transform,
            LocalizationId messageId,
            float duration,
            Vector3 offset,
            CancellationToken cancellationToken,
            bool isTold,
            bool isChat
        ) => say(transform, cancellationToken);
    }

    private sealed class Wings(IUnit rider) : IMount
    {
        public MountId Id { get; } = new("Wings");
        public IUnit? Rider => rider;
        public bool IsFlyMount => true;
        public MountState State { get; } = new();
        public Transform Transform => rider.Body.Transform;
        public Transform CameraAnchor => Transform;

        public void Activate(IUnit rider) { }

        public void Disable() { }

        public void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
    }
}
