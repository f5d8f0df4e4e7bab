/*
 * Handles requests to draw a shape, one after the other. Trace waits for the semaphore, shows the
 * shape, and waits until it is drawn, left or cancelled, or calls for help when that takes too
 * long. The fields belong to the present request, so they are set only once the semaphore is held.
 * Meanwhile the view's events raise the best progress and the attempt number. Each failed stroke
 * goes to analytics alone; the caller gets one final answer.
 */
using R3;

namespace Korrin.World;

public enum ShapeTraceResult
{
    Success,
    Failed,
    Cancelled,
    ShapeNotFound,
}

public readonly record struct ShapeTraceRequest(ShapeId ShapeId, bool ShowBackground = true);

/// Attempts count from 1. The duration is in seconds.
public readonly record struct ShapeTraceResponse(ShapeTraceResult Result, bool IsSuccess, int Attempt, float Duration, float MaxProgress);

public interface IShapeTracerService
{
    Task<ShapeTraceResponse> WaitUntilShapeTracedAsync(ShapeTraceRequest request, CancellationToken token);
}

/// Lets the player draw one shape at a time. It helps players who take long, but not while they are drawing.
public sealed class ShapeTracerService(
    IShapeDatabase database,
    IShapeTraceViewService view,
    IGameFeaturesConfiguration features,
    IShapeTraceAnalytics analytics
) : IShapeTracerService, IInitialize, IDisposable
{
    /// Real seconds without drawing before help comes. A player who has just failed wants to try again.
    private const float Pondering = 8;

    private readonly SemaphoreSlim _access = new(1);
    private IDisposable? _progressListener;
    private double _beginTime;
    /// <summary>
    /// Measured with Clock.RealNow, while _beginTime uses Clock.Now, so the two can't be compared.
    /// </summary>
    private double _helpTime;
    private float _maxProgress;
    private int _attempt;

    public void Initialize()
    {
        // Keeps the best value over all attempts, since the view's progress falls back to 0
        // between strokes.
        _progressListener = view.Progress.Subscribe(progress => _maxProgress = MathF.Max(_maxProgress, progress));
        view.OnFailed += FailTrace;
    }

    public void Dispose()
    {
        _progressListener?.Dispose();
        view.OnFailed -= FailTrace;
    }

    public async Task<ShapeTraceResponse> WaitUntilShapeTracedAsync(ShapeTraceRequest request, CancellationToken token)
    {
        var response = await Trace(request, token);
        analytics.TraceResponse(response);
        return response;
    }

    private async Task<ShapeTraceResponse> Trace(ShapeTraceRequest request, CancellationToken token)
    {
        // Stands before the try: a cancel during this wait throws, and the finally block must not
        // release a semaphore that was never entered.
        await _access.WaitAsync(token);
        _beginTime = Clock.Now;
        _maxProgress = 0;
        _attempt = 1;
        try
        {
            if (token.IsCancellationRequested)
                return Answer(ShapeTraceResult.Cancelled);
            analytics.TraceRequest(request);
            if (!database.TryGet(request.ShapeId, out var shape))
                return Answer(ShapeTraceResult.ShapeNotFound);
            using var end = CancellationTokenSource.CreateLinkedTokenSource(token);
            var show = view.ShowAsync(shape, request.ShowBackground, end.Token);
            _helpTime = Clock.RealNow + features.DrawShapeAutocompleteDelay;
            // The shape may be finished in the same moment, and then no help is given.
            if (await Wait.Until(() => show.IsCompleted || NeedsHelp()).Unless(token) && !show.IsCompleted)
            {
                view.Help();
                // Help completes the shape, but the task goes on until the player has had time to
                // read the message.
                await Wait.Until(() => show.IsCompleted).Unless(token);
            }
            end.Cancel();
            // The task is never awaited, so its error has to be read here or it would go
            // unnoticed.
            if (show.Exception is { } error)
            {
                DevLogs.LogException(error);
                return Answer(ShapeTraceResult.Failed);
            }
            // A shape that was completed by help also counts as a success.
            return Answer(token.IsCancellationRequested || view.IsLeft ? ShapeTraceResult.Cancelled : ShapeTraceResult.Success);
        }
        finally
        {
            // Runs before the release, or it could hide the shape of the next request. The answer
            // is already built, so the reset doesn't change it.
            view.Hide();
            view.Reset();
            _access.Release();
        }
    }

    private bool NeedsHelp()
    {
        // Help due at second 22 moves to 28 if the player is busy at 20; help due at 40 stays
        // there. While the view is busy the answer is thus false.
        if (view.IsBusy)
            _helpTime = Math.Max(_helpTime, Clock.RealNow + Pondering);
        return Clock.RealNow >= _helpTime;
    }

    private ShapeTraceResponse Answer(ShapeTraceResult result) =>
        new(result, result == ShapeTraceResult.Success, _attempt, (float)(Clock.Now - _beginTime), _maxProgress);

    private void FailTrace()
    {
        // Sent before the count goes up, so it carries the number of the failed attempt. Two
        // failures and a success give 1, 2 and 3.
        analytics.TraceResponse(Answer(ShapeTraceResult.Failed));
        _attempt++;
        // The core reports no progress when a stroke fails, so the view would keep the old value
        // without this.
        view.Reset();
    }
}

public static class ShapeTracerBindingUtility
{
    public static void BindShapeTracer(Container container)
    {
        container.Bind<ShapeTraceViewService>();
        container.Bind<ShapeTracerAudioExtension>();
        container.Bind<ShapeTraceAnalytics>();
        container.Bind<ShapeTracerService>();
    }
}
