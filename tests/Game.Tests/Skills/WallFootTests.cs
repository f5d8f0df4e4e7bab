using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

public sealed class WallFootTests
{
    private const int HalfSecond = 30;

    /// So many updates after he has reached the wall; his feet are still on the ground then.
    [Theory]
    [InlineData("Zidavo", 1)]
    [InlineData("Zidavo", 3)]
    [InlineData("Zidavo", 5)]
    [InlineData("Ruvizuri", 3)]
    [InlineData("Zarirovid", 3)]
    public void Whoever_jumps_at_the_foot_of_a_wall_comes_up_it_at_once(string id, int updates)
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        Arena.Build((new(0, 15, 14), new(24, 30, 8)));
        var lab = new Lab { TeachesFighting = true };
        var hero = lab.MakeHero(id, Vector3.Up * 0.1f);
        lab.Camera.Look(Vector3.Forward);
        for (var i = 0; i < 120 && !hero.State.IsWallRunning; i++)
            Run(1);
        Run(updates);
        Assert.True(hero.State is { IsWallRunning: true, IsOnGround: true }, $"He is at {hero.Body.Position}.");

        lab.Input.Press("Jump");
        Run(1);
        lab.Input.Release("Jump");
        Run(HalfSecond);
        Assert.True(hero.Body.Position is { Y: > 3, Z: > 9 }, $"He is at {hero.Body.Position}.");

        void Run(int count)
        {
            for (var i = 0; i < count; i++)
            {
                lab.Drive(hero, Vector2.UnitY);
                engine.Update();
            }
        }
    }
}
