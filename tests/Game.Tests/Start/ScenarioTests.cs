using Korrin.Scenarios;

namespace Korrin.Tests.Start;

public sealed class ScenarioTests
{
    [Theory]
    [InlineData("99", "[Exception] Message: Can't find test scenario with number 99")]
    [InlineData("2", "Test scenario 2 was played to its end")]
    [InlineData("Scenarios/AllWindows", "Zidavo is at")]
    public void The_game_plays_the_scenario_it_was_started_for_and_ends(string scenario, string result)
    {
        var lab = new Lab(scenario);
        using var game = new RunningGame(outside: new() { TestLab = lab }, player: lab.Player);
        for (var second = 0; second < 300 && !App.Quitting.IsCancellationRequested; second++)
            game.Update(60);

        Assert.Contains("Handling test scenario", lab.Results);
        Assert.Contains(result, lab.Results);
        Assert.Contains("AvgFPS", lab.Results);
        Assert.Equal(scenario == "99", game.Errors.Count > 0);
    }

    private sealed class Lab(string scenario) : ITestLabHarness
    {
        public string Results { get; private set; } = "";
        public bool HasScenario => true;
        public int ScenarioNumber => int.TryParse(scenario, out var number) ? number : ScenarioConfig.NumberOf(scenario);
        public ScriptedInput Player { get; } = new();

        public void LogToResults(string text) => Results += text;
    }
}
