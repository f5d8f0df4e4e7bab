using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

public sealed class WallFootTests : IDisposable
{
    private const int HalfSecond = 30;

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;

    public WallFootTests()
    {
        Arena.Build((new(0, 15, 14), new(24, 30, 8)));
        _lab = new() { TeachesFighting = true };
    }

    public void Dispose() => _engine.Dispose();

    /// `updates` is the time after the hero has reached the wall. His feet are still on the ground then.
    [Theory]
    [InlineData("Zidavo", 1)]
    [InlineData("Zidavo", 3)]
    [InlineData("Zidavo", 5)]
    [InlineData("Ruvizuri", 3)]
    [InlineData("Zarirovid", 3)]
    public void Whoever_jumps_at_the_foot_of_a_wall_comes_up_it_at_once(string id, int updates)
    {
        var hero = RunToWall(id);
        Run(hero, updates);
        Assert.True(hero.State is { IsWallRunning: true, IsOnGround: true }, $"He is at {hero.Body.Position}.");

        _lab.Input.Press("Jump");
        Run(hero, 1);
        _lab.Input.Release("Jump");
        Run(hero, HalfSecond);
        Assert.True(hero.Body.Position is { Y: > 3, Z: > 9 }, $"He is at {hero.Body.Position}.");
    }

    /// Once with his feet still on the ground, and once from higher up.
    [Theory]
    [InlineData(3)]
    [InlineData(20)]
    public void Whoever_strikes_from_a_wall_has_left_it(int updates)
    {
        var hero = RunToWall("Zidavo");
        var enemy = _lab.MakeEnemy("Clerk", new(0, 0, 5));
        enemy.State.InitHealthLimit(500);
        Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(enemy.EnemyController!);
        Run(hero, updates);
        _lab.Input.Press("Attack");
        Run(hero, 2);
        _lab.Input.Release("Attack");
        Assert.True(hero.CombatManager.ActiveSkills!.HasRunningSkill && !hero.State.IsWallRunning, $"{hero.State.Attributes}");
    }

    /// Although the player still pushes on. After a light hit he runs on.
    [Theory]
    [InlineData("KnockDown", false)]
    [InlineData("Stun", false)]
    [InlineData("Punch", true)]
    public void Whoever_is_struck_down_on_a_wall_comes_off_it(string hit, bool runsOn)
    {
        var hero = RunToWall("Zidavo");
        Run(hero, HalfSecond);
        var enemy = _lab.MakeEnemy("Clerk", hero.Body.Position - hero.Body.Forward);
        enemy.CombatManager.SendDamage(new(LabHits.All[hit]), [hero]);
        enemy.Body.Destroy();
        var (from, top) = (hero.Body.Position.Y, 0f);
        for (var i = 0; !hero.CanUseSkill; i++)
        {
            Assert.True(i < 8 * 60, $"{hero.State.Attributes}");
            Run(hero, 1);
            top = MathF.Max(top, hero.Body.Position.Y - from);
        }
        Assert.Equal(runsOn, hero.State.IsWallRunning);
        Assert.True(runsOn || top < 2.5f, $"He has risen {top} m.");
    }

    /// Otherwise walls beside him no longer count.
    [Fact]
    public void Whoever_was_pulled_up_a_wall_has_done_with_the_jump()
    {
        var hero = RunToWall("Zidavo");
        Run(hero, 12);
        _lab.Input.Press("WebZip");
        Run(hero, 6);
        _lab.Input.Release("WebZip");
        Assert.True(hero.State.WallRunningJumping);
        Run(hero, 120);
        Assert.False(hero.State.WallRunningJumping);
    }

    private IUnit RunToWall(string id)
    {
        var hero = _lab.MakeHero(id, Vector3.Up * 0.1f);
        _lab.Camera.Look(Vector3.Forward);
        for (var i = 0; i < 120 && !hero.State.IsWallRunning; i++)
            Run(hero, 1);
        return hero;
    }

    private void Run(IUnit hero, int count)
    {
        for (var i = 0; i < count; i++)
        {
            _lab.Drive(hero, Vector2.UnitY);
            _engine.Update();
        }
    }
}
