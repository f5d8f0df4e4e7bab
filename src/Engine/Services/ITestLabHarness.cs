namespace Engine.Services;

/// Runs the game for one test scenario, and stores what the game logs about it.
public interface ITestLabHarness
{
    bool HasScenario { get; }
    int ScenarioNumber { get; }

    /// The input of the simulated player.
    ScriptedInput Player { get; }
    void LogToResults(string text);
}
