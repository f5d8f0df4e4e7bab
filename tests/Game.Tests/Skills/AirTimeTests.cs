using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

public sealed class AirTimeTests
{
    [Fact]
    public void Nobody_is_beaten_through_the_air_for_ever()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        Arena.Build();
        var enemy = new Fight(new(), "Zidavo").AddEnemy(new(0, 0, 3), 100000);
        var since = 0f;
        var longest = 0f;
        for (var i = 0; i < 60 * 15; i++)
        {
            // The next hit comes before the enemy has landed.
            if (i % 42 == 0)
                enemy.TakeHit(new(LabHits.All["LaunchUp"]));
            engine.Update();
            since = enemy.Body.Position.Y > 0.3f ? since + 1 / 60f : 0;
            longest = MathF.Max(longest, since);
        }
        Assert.InRange(longest, 2, 6.5f);
    }

    [Fact]
    public void A_blow_now_and_then_brings_no_flier_down()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        Arena.Build();
        var hero = new Fight(new(), "WizardMain").Hero;
        hero.Body.Transform.Position = Vector3.Up * 30;
        hero.State.Attributes.TryApply([UnitAttributesUtility.InAir, UnitAttributesUtility.FloatInAir]);
        for (var i = 0; i < 60 * 12; i++)
        {
            if (i % (60 * 5) == 30)
                hero.TakeHit(LabHits.Hit(1));
            engine.Update();
        }
        Assert.True(hero.HasAttribute(UnitAttributesUtility.FloatInAir), $"{hero.Body.Position} {hero.State.Attributes}");
    }
}
