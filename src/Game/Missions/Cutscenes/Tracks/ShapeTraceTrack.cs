/*
 * Starts a trace when a clip begins and holds a pause request until the shape service's wait ends.
 * OnFrame does not await the trace, so it returns meanwhile.
 */
namespace Korrin.Missions;

/// Pauses the game until the player has drawn a shape.
public sealed class ShapeTraceTrack : TimelineTrack<ShapeTraceClip>
{
    protected override void OnFrame(object? bound)
    {
        foreach (var clip in Clips)
            if (clip.Begins())
                Trace(clip.ShapeId).Forget();
    }

    private async Task Trace(ShapeId shapeId)
    {
        var pause = Scenes.Services.Get<IPauseService>();
        pause.RequestPause(typeof(ShapeTraceTrack));
        try
        {
            await Scenes.Services.Get<IShapeTracerService>().WaitUntilShapeTracedAsync(new(shapeId, ShowBackground: false), UntilStopped);
        }
        finally
        {
            // Runs also when the wait throws, with the same key as the request.
            pause.ReleasePauseRequest(typeof(ShapeTraceTrack));
        }
    }
}

public sealed class ShapeTraceClip : TimelineClip
{
    public required ShapeId ShapeId { get; init; }
}
