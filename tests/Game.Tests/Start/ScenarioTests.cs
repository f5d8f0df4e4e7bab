namespace Korrin.Tests.Start;

public sealed class ScenarioTests
{
    [Theory]
    [InlineData(99, "[Exception] Message: Can't find test scenario with number 99")]
    [InlineData(2, "Test scenario 2 was played to its end")]
    [InlineData(14, "Zidavo is at")] // a document
    public void The_game_plays_the_scenario_it_was_started_for_and_ends(int number, string result)
    {
        var lab = new Lab(number);
        using var game = new RunningGame(outside: new() { TestLab = lab }, player: lab.Player);
        for (var second = 0; second < 300 && !App.Quitting.IsCancellationRequested; second++)
            game.Update(60);

        Assert.Contains($"Handling test scenario {number}", lab.Results);
        Assert.Contains(result, lab.Results);
        Assert.Contains("AvgFPS", lab.Results);
        Assert.Equal(number == 99, game.Errors.Count > 0);
    }

    private sealed class Lab(int number) : ITestLabHarness
    {
        public string Results { get; private set; } = "";
        public bool HasScenario => true;
        public int ScenarioNumber => number;
        public ScriptedInput Player { get; } = new();

        public void LogToResults(string text) => Results += text;
    }
}
