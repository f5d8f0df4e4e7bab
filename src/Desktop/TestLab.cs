using Engine.Desktop;
using Korrin.Scenarios;

namespace Korrin.Desktop;

/// Runs one scenario. The result is written to the console and to a file.
internal sealed class TestLab(string name, string file) : ITestLabHarness
{
    private static readonly Dictionary<string, int> BuiltIn = new()
    {
        ["Flight"] = 1,
        ["FirstSwing"] = 2,
        ["NightFlight"] = 3,
    };

    public bool HasScenario => true;
    public int ScenarioNumber =>
        BuiltIn.TryGetValue(name, out var number) ? number : ScenarioConfig.NumberOf($"{ScenarioConfig.Folder}/{name}");
    public ScriptedInput Player { get; } = new();

    public void LogToResults(string text)
    {
        Console.Write(text);
        File.AppendAllText(file, text);
    }

    /// Deletes the saved game of the last run, with its copies and logs, so that each run starts afresh.
    public static void Forget(string game)
    {
        if (Path.GetDirectoryName(game) is not { } folder || !Directory.Exists(folder))
            return;
        foreach (var old in Directory.GetFiles(folder, Path.GetFileName(game) + "*"))
            if (!old.EndsWith(".lock", StringComparison.Ordinal))
                File.Delete(old); // the lock stays: another run may hold it
    }

    /// Checks the scenario's name and deletes the old results. Call it when documents can be read.
    public void Check()
    {
        var names = BuiltIn.Keys.Concat(Assets.List(ScenarioConfig.Folder).Select(path => Path.GetFileName(path))).ToList();
        if (!names.Contains(name))
            throw new DesktopException($"There is no scenario '{name}'. There are {string.Join(", ", names)}.");
        File.Delete(file);
    }
}
