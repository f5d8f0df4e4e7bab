using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

public sealed class FlightTests
{
    private const int Second = 60;

    /// Lift and drag alone would swing up and down. After a dive it must settle.
    [Fact]
    public void A_kite_holds_its_height_stoops_and_settles_again()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        Arena.Build();
        var lab = new Lab { TeachesFighting = true };
        var hero = lab.MakeHero("WizardGirl", Vector3.Up * 150);
        lab.Camera.Look(Vector3.Forward);
        engine.Update();
        hero.State.Attributes.TryApply(UnitAttributesUtility.GlidingInAir);

        Fly(new(0, 1), 4);
        Assert.InRange(Fly(new(0, 1), 3), -6, 1);
        Assert.True(Fly(new(0, -1), 2) < -20);
        Fly(new(0, 1), 3);
        for (var i = 0; i < 8; i++)
        {
            Fly(new(0, 1), 1);
            Assert.InRange(hero.Body.Velocity.Y, -2.5f, 1);
        }

        float Fly(Vector2 stick, int seconds)
        {
            var height = hero.Body.Position.Y;
            for (var i = 0; i < seconds * Second; i++)
            {
                lab.Drive(hero, stick);
                engine.Update();
            }
            return hero.Body.Position.Y - height;
        }
    }

    [Fact]
    public void A_wizard_at_full_sail_is_a_light_and_then_back_on_the_broom()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        Arena.Build();
        var lab = new Lab { TeachesFighting = true };
        var hero = lab.MakeHero("WizardMain", Vector3.Up * 150);
        lab.Camera.Look(Vector3.Forward);
        hero.State.Attributes.TryApply(UnitAttributesUtility.FloatInAir);
        Fly(0.5f);

        lab.Input.Press("WebZip");
        Fly(2);
        Assert.True(hero.Body.Velocity.Z > 30 && hero.HasAttribute(UnitAttributesUtility.Invisible));
        lab.Input.Release("WebZip");
        Fly(2);
        Assert.True(hero.State.FloatInAir && !hero.HasAttribute(UnitAttributesUtility.Invisible));
        Assert.InRange(hero.Body.Position.Y, 148, 170);

        void Fly(float seconds)
        {
            for (var i = 0; i < seconds * Second; i++)
            {
                lab.Drive(hero, new(0, 1));
                engine.Update();
            }
        }
    }
}
