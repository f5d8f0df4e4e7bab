using Korrin.Scenarios;
using Korrin.UI;

namespace Korrin.Infrastructure;

/// Fires the signal that begins play. A step that fails doesn't stop the others.
public sealed class LoginGameState(
    ILoginService loginService,
    ITriggerableActionsQueueController triggerableActionsQueueController,
    ITestScenarioService testScenarioService,
    IWindowProvider windowProvider,
    ISignalObserver signalObserver,
    GameStateMachine stateMachine
) : AbstractGameState(stateMachine), IState
{
    /// Seconds for which the full progress bar is shown before a scenario begins.
    private const float FullBarTime = 1;

    /// Seconds of play before background work begins.
    private const float FirstPicturesTime = 1;

    public void Enter() => (testScenarioService.CanRunTestScenario() ? PlayScenario() : Login()).Forget();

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
        CrashReportUtility.MarkLaunchCompleted();
        await Wait.RealSeconds(FirstPicturesTime); // the first pictures of the city need every core
        Backstage.Open();
    }

    /// Plays the scenario that the game was started for, if there is one. The game ends with it.
    private async Task PlayScenario()
    {
        windowProvider.ShowProgress(1);
        await Wait.Seconds(FullBarTime);
        windowProvider.GetPopup<LoadingPopupViewModel>(true).Hide.Execute(null);
        Backstage.Open();
        await testScenarioService.RunTestScenario();
        App.Quit();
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
