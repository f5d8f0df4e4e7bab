using Engine.Desktop;
using Korrin.Scenarios;

namespace Korrin.Desktop;

/// Has one scenario played. The result stands on the console and in a file.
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

    /// Removes the game of the last run, with its copies and notes: each run begins anew.
    public static void Forget(string game)
    {
        if (Path.GetDirectoryName(game) is not { } folder || !Directory.Exists(folder))
            return;
        foreach (var old in Directory.GetFiles(folder, Path.GetFileName(game) + "*"))
            if (!old.EndsWith(".lock", StringComparison.Ordinal))
                File.Delete(old); // the lock stays: another run may hold it
    }

    /// Begins the results anew. To be called when documents can be read.
    public void Check()
    {
        var names = BuiltIn.Keys.Concat(Assets.List(ScenarioConfig.Folder).Select(path => Path.GetFileName(path))).ToList();
        if (!names.Contains(name))
            throw new DesktopException($"There is no scenario '{name}'. There are {string.Join(", ", names)}.");
        File.Delete(file);
    }
}
