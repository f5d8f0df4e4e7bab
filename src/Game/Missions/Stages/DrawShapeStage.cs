/*
 * Runs a mission stage in which the player is held in place until the shape tracer finishes
 * waiting for one shape. Entering starts the wait in the background under a fresh cancellation
 * source, and the end of that wait marks the stage complete. Leaving and destroying the stage both
 * cancel whatever wait is still running.
 */
namespace Korrin.Missions;

/// A shape that the player has to draw, such as a knot.
public sealed record DrawShapeStageConfig : AbstractMissionStageConfig
{
    public required ShapeId ShapeId { get; init; }
    public override string StageName => $"Draw {ShapeId} shape";
}

public sealed class DrawShapeStage(
    DrawShapeStageConfig config,
    BaseMissionStageServicesContainer services,
    IShapeTracerService shapeTracerService
) : AbstractMissionStage<DrawShapeStageConfig>(config, services)
{
    private CancellationTokenSource? _trace;

    protected override void OnEnter()
    {
        HoldPlayer();
        if (Config.Objective is { } objective)
            Services.UiNotificationsService.ShowNotificationAsync(objective.ToString()!, default, 2).Forget();
        _trace = new();
        Trace(_trace.Token).Forget();
    }

    protected override void OnExit(MissionStageProgressResponse response) => End();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        End();
        return Task.CompletedTask;
    }

    /// Waits for the drawing. The mission continues whether it was good or not.
    private async Task Trace(CancellationToken token)
    {
        try
        {
            await shapeTracerService.WaitUntilShapeTracedAsync(new(Config.ShapeId), token);
        }
        finally
        {
            // Being in a finally block, this also runs when the wait is cancelled or throws.
            IsStageComplete = true;
        }
    }

    private void End()
    {
        if (_trace is not { } trace)
            return;
        // Cleared before cancelling, so a second call, as when destruction follows exit, returns
        // early.
        _trace = null;
        trace.Cancel();
    }
}
