/*
 * Defines the swing lesson's states and the signal that carries them, with an action that copies
 * the state from its config into a new signal and fires it to subscribers.
 */
namespace Korrin.Session.Tutorial;

public enum TutorialState { Start, Complete, ShowHold, CompleteHold, ShowRelease, CompleteRelease }

/// The player learns to swing.
public readonly record struct WebSwingTutorialSignal(TutorialState State);

public sealed record WebSwingTutorialActionConfig(TutorialState State) : IActionConfig;

public sealed class WebSwingTutorialAction(ISignalObserver signalObserver) : LogicAction<WebSwingTutorialActionConfig>
{
    protected override void Execute(WebSwingTutorialActionConfig config) => signalObserver.Fire(new WebSwingTutorialSignal(config.State));
}
