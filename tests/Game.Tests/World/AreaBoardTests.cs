using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class AreaBoardTests
{
    [Fact]
    public void A_board_unfolds_for_who_comes_near_and_counts_what_is_done()
    {
        using var game = new RunningGame().UntilPlay();
        var board = Scenes.FindAll<SummerIslandAreaInfo>().Single(each => each.DistrictId == new DistrictId("Business"));
        Assert.False(board.Expanded.SceneObject.IsActive);
        GoTo(10);
        Assert.Equal(
            (true, Vector3.Zero, Vector3.One),
            (board.Expanded.SceneObject.IsActive, board.Expanded.LocalScale, board.Collapsed.LocalScale)
        );

        var camps = board.Expanded.Get<AreaInfoElement>(In.AllChildren);
        Assert.Equal(("0/3", false), (camps.Counter.Text, camps.IsCompleted));
        game
            .State.DistrictSet.Districts.Find(district => district.DistrictId == board.DistrictId)!
            .Counters.Find(counter => counter.Id.ToString() == "Camps_BranchOffice")!
            .Current = 3;
        GoTo(3);
        Assert.Equal((Vector3.One, "3/3", true), (board.Expanded.LocalScale, camps.Counter.Text, camps.IsCompleted));

        var light = board.ContentRoot.Find<UiGroup>()!;
        var shown = light.Alpha;
        Run(clock: true);
        Assert.Equal(0, light.Alpha);
        Run(clock: false);
        Assert.Equal(shown, light.Alpha);

        GoTo(5, Graphics.MainCamera!.Transform.Right);
        Assert.True(light.Alpha == 0, "Half a list stands at the picture's edge.");
        GoTo(3);

        game.Services.Get<IPlayerProvider>().Unit!.State.Attributes.TryApply(UnitAttributesUtility.InBattle);
        game.Update(1);
        Assert.True(shown > 0 && light.Alpha == 0, "The board covers a fight.");

        GoTo(60);
        Assert.False(board.Expanded.SceneObject.IsActive);
        Assert.NoErrors(game.Errors);

        void Run(bool clock)
        {
            game.Services.Get<ISignalObserver>().Fire(new SetActiveTimerPopupSignal(clock, 60));
            game.Update(1);
        }

        void GoTo(float metres, Vector3? way = null)
        {
            game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position =
                board.Transform.Position + (way ?? Vector3.Right) * metres + Vector3.Up * 0.5f;
            game.Update(30);
        }
    }

    [Fact]
    public void Boards_ask_for_what_their_districts_have()
    {
        using var game = new RunningGame().UntilPlay();
        foreach (var board in Scenes.FindAll<SummerIslandAreaInfo>())
        {
            Assert.Equal(CountOf(LootBoxType.Chest), Asked("SeaChests"));
            Assert.Equal(CountOf(LootBoxType.Graffiti), Asked("Paintings"));

            int CountOf(LootBoxType type) =>
                Scenes.FindAll<BaseLootBoxObject>().Count(box => box.LootBoxType == type && box.DistrictId == board.DistrictId);
            int Asked(string counter) =>
                board.InfoDatas.Single(line => line.ProgressionCounterId == new ProgressionCounterId(counter)).RequiredCount;
        }
    }
}
