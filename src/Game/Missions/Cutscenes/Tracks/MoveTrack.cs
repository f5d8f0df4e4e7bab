namespace Korrin.Missions;

/// Moves a camera, an actor or an object. Between two clips it stays where the last one left it.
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

/// Moves an object from one place to another, relative to the cutscene's own place.
public sealed class MoveClip : TimelineClip
{
    /// A place of the city to which the positions are relative instead.
    public string? Near { get; init; }

    /// Whether the positions are world coordinates instead.
    public bool IsInWorld { get; init; }
    public required Vector3 From { get; init; }

    /// The end of the movement; null for no movement.
    public Vector3? To { get; init; }

    /// The point at which it looks; null keeps the rotation.
    public Vector3? LookFrom { get; init; }
    public Vector3? LookTo { get; init; }

    /// The camera's vertical field of view, in degrees.
    public Interval? FieldOfView { get; init; }

    /// Degrees by which it tilts to the right.
    public Interval Lean { get; init; }

    /// Whether the speed is constant. Otherwise the movement starts and ends softly.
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
