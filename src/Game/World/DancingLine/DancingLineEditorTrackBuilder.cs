namespace Korrin.World;

/// Shows the whole track of a dance at once, for designers.
public sealed class DancingLineEditorTrackBuilder : SceneComponent
{
    private IDancingLineConfigurations _levels = null!;

    public required DancingLineTrackBuilder TrackBuilder { get; init; }
    public required DancingLineMissionId Level { get; init; }
    public required VirtualCamera View { get; init; }

    /// Moved to the middle of the track, so that the camera looks there.
    public required Transform Middle { get; init; }

    /// The camera's distance in metres from which the whole track is visible.
    public float Distance { get; init; } = 130;

    public void Construct(IDancingLineConfigurations levels) => _levels = levels;

    public void Generate()
    {
        var points = TrackBuilder.Build(_levels.GetLevel(Level)).Points;
        Middle.Position = (points.Aggregate(Vector3.Min) + points.Aggregate(Vector3.Max)) / 2;
        View.Follow = Middle;
        View.Distance = Distance;
        View.Snap();
    }
}
