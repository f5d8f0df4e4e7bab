using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class HouseTestTests
{
    [Fact]
    public void The_houses_ask_and_the_lodger_decides()
    {
        using var game = new RunningGame().UntilPlay();
        var houses = game.Services.Get<IHouseSelectionService>();
        var screen = game.Services.Get<IWindowModelsFactory>().Build<HouseTestScreenViewModel>(asSingle: true);
        var notice = Scenes.FindAll<RoomsToLet>().Single();
        var cash = game.State.Inventory.Cash.Amount;
        Assert.Equal((false, "Kettle"), (houses.HasSelectedHouse, houses.SelectedHouseId.ToString()));

        notice.Ask();
        screen.ConfirmAction.Execute(); // nobody has answered yet
        // Two answers for the ladder, two for the kettle: the one that was named first wins.
        foreach (var answer in new[] { 1, 0, 2, 0, 1 })
        {
            Assert.Equal((HouseTestScreenState.Question, 0f), (screen.ScreenState.Value, Clock.Scale));
            screen.Answers.Value[answer].OnClick!();
        }
        screen.Answers.Value[0].OnClick!(); // a hand that was too quick
        Assert.Equal(
            (HouseTestScreenState.Result, "houses/Ladder", 1),
            (screen.ScreenState.Value, screen.ResultHouseName.Value, screen.SelectedHouseIndex.Value)
        );

        screen.Houses.Value[2].OnClick!();
        screen.ConfirmAction.Execute();
        game.Update();
        Assert.Equal(
            ("Blanket", true, cash + 300, 1f),
            (houses.SelectedHouseId.ToString(), houses.IsTestCompleted, game.State.Inventory.Cash.Amount, Clock.Scale)
        );
        Assert.False(notice.Notice.IsActive);

        // The player already has the hat, but gets the cash again.
        houses.SelectHouse(new("Blanket"));
        Assert.Equal(cash + 600, game.State.Inventory.Cash.Amount);
        Assert.Throws<ConfigurationException>(() => houses.SelectHouse(new("Cellar")));
        Assert.Equal("Blanket", houses.SelectedHouseId.ToString());
        Assert.NoErrors(game.Errors);
    }
}
