using Korrin.Tests.Start;
using Korrin.World;

namespace Korrin.Tests.Hud;

public sealed class BeachBasketTests
{
    [Fact]
    public void A_crab_that_is_struck_leaves_its_picnic()
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var crab = Scenes.FindAll<AbstractUnit>().First(unit => unit.Stats.Preset.Id == new UnitId("BasketCrab"));
        var place = crab.Body.Position;
        hero.Body.Transform.Position = place + Vector3.Right * 1.3f + Vector3.Up * 0.1f;
        game.Update(10);
        var opened = game.State.LootBoxProgressState.OpenedBeachBaskets;
        for (var i = 0; i < 600 && opened.Count == 0; i++)
        {
            if (i % 40 == 0) game.Player.Press(i < 120 ? "Attack" : "Interaction");
            game.Update();
        }
        Assert.False(crab.IsExist, $"{crab.State.Attributes} {crab.SceneObject.Layer} {crab.IsActive} {crab.State.Health.CurrentValue} {Vector3.Distance(hero.Body.Position, crab.Body.Position)}");
        Assert.Single(opened.Values.Single());
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }
}
