/*
 * Finds a scenario by its number, plays it under an optional time limit and logs how it went.
 * RunTestScenario passes the harness's number to HandleTestScenario, which gets the scenario from
 * the factory, starts the performance tracking and awaits Run. The limit is a second task,
 * EndAfter, which shares one CancellationTokenSource with the run, so that whichever ends first
 * stops the other. This works only for scenarios that observe their token.
 */
namespace Korrin.Scenarios;

/// Something that the game plays by itself, the same way each time.
public interface ITestScenario
{
    int UniqueNumber { get; }
    bool HasTimeout => Timeout > TimeSpan.Zero;
    /// <summary>
    /// Zero means no limit: a scenario that doesn't give its own Timeout, such as
    /// TestScenarioFirstLevel, may run for as long as it needs.
    /// </summary>
    TimeSpan Timeout => TimeSpan.Zero;
    Task Run(CancellationToken cancellation);
}

public interface ITestScenarioFactory
{
    ITestScenario GetScenario(int scenarioNumber);
}

public sealed class TestScenarioFactory(IReadOnlyList<ITestScenario> scenarios) : ITestScenarioFactory
{
    /// <summary>
    /// Numbers must be unique: SingleOrDefault throws when two scenarios share the one asked for,
    /// and an unknown number ends in the exception below.
    /// </summary>
    public ITestScenario GetScenario(int scenarioNumber) =>
        scenarios.SingleOrDefault(scenario => scenario.UniqueNumber == scenarioNumber)
        ?? throw new InvalidOperationException($"Can't find test scenario with number {scenarioNumber}");
}

public interface ITestScenarioService
{
    bool CanRunTestScenario();

    /// The task always ends without an error: errors are written into the results.
    Task RunTestScenario();
}

/// Plays the scenario that the game was started for, and writes down how it went.
public sealed class TestScenarioService(ITestLabHarness harness, ITestScenarioFactory factory, IPerformanceTrackingMonitor performance)
    : ITestScenarioService
{
    /// Frames a second below which a frame counts as slow, and as very slow.
    private const int Slow = 30;
    /// <summary>
    /// In frame times, slow begins at about 33.3 ms (1000 / 30) and very slow at about 38.5 ms
    /// (1000 / 26).
    /// </summary>
    private const int VerySlow = 26;

    public bool CanRunTestScenario() => harness.HasScenario;

    /// <summary>
    /// Not async, so the exception for a missing scenario reaches the caller directly and not
    /// through the task. Ask CanRunTestScenario first.
    /// </summary>
    public Task RunTestScenario() =>
        CanRunTestScenario()
            ? HandleTestScenario(harness.ScenarioNumber)
            : throw new InvalidOperationException("Can't run test scenario now.");

    private async Task HandleTestScenario(int number)
    {
        Log($"Handling test scenario {number}");
        using var end = new CancellationTokenSource();
        var start = Clock.RealNow;
        try
        {
            // Inside the try block, so that an unknown number is written into the results like an
            // error of the scenario.
            var scenario = factory.GetScenario(number);
            if (scenario.HasTimeout)
                EndAfter(scenario.Timeout, end).Forget();
            Log($"Running test scenario {number}");
            performance.StartTracking(PerformanceTrackingMonitor.TestScenarioTracker, Slow, VerySlow);
            await scenario.Run(end.Token);
            Log($"Test scenario {number} was played to its end");
        }
        catch (OperationCanceledException)
        {
            Log($"Test scenario {number} was cancelled by timeout");
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
            harness.LogToResults(
                $"[{nameof(TestScenarioService)}] [Exception] Message: {error.Message} "
                    + $"InnerException.Message: {error.InnerException?.Message}\r\n"
            );
        }
        finally
        {
            end.Cancel(); // ends the wait for the timeout
        }
        // Reached after a full run, a timeout and an error alike, since the catch blocks don't
        // rethrow. The invariant culture keeps the line independent of the device's language.
        Log(
            FormattableString.Invariant(
                $"It took {Clock.RealNow - start:0} s: {performance.GetTracking(PerformanceTrackingMonitor.TestScenarioTracker)}"
            )
        );
    }

    private static async Task EndAfter(TimeSpan timeout, CancellationTokenSource end)
    {
        // Cancels only if the wait reports that it ran its full time. When the run has ended
        // first, HandleTestScenario has cancelled the token already.
        if (await Wait.RealSeconds((float)timeout.TotalSeconds).Unless(end.Token))
            end.Cancel();
    }

    private void Log(string text)
    {
        var line = $"[{nameof(TestScenarioService)}] {text}";
        DevLogs.Log(line);
        harness.LogToResults(line + "\r\n");
    }
}
