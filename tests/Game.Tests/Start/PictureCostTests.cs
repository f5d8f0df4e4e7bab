using Korrin.Cheats;

namespace Korrin.Tests.Start;

public sealed class PictureCostTests
{
    [Fact]
    public void Samples_are_read_place_by_place()
    {
        var costs = new SceneRenderingPerformanceVisualizer();
        var lines = Enumerable.Range(0, 16).Select(i => $"({(i < 8 ? "0" : "37.5")}, 2.0, 0.0),(0, {i % 8 * 45}, 0),{100 + i},{300},{i},7");
        costs.Visualize(string.Join("\n\n", lines) + "\n");
        Assert.Equal(
            (2, 37.5f, 115, 15),
            (costs.CellsCount, costs.CellSize, costs.GetMaxValue(ViewType.Triangles), costs.GetMaxValue(ViewType.Batches))
        );
        Assert.Throws<FormatException>(() => costs.Visualize("(1, 2, 3),(0, 0, 0),5"));
    }

    [Fact]
    public void The_panel_shows_what_was_found_out()
    {
        using var game = new RunningGame(hasPanel: true).UntilPlay();
        game.Services.Get<OverlayCheatOptions>().ShowsPictureCosts = true;
        game.Update(5);
        var costs = Scenes.Find<SceneRenderingPerformanceVisualizer>()!;
        Assert.True(costs.SceneObject.IsActiveInScene && costs.CellsCount > 50);
        Assert.NoErrors(game.Errors);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(44.9, 0)]
    [InlineData(315, 7)]
    public void Directions_are_counted_in_eighths(float angle, int index) =>
        Assert.Equal(index, SceneRenderingPerformanceVisualizer.GetDirectionIndex(angle));
}
