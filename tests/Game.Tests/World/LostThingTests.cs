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
            Take(game, "Teacup");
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

    [Fact]
    public void What_the_player_holds_while_quitting_lies_there_again_and_still_pays()
    {
        var values = new MemoryValues();
        using (var game = new RunningGame(values) { Mission = "ViewFromAbove" }.UntilPlay())
        {
            Take(game, "Umbrella");
            Assert.True(game.Services.Get<IWorldCollectablesProgressService>().IsCarried(new("Umbrella")));
        }
        using var again = new RunningGame(values).UntilPlay();
        var cash = again.State.Inventory.Cash.Amount;
        Take(again, "Umbrella");
        again.Update(240);
        Assert.Equal(cash + 150, again.State.Inventory.Cash.Amount);
        Assert.NoErrors(again.Errors);
    }

    [Fact]
    public void Who_restarts_while_he_looks_at_what_he_found_is_paid_and_puts_it_away()
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        game.Update(120);
        var cash = game.State.Inventory.Cash.Amount;
        Take(game, "Teacup");
        game.Services.Get<ISignalObserver>().Fire(new MissionRestartSignal(MissionRestartReason.RestartMission));
        game.Update(5);
        Assert.Equal(cash + 150, game.State.Inventory.Cash.Amount);
        Assert.False(game.Services.Get<IWorldCollectablesProgressService>().IsCarried(new("Teacup")));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Two_pots_are_carried_in_two_hands()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var hands = game.Services.Get<IWorldCollectablesEquipService>();
        hands.EquipOnUnit(hero, new("ChimneyPot"));
        hands.EquipOnUnit(hero, new("SoupPot"));
        Assert.NotNull(hero.Animator.Bones.GetBone(HumanBone.LeftHand).FindChild("ChimneyPot"));
        Assert.NotNull(hero.Animator.Bones.GetBone(HumanBone.RightHand).FindChild("SoupPot"));
        Assert.True(hands.PutAway(new("SoupPot")));
        game.Update(2);
        Assert.Null(hero.Animator.Bones.GetBone(HumanBone.RightHand).FindChild("SoupPot"));
        Assert.NoErrors(game.Errors);
    }

    private static void Take(RunningGame game, string item)
    {
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.Body.Transform.Position = Find(item)!.Transform.Position + Vector3.Right * 1.2f + Vector3.Up * 0.2f;
        game.Update(60);
        game.Player.Press("Interaction");
        game.Update(60);
    }

    private static WorldCollectableController? Find(string item) =>
        Scenes.FindAll<WorldCollectableController>().Find(thing => thing.CollectableItemId == new WorldCollectableItemId(item));
}
