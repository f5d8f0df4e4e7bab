/*
 * Drives a TimelineMathWebController from the clips of a track. In each frame OnFrame reduces the
 * clips that have weight to one state, progress, look and pair of end points. It passes them to
 * Init and then to UpdateProgress, in that order because drawing reads the state. The end points
 * of the last Spawned frame stay in fields for the Destroy state.
 */
namespace Korrin.Visuals;

/// Shows one strand in a cutscene. Where clips overlap, the later one counts.
public sealed class MathWebTrack : TimelineTrack<MathWebClip>
{
    private static readonly MathWebData PlainData = new();

    private Vector3 _start;
    private Vector3 _finish;

    protected override void OnFrame(object? bound)
    {
        if (Part<TimelineMathWebController>(bound) is not { } web)
            return;
        var state = WebState.None;
        var progress = 0f;
        var length = 0f;
        var data = (IMathWebData)PlainData;
        var from = Vector3.Zero;
        var to = Vector3.Zero;
        foreach (var clip in Clips)
        {
            if (clip.Weight <= 0)
                continue;
            state = clip.State;
            progress = clip.Weight;
            length = clip.Length;
            if (clip.Behaviour is { } behaviour)
                data = behaviour;
            // A name without an anchor gives null, which keeps the point of an earlier clip, or
            // zero.
            from = web.AnchorAt(clip.SpawnAnchor) ?? from;
            to = web.AnchorAt(clip.ConnectionAnchor) ?? to;
            if (state == WebState.Spawned)
            {
                _start = from;
                _finish = to;
            }
        }
        // A strand that goes begins where it last held.
        if (state == WebState.Destroy)
        {
            from = _start;
            to = _finish;
        }
        web.Init(data, state);
        web.UpdateProgress(length, progress, from, to);
    }
}
