namespace Korrin.Units.CoreUnit.Skills;

/// A tube that may widen, to one or more sides.
public sealed record MeshScanVolumeConfig
{
    public SearchDirection Direction { get; init; } = SearchDirection.Forward;

    /// Metres at which the tube starts and ends.
    public Vector2 AvailableDistance { get; init; }

    /// Half its width and height at the near end.
    public Vector2 CloseEllipse { get; init; }
    public Vector2 FarEllipse { get; init; }

    /// Whether a point lies in it, in the tube's own frame: z along it.
    public bool IsPointInVolume(Vector3 point)
    {
        var near = AvailableDistance.X;
        var far = AvailableDistance.Y;
        if (point.Z <= near || point.Z >= far)
            return false;
        var radii = Vector2.Lerp(CloseEllipse, FarEllipse, (point.Z - near) / (far - near));
        return radii is { X: > 0, Y: > 0 } && (new Vector2(point.X, point.Y) / radii).LengthSquared() < 1;
    }
}

[Flags]
public enum SearchDirection
{
    Forward = 1,
    Backward = 2,
    Left = 4,
    Right = 8,
}
