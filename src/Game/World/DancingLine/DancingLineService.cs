using Korrin.Missions;
using Korrin.UI;

namespace Korrin.World;

public interface IDancingLineService
{
    /// True when the player has completed the dance, and is back in the city. After an error the dance ends with false. `onWon` is called
    /// at the last step.
    Task<bool> PlayAsync(IDancingLineConfig config, Action? onWon, CancellationToken token);
}

/// Takes the player to a dance and back. Meanwhile the time of day stands still at 15:00. Only one dance can run at a time.
public sealed class DancingLineService(
    ISceneLoadService sceneLoadService,
    IDancingLineConfigurations configurations,
    IGameplayActivityStorage activities,
    ISignalObserver signalObserver,
    ITimeModeProvider timeModeProvider,
    IUINavigator navigator,
    IFadePopupService fadePopupService
) : IDancingLineService
{
    private const int HourOfTheDance = 15;

    private readonly SemaphoreSlim _access = new(1);

    private ContinuousTimeModeSystem? CityClock => timeModeProvider.TimeModeSystem as ContinuousTimeModeSystem;

    public async Task<bool> PlayAsync(IDancingLineConfig config, Action? onWon, CancellationToken token)
    {
        try
        {
            await _access.WaitAsync(token);
        }
        catch (OperationCanceledException cancelled)
        {
            DevLogs.LogException(cancelled);
            return false;
        }

        var (hour, wasHeld) = (CityClock?.CurrentTime.CurrentValue, CityClock is { IsHeld.CurrentValue: true });
        try
        {
            return !token.IsCancellationRequested && await Dance(config, onWon, token);
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
            return false;
        }
        finally
        {
            await GoBack(config.MiniGameScene.ToString()!, hour, wasHeld);
            _access.Release();
        }
    }

    private async Task<bool> Dance(IDancingLineConfig config, Action? onWon, CancellationToken token)
    {
        activities.SetState(GameplayActivityType.MiniGame, true);
        signalObserver.Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(HourOfTheDance)));
        await fadePopupService.ShowAsync();
        var controller = await sceneLoadService.LoadAdditiveAndGetComponentAsync<DancingLineMissionController>(
            config.MiniGameScene.ToString()!
        );
        // A restart of the story removes the stage.
        using var end = CancellationTokenSource.CreateLinkedTokenSource(token, controller.Gone);
        controller.BuildLevel(configurations.GetLevel(config.MissionId));
        var screen = navigator.Show<DancingLineMinigameScreenViewModel>();
        screen.ScreenState.Value = DancingLineScreenState.ReadyToStart;

        for (var attempt = 1; attempt <= config.AllowedAttempts; attempt++)
        {
            if (attempt > 1)
                screen.ScreenState.Value = DancingLineScreenState.ReadyToRetry;
            if (!await IsWilling(attempt == 1 ? screen.StartAction : screen.TryAgainAction, screen.LeaveAction, end.Token))
                break;
            if (attempt > 1)
                controller.RestartMission();
            screen.ScreenState.Value = DancingLineScreenState.GameInProgress;
            if (await IsDanced(controller, screen.GiveUpAction, onWon, end.Token))
                return true;
        }
        controller.StopMission();
        return false;
    }

    private static async Task<bool> IsDanced(
        DancingLineMissionController controller,
        IActionCommand giveUp,
        Action? onWon,
        CancellationToken token
    )
    {
        giveUp.AddListener(controller.GiveUp);
        try
        {
            return (await controller.StartMissionAsync(onWon, token)).IsSuccess;
        }
        finally
        {
            giveUp.RemoveListener(controller.GiveUp);
        }
    }

    /// Takes the player back to the place and time from before. Each step runs even if an earlier one has failed.
    private async Task GoBack(string scene, DateTime? hour, bool wasHeld)
    {
        await Try(fadePopupService.ShowAsync);
        await Try(() => sceneLoadService.UnloadAsync(scene));
        activities.SetState(GameplayActivityType.MiniGame, false);
        // If a mission had stopped the clock and still does, the clock stays stopped.
        var isHeld = wasHeld && CityClock is { IsHeld.CurrentValue: true };
        if (hour is { } left)
            signalObserver.Fire(new SetAndStopTimeSignal(left));
        if (!isHeld)
            signalObserver.Fire(new ContinueTimeSignal());
        navigator.Show<BattleScreenViewModel>();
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

    /// Waits until the player presses one of the two buttons.
    private static async Task<bool> IsWilling(IActionCommand yes, IActionCommand no, CancellationToken token)
    {
        bool? answer = null;
        yes.AddListener(Agree);
        no.AddListener(Decline);
        try
        {
            await Wait.Until(() => answer is not null).With(token);
        }
        finally
        {
            yes.RemoveListener(Agree);
            no.RemoveListener(Decline);
        }
        return answer == true;

        void Agree() => answer = true;
        void Decline() => answer = false;
    }
}

public static class DancingLineBindingUtility
{
    public static void BindMinigameDancingLine(Container container) => container.Bind<DancingLineService>();
}
