namespace Korrin.Infrastructure;

/// The player is here. Whoever hears the signal begins the play; a step that fails holds up none of the others.
public sealed class LoginGameState(
    ILoginService loginService, ITriggerableActionsQueueController triggerableActionsQueueController, ISignalObserver signalObserver,
    GameStateMachine stateMachine) : AbstractGameState(stateMachine), IState
{
    public void Enter() => Login().Forget();

    public void Exit() { }

    private async Task Login()
    {
        await Try(() => triggerableActionsQueueController.TriggerAsync(TriggerableActionTriggerType.Login));
        await Try(() =>
        {
            loginService.RegisterLogin();
            return Task.CompletedTask;
        });
        signalObserver.Fire(new LoginCompleteSignal());
        Backstage.Open();
    }

    private static async Task Try(Func<Task> step)
    {
        try
        {
            await step();
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
    }
}
