using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.Hud;

public sealed class PaintingTests
{
    [Fact]
    public void Who_walks_up_to_a_painting_rubs_it_free_and_is_paid()
    {
        using var game = new RunningGame().UntilPlay();
        var paintings = Scenes.FindAll<GraffitiLootBox>().ToList();
        Assert.NoErrors(game.Errors);
        Assert.Equal(9, paintings.Count);
        Assert.Equal([8, 9], paintings.Where(one => !one.Beacon!.IsActive).Select(one => one.Id).Order()); // their districts are locked
        var painting = paintings.Single(one => one.Id == 1);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var popup = game.Services.Get<IWindowModelsFactory>().Build<HyperCasualGraffitiPopupViewModel>(asSingle: true);
        var cash = game.State.Inventory.Cash.Amount;

        Assert.Equal(0, Approach().Progress);
        popup.Close.Execute();
        game.Update(10);
        Assert.Equal((1, false), (Clock.Scale, painting.IsCollected));

        hero.Body.Transform.Position += painting.Transform.Forward * -30;
        game.Update(30);
        Approach();
        var surface = Scenes.FindAll<ScratchSurface>().Single();
        for (var row = 0.05f; row < 1 && !popup.Success; row += 0.1f)
            surface.Rub(new(0, row), new(1, row));
        Assert.InRange(popup.Progress, 0.75f, 0.95f);
        for (var i = 0; i < 600 && game.State.Inventory.Cash.Amount == cash; i++)
            game.Update();
        Assert.True(game.State.Inventory.Cash.Amount > cash);
        Assert.Equal((1, true), (Clock.Scale, painting.IsCollected));
        Assert.NoErrors(game.Errors);

        HyperCasualGraffitiPopupViewModel Approach()
        {
            hero.Body.Transform.Position = painting.Transform.Position - painting.Transform.Forward * 1.2f - Vector3.Up * 2;
            for (var i = 0; i < 120 && Clock.Scale > 0; i++)
                game.Update();
            Assert.Equal(0, Clock.Scale);
            return popup;
        }
    }

    /// Houses have inaccessible gaps behind their fronts, and rays from inside a house don't hit its walls.
    [Fact]
    public void Each_painting_hangs_where_there_is_a_street_before_it()
    {
        using var game = new RunningGame().UntilPlay();
        foreach (var painting in Scenes.FindAll<GraffitiLootBox>())
        {
            var before = painting.Transform.Position - painting.Transform.Forward * 1.5f;
            var open = Enumerable
                .Range(0, 24)
                .Count(side => !Physics.Cast(new Ray(before, Vector3.Forward.Turned(side * 15)), 16, Layers.All, out _));
            Assert.True(open > 3, $"{painting.SceneObject.Name}: {open}");
            var walls = Physics.Overlap(
                Shape.Sphere(0.5f),
                new(before, Quaternion.Identity),
                (Layers)UnitUtils.EnvironmentLayer,
                new Collider[1]
            );
            Assert.True(walls == 0, $"{painting.SceneObject.Name} hangs in a house.");
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(12)] // from within the house one sees all of its front
    public void A_painting_never_hides_who_has_it_in_his_back(float aside)
    {
        using var game = new RunningGame().UntilPlay();
        var painting = Scenes.FindAll<GraffitiLootBox>().Single(one => one.Id == 2);
        var wall = painting.Transform.Forward;
        var hero = game.Services.Get<IPlayerProvider>().Unit!.Body.Transform;
        hero.Position = painting.Transform.Position - wall * 2 + painting.Transform.Right * aside;
        game.Update(60);
        foreach (var (way, isShown) in ((Vector3, bool)[])[(-wall, false), (wall, true)])
        {
            game.Services.Get<ICameraTurner>().TurnCameraAsync(hero.Position, way).Forget();
            game.Update(30);
            Assert.Equal((1, isShown, isShown), (Clock.Scale, painting.Picture.IsOn, painting.Salt.IsOn));
        }
    }
}
