using Korrin.Scenarios;

namespace Korrin.Tests.Start;

/// The situations that developers request are set up completely.
public sealed class SituationTests
{
    [Fact]
    public void Puzzles_count_as_solved_whether_they_are_in_the_city_or_not()
    {
        using var game = new RunningGame().UntilPlay();
        string[] puzzles = ["CandleStairs", "HatchBow"];
        new Situation { Solved = puzzles }.Arrange();
        game.Update();
        var progress = game.Services.Get<IWorldPuzzleProgressService>();
        Assert.All(puzzles, puzzle => Assert.True(progress.IsPuzzleComplete(new(puzzle))));
        Assert.NoErrors(game.Errors);
    }
}
