using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

public sealed class CornerTests
{
    [Theory]
    [InlineData(20)]
    [InlineData(45)]
    public void Whoever_runs_into_a_corner_comes_up_on_the_roof(int turn)
    {
        const int height = 12;
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        Arena.Build((new(0, height / 2f, 12), new(24, height, 2)), (new(5, height / 2f, 6), new(2, height, 12)));
        var lab = new Lab { TeachesFighting = true };
        var hero = lab.MakeHero("Zidavo", Vector3.Up);
        lab.Camera.Look(Vector3.Forward.Turned(turn));
        for (var i = 0; i < 60 * 6 && hero.Body.Position.Z < 13; i++)
        {
            lab.Drive(hero, Vector2.UnitY);
            engine.Update();
        }
        Assert.True(hero.Body.Position.Z >= 13, $"still at {hero.Body.Position}");
    }
}
