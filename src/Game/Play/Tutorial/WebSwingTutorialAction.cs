/*
 * Lets configured game logic announce a swing lesson state, by firing it as a
 * WebSwingTutorialSignal when executed.
 */
namespace Korrin.Session.Tutorial;

public sealed record WebSwingTutorialActionConfig(TutorialState State) : IActionConfig;

public sealed class WebSwingTutorialAction(ISignalObserver signalObserver) : LogicAction<WebSwingTutorialActionConfig>
{
    protected override void Execute(WebSwingTutorialActionConfig config) => signalObserver.Fire(new WebSwingTutorialSignal(config.State));
}
