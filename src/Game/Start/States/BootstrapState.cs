using Korrin.UI;

namespace Korrin.Infrastructure;

/// Shows the first picture of the start.
public sealed class BootstrapState(IWindowProvider windowProvider, GameStateMachine stateMachine) : AbstractGameState(stateMachine), IState
{
    public void Enter()
    {
        TechFunnelLogger.WriteEvent("BootstrapState.Enter");
        Graphics.ShowsWorld = false; // the loading popup covers it
        windowProvider.ShowProgress(0.3f);
        StateMachine.Follow(GoOn());
    }

    public void Exit() => TechFunnelLogger.WriteEvent("BootstrapState.Exit");

    private async Task GoOn()
    {
        await Wait.Frames(2); // the popup is drawn after the first of them
        StateMachine.Enter<ServicesInitializeState>();
    }
}
