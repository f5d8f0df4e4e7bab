namespace Korrin.Missions;

/// Carries a camera, an actor or a thing. Between two clips it stays where the last one left it.
public sealed class MoveTrack : TimelineTrack<MoveClip>
{
    protected override void OnFrame(object? bound)
    {
        if (bound is not ScenePart part) return;
        MoveClip? now = null;
        foreach (var clip in Clips)
            if (clip.Weight > 0 || clip.Progress > 0) now = clip;
        now?.Apply(part.Transform, Part<VirtualCamera>(bound));
    }
}

/// From one place to another, measured from the cutscene's own.
public sealed class MoveClip : TimelineClip
{
    public required Vector3 From { get; init; }
    /// None: it stays.
    public Vector3? To { get; init; }
    /// Where it looks; none: it keeps its turn.
    public Vector3? LookFrom { get; init; }
    public Vector3? LookTo { get; init; }
    /// Degrees that a camera sees, upright.
    public Interval? FieldOfView { get; init; }
    /// Degrees that it leans to the right.
    public Interval Lean { get; init; }
    /// Otherwise it sets off and arrives softly.
    public bool IsSteady { get; init; }

    public void Apply(Transform transform, VirtualCamera? camera)
    {
        var share = IsSteady ? Progress : Progress * Progress * (3 - 2 * Progress);
        transform.LocalPosition = Vector3.Lerp(From, To ?? From, share);
        if (LookFrom is { } look)
            transform.LocalRotation = Quaternion.Look(Vector3.Lerp(look, LookTo ?? look, share) - transform.LocalPosition) * Quaternion.Angles(0, 0, float.Lerp(Lean.Min, Lean.Max, share));
        if (camera is not null && FieldOfView is { } view) camera.FieldOfView = float.Lerp(view.Min, view.Max, share);
    }
}
