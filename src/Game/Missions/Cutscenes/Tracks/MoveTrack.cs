namespace Korrin.Missions;

/// Carries a camera, an actor or a thing. Between two clips it stays where the last one left it.
public sealed class MoveTrack : TimelineTrack<MoveClip>
{
    protected override void OnFrame(object? bound)
    {
        if (bound is not ScenePart part)
            return;
        MoveClip? now = null;
        foreach (var clip in Clips)
            if (clip.Weight > 0 || clip.Progress > 0)
                now = clip;
        now?.Apply(part.Transform, Part<VirtualCamera>(bound));
    }
}

/// Carries something from one place to another, measured from the cutscene's own.
public sealed class MoveClip : TimelineClip
{
    /// A place of the city from which places are measured instead.
    public string? Near { get; init; }

    /// Whether places are measured from the world's middle instead.
    public bool IsInWorld { get; init; }
    public required Vector3 From { get; init; }

    /// The place where it ends; without one it stays.
    public Vector3? To { get; init; }

    /// The point that it looks at; without one it keeps its turn.
    public Vector3? LookFrom { get; init; }
    public Vector3? LookTo { get; init; }

    /// Degrees that a camera sees, upright.
    public Interval? FieldOfView { get; init; }

    /// Degrees that it leans to the right.
    public Interval Lean { get; init; }

    /// Whether it keeps its speed. Otherwise it sets off and arrives softly.
    public bool IsSteady { get; init; }

    public void Apply(Transform transform, VirtualCamera? camera)
    {
        var share = IsSteady ? Progress : Progress * Progress * (3 - 2 * Progress);
        var position = Vector3.Lerp(From, To ?? From, share);
        transform.LocalPosition = position;
        if (LookFrom is { } look)
            transform.LocalRotation =
                Quaternion.Look(Vector3.Lerp(look, LookTo ?? look, share) - position)
                * Quaternion.Angles(0, 0, float.Lerp(Lean.Min, Lean.Max, share));
        if (IsInWorld)
            transform.Place = new(position, transform.LocalRotation);
        if (Near is not null)
        {
            var place = Places.Get(new(Near));
            transform.Place = new(
                place.Position + place.Rotation * position,
                LookFrom is null ? transform.Rotation : place.Rotation * transform.LocalRotation
            );
        }
        if (camera is not null && FieldOfView is { } view)
            camera.FieldOfView = float.Lerp(view.Min, view.Max, share);
    }
}
