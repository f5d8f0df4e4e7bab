namespace Engine.Services;

/// Starts the game to have one scenario played, and keeps what is said of it.
public interface ITestLabHarness
{
    bool HasScenario { get; }
    int ScenarioNumber { get; }

    /// The hands of whoever plays.
    ScriptedInput Player { get; }
    void LogToResults(string text);
}
