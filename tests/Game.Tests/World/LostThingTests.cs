using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class LostThingTests
{
    [Fact]
    public void What_was_found_pays_once_and_is_gone_for_good()
    {
        var values = new MemoryValues();
        using (var game = new RunningGame(values) { Mission = "ViewFromAbove" }.UntilPlay())
        {
            var thing = Find("Teacup")!;
            var hero = game.Services.Get<IPlayerProvider>().Unit!;
            var cash = game.State.Inventory.Cash.Amount;
            hero.Body.Transform.Position = thing.Transform.Position + Vector3.Right * 1.2f + Vector3.Up * 0.2f;
            game.Update(60);
            game.Player.Press("Interaction");
            game.Update(60);
            Assert.NotNull(hero.Animator.Bones.GetBone(HumanBone.LeftHand).FindChild("Teacup"));
            game.Update(240);
            Assert.Null(hero.Animator.Bones.GetBone(HumanBone.LeftHand).FindChild("Teacup"));
            Assert.Equal((cash + 150, false), (game.State.Inventory.Cash.Amount, thing.SceneObject.IsActive));
            Assert.NoErrors(game.Errors);
        }
        using var again = new RunningGame(values).UntilPlay();
        Assert.False(Find("Teacup") is { SceneObject.IsActive: true });
        Assert.True(Find("Umbrella") is { SceneObject.IsActive: true });
        Assert.NoErrors(again.Errors);
    }

    private static WorldCollectableController? Find(string item) =>
        Scenes.FindAll<WorldCollectableController>().Find(thing => thing.CollectableItemId == new WorldCollectableItemId(item));
}
