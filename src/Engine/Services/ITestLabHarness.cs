namespace Engine.Services;

/// Starts the game to have one scenario played, and keeps what is said of it.
public interface ITestLabHarness
{
    bool HasScenario { get; }
    int ScenarioNumber { get; }

    /// Whoever plays has these hands.
    ScriptedInput Player { get; }
    void LogToResults(string text);
}
