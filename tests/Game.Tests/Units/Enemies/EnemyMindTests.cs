using Korrin.ProvingGround;

namespace Korrin.Tests.Units;

public sealed class EnemyMindTests : EngineTest
{
    private static readonly Vector3 House = new(-30, 3, 30);

    private readonly Lab _lab;
    private readonly Arena _arena;

    public EnemyMindTests()
    {
        Arena.Build((new(0, 1.5f, 5), new(6, 3, 1)), (new(-8, 1.5f, 0), new(1, 3, 6)), (House, new(16, 6, 16)));
        _lab = new();
        _arena = new(_lab, Vector3.Zero);
        Run(1);
    }

    [Fact]
    public void Sees_comes_strikes_loses_searches_and_goes_home()
    {
        var home = new Vector3(12, 0, 10);
        var enemy = _arena.AddEnemy(home);
        Until(() => _arena.Blows.Count > 1, 15);
        Assert.True(enemy.State.HasAgro);

        _arena.Hero.Body.Transform.Position = new(-55, 0, -55);
        var states = new HashSet<string>();
        Until(
            () =>
                states.Add(enemy.EnemyController!.DebugState)
                && enemy.EnemyController.DebugState == nameof(EnemyBehaviourSearchingForTargetState),
            40
        );
        Assert.Superset(
            new HashSet<string>
            {
                nameof(EnemyBehaviourTargetLostState),
                nameof(EnemyBehaviourLookAroundState),
                nameof(EnemyBehaviourBackToSpawnPointState),
            },
            states
        );
        Assert.InRange(Vector3.Distance(enemy.Body.Position, home), 0, 1);
        Assert.False(enemy.State.HasAgro);
    }

    [Fact]
    public void Whoever_is_inside_a_house_comes_home()
    {
        var home = new Vector3(12, 0, 10);
        var enemy = _arena.AddEnemy(home);
        Until(() => enemy.State.HasAgro, 5);
        _arena.Hero.Body.Transform.Position = new(-55, 0, -55);
        Until(() => enemy.EnemyController!.DebugState == nameof(EnemyBehaviourBackToSpawnPointState), 40);
        enemy.Body.Transform.Position = House.Flat;
        Until(() => Vector3.Distance(enemy.Body.Position, home) < 1, 60);
        Assert.InRange(Vector3.Distance(enemy.Body.Position, home), 0, 1);
    }

    [Fact]
    public void Twelve_take_turns_and_give_each_other_room()
    {
        for (var i = 0; i < 12; i++)
            _arena.AddEnemy(new(i * 1.2f - 7, 0, 12 + i % 3));
        Run(20);
        _arena.Blows.Clear();
        var brushes = 0;
        var gaps = 0f;
        const int updates = 60 * 60;
        for (var i = 0; i < updates; i++)
        {
            Host.Update();
            Assert.InRange(_arena.Enemies.Count(enemy => enemy.EnemyController!.Bot.Token is not null), 0, 2);
            gaps += WidestGap() / updates;
            foreach (var enemy in _arena.Enemies)
            {
                var nearest = _arena.Enemies.Min(other =>
                    other == enemy ? float.MaxValue : Vector3.Distance(other.Body.Position, enemy.Body.Position)
                );
                Assert.InRange(nearest, 0.25f, float.MaxValue);
                if (nearest < 0.5f)
                    brushes++;
                Assert.False(Physics.IsAnythingIn(Shape.Sphere(0.1f), new(enemy.Body.ColliderCenter, default), Layers.Of("Environment")));
            }
        }
        Assert.InRange(gaps, 30, 130);
        Assert.InRange(brushes, 0, updates * 12 / 100);
        Assert.InRange(_arena.Blows.Count, 25, 60);
        Assert.Equal(12, _arena.Blows.Distinct().Count());
    }

    [Fact]
    public void Calls_those_who_have_not_seen_the_hero()
    {
        var watcher = _arena.AddEnemy(new(12, 0, 5));
        var sleeper = _arena.AddEnemy(new(16, 0, 12));
        sleeper.Body.Forward = Vector3.Forward;
        Until(() => watcher.State.HasAgro, 5);
        Run(0.2f);
        Assert.Same(_arena.Hero, sleeper.EnemyController!.Target);
    }

    [Fact]
    public void A_hit_costs_it_the_turn()
    {
        var enemy = _arena.AddEnemy(new(4, 0, 3));
        Until(() => enemy.EnemyController!.Bot.Token is not null, 5);
        enemy.State.Attributes.TryApply([UnitAttributesUtility.TakingDamage, UnitAttributesUtility.DisableSkills]);
        enemy.Events.Fire(new TakeDamageSignal(new(), IsInterrupt: true));
        Run(0.1f);
        Assert.Null(enemy.EnemyController!.Bot.Token);
        Assert.Equal(0, enemy.State.Threat);
    }

    [Fact]
    public void Runs_while_it_is_afraid_and_leaves_its_turn_to_others()
    {
        var (coward, other) = (_arena.AddEnemy(new(3, 0, -1)), _arena.AddEnemy(new(-3, 0, -1)));
        Until(() => coward.EnemyController!.Bot.Token is not null, 10);
        coward.CombatManager.PassiveSkills!.Add(new AfraidModel { Key = "fear", Duration = 5 });
        Run(0.5f);
        _arena.Blows.Clear();
        for (var end = Clock.Now + 4; Clock.Now < end; Host.Update())
            Assert.Null(coward.EnemyController!.Bot.Token);
        Assert.InRange(coward.Body.Position.Length(), 9, 40);
        Assert.Contains(other, _arena.Blows);
        Until(() => _arena.Blows.Contains(coward), 20);
        Assert.Contains(coward, _arena.Blows);
    }

    /// It may already have been about to strike.
    [Fact]
    public void Nobody_begins_a_blow_while_the_hero_finishes()
    {
        var enemy = _arena.AddEnemy(new(1.5f, 0, -1));
        Until(() => enemy.EnemyController!.Bot.Token is not null, 10);
        _arena.Hero.State.Attributes.TryApply(UnitAttributesUtility.Finishing);
        _arena.Blows.Clear();
        Run(4);
        Assert.Empty(_arena.Blows);
        _arena.Hero.State.Attributes.TryRemove(UnitAttributesUtility.Finishing);
        Until(() => _arena.Blows.Count > 0, 10);
        Assert.NotEmpty(_arena.Blows);
    }

    /// It had already raised its arm when a ferry took the hero away.
    [Fact]
    public void Nobody_strikes_at_a_hero_who_is_far_away_by_now()
    {
        var enemy = _arena.AddEnemy(new(1.5f, 0, -1));
        Until(() => enemy.State.Threat > 0, 10);
        _arena.Hero.Body.Transform.Position = new(-55, 0, -55);
        _arena.Blows.Clear();
        Run(2);
        Assert.Empty(_arena.Blows);
    }

    [Fact]
    public void Stands_before_whom_it_has_beaten_until_there_is_somebody_to_fight()
    {
        var enemy = _arena.AddEnemy(new(3, 0, -1));
        Until(() => _arena.Blows.Count > 0, 10);
        _arena.Hero.State.SetHealth(0);
        Run(1.5f);
        var place = enemy.Body.Position;
        Run(1);
        Assert.Equal(nameof(EnemyBehaviourTargetDeadState), enemy.EnemyController!.DebugState);
        Assert.Null(enemy.EnemyController.Bot.Token);
        Assert.InRange(Vector3.Distance(place, enemy.Body.Position), 0, 0.1f);

        _arena.Hero.State.SetHealth(100);
        _arena.Blows.Clear();
        Until(() => _arena.Blows.Count > 0, 10);
        Assert.NotEmpty(_arena.Blows);
    }

    [Fact]
    public void Nobody_gloats_over_a_hero_who_has_only_left()
    {
        var enemy = _arena.AddEnemy(new(3, 0, -1));
        Until(() => _arena.Blows.Count > 0, 10);
        _arena.Hero.IsActive = false;
        for (var end = Clock.Now + 4; Clock.Now < end; Host.Update())
            Assert.NotEqual(nameof(EnemyBehaviourTargetDeadState), enemy.EnemyController!.DebugState);
    }

    /// The widest angle around the hero without an enemy, in degrees.
    private float WidestGap()
    {
        var sides = _arena
            .Enemies.Select(enemy => Vector3.Angle(Vector3.Forward, (enemy.Body.Position - _arena.Hero.Body.Position).Flat, Vector3.Up))
            .Order()
            .ToArray();
        return sides.Zip([.. sides[1..], sides[0] + 360]).Max(pair => pair.Second - pair.First);
    }

    /// What their documents say: the Understudy strikes with his cane only while his leap is not ready, and the Steward's longer series
    /// needs more than half of his health.
    [Theory]
    [InlineData("Understudy", 1, "Enemy_Encores_Cane", true)]
    [InlineData("Steward", 1, "Enemy_OldCrew_Glove", true)]
    [InlineData("Steward", 0.2f, "Enemy_OldCrew_Glove", false)]
    public void Attacks_as_its_state_allows_in_the_middle_of_a_fight(string kind, float health, string skill, bool isUsed)
    {
        _arena.Hero.State.InitHealthLimit(1000000);
        var at = new Vector3(0, 0, -6);
        var enemy = _lab.SpawnEnemy(
            Assets.Load<UnitPreset>($"Units/Enemies/{kind}"),
            at,
            Quaternion.Identity,
            _arena.Brain.Id,
            null,
            null,
            true
        );
        enemy.EnemyController!.SetSpawnPosition(at, Quaternion.Identity);
        enemy.EnemyController.EnableAI = true;
        enemy.State.InitHealthLimit(1000);
        Run(0.1f);
        if (health < 1)
            _arena.Hero.CombatManager.SendDamage(new() { Data = { Damage = (int)(1000 * (1 - health)) } }, [enemy]);
        var used = new HashSet<string>();
        Until(() => used.Add(enemy.CombatManager.ActiveSkills!.RunningSkill?.Key ?? "") && used.Contains(skill), 60);
        Assert.True(used.Count > 1, "It never attacked.");
        Assert.Equal(isUsed, used.Contains(skill));
    }

    private void Run(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            Host.Update();
    }

    private void Until(Func<bool> condition, float atMost)
    {
        for (var i = 0; i < atMost * 60; i++)
        {
            Host.Update();
            if (condition())
                return;
        }
    }
}
