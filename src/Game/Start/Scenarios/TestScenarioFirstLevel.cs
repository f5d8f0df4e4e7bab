/*
 * Drives the player with Errands, one update a frame, until a WebSwingTutorialSignal with the
 * state Complete has set the flag that ends the loop.
 */
using Korrin.Session.Tutorial;

namespace Korrin.Scenarios;

/// Plays the first mission until the player has learned to swing.
public sealed class TestScenarioFirstLevel(ITestLabHarness harness, ISignalBus signals) : ITestScenario
{
    private bool _hasSwung;

    public int UniqueNumber => 2;

    public async Task Run(CancellationToken cancellation)
    {
        // Subscribed before the login signal begins play, so that a tutorial signal fired right
        // after it is heard too.
        signals.Subscribe<WebSwingTutorialSignal>(Hear);
        signals.Fire(new LoginCompleteSignal());
        var player = new Errands(harness.Player);
        try
        {
            while (!_hasSwung)
            {
                player.Update();
                await Wait.Frame.With(cancellation);
            }
        }
        finally
        {
            signals.Unsubscribe<WebSwingTutorialSignal>(Hear);
        }
    }

    /// <summary>
    /// The |= keeps the flag set when a later signal carries another state.
    /// </summary>
    private void Hear(WebSwingTutorialSignal signal) => _hasSwung |= signal.State == TutorialState.Complete;
}
