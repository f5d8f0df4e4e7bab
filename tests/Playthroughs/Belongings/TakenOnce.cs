using Korrin.Playthroughs.Pairs;
using Korrin.UI;
using Korrin.World;

namespace Korrin.Playthroughs.Belongings;

/// Something that can be had once, taken in two ways in the same moment.
public sealed class TakenOnce
{
    [Theory]
    [InlineData("painting", 200)]
    [InlineData("tip jar", 250)]
    [InlineData("wild newt", 1)]
    [InlineData("gift of the day", 1)]
    public void Brings_once_what_it_brings(string thing, int once)
    {
        using var play = Evening.After(Past.Late);
        Assert.Equal(
            once,
            thing switch
            {
                "painting" => RubFree(play),
                "tip jar" => EmptyJar(play),
                "wild newt" => Tame(play),
                _ => Unwrap(play),
            }
        );
    }

    /// The button and its key are pressed in the same update.
    private static int RubFree(Evening play)
    {
        var painting = Scenes.FindAll<GraffitiLootBox>().Single(one => one.Id == 1);
        var cash = Cash(play);
        play.Hero.Body.Transform.Position = painting.Transform.Position - painting.Transform.Forward * 1.2f - Vector3.Up * 2;
        play.Courier.WaitFor("It is in reach", () => play.Get<ILootBoxService>().FirstAvailableLootBox.CurrentValue == painting, 5);
        for (var i = 0; i < 2; i++)
            play.Get<IWindowProvider>().GetPopup<LootBoxPopupViewModel>(asSingle: true).OnOpenBoxButtonClick.Execute();
        play.Game.Update(30);
        var surface = Scenes.FindAll<ScratchSurface>().Single();
        for (var row = 0.05f; row < 1; row += 0.1f)
            surface.Rub(new(0, row), new(1, row));
        play.Wait(15);
        return Cash(play) - cash;
    }

    /// The key is pressed again while the empty jar fades.
    private static int EmptyJar(Evening play)
    {
        var times = play.Get<IGameConfigProvider>().Get().InstantMoney;
        (times.MinCooldownTime, times.MaxCooldownTime) = (1, 1);
        play.Get<IWindowProvider>().GetPopup<InstantMoneyViewModel>(asSingle: true).AnimationCompleted.Execute(); // the last one has gone
        play.Courier.WaitFor("The jar", () => Scenes.Find<InstantMoneyView>()!.Jar.SceneObject.IsActive, 20);
        play.Wait(0.5f);
        (times.MinCooldownTime, times.MaxCooldownTime) = (300, 300);
        var cash = Cash(play);
        for (var i = 0; i < 3; i++)
        {
            play.Game.Player.Press(Key.G, 0.03f);
            play.Wait(0.1f);
        }
        play.Wait(1);
        return Cash(play) - cash;
    }

    /// A wizard throws food to it, and calls it with a spell before it has eaten.
    private static int Tame(Evening play)
    {
        play.Get<IContentService>().TryApplyContent(new SkillContent(new("WizardMain_ComeHome"), 1));
        play.Send("WizardMain");
        play.ClearWay("ShyNewt");
        play.Wait(2);
        play.Game.Player.Press("Interaction");
        play.Wait(0.5f);
        play.Game.Player.Press("Web");
        play.Wait(8);
        return play.Get<IPetCollectionService>().Pets.Count;
    }

    private static int Unwrap(Evening play)
    {
        var gifts = play.Get<IDailyRewardSequenceService>();
        return Enumerable.Range(0, 2).Count(_ => gifts.CollectCurrentDailyReward(DailyRewardSequenceId.Weekly) is not null);
    }

    private static int Cash(Evening play) => play.Game.State.Inventory.Cash.Amount;
}
