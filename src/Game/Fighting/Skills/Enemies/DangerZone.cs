namespace Korrin.Units.CoreUnit.Skills;

/// The ground below a danger marker: a disc of one metre in width, or a lane of one metre in width and length, multiplied by the marker's
/// scale.
public sealed class DangerZone : SceneComponent
{
    /// Metres up or down from which a place counts as another floor.
    private const float Floor = 3;

    private DangerZones? _zones;

    /// Whether the zone is a lane that leads straight ahead from its position.
    public bool IsLane { get; init; }

    public void Construct(DangerZones zones) => _zones = zones;

    /// Whether a unit with this radius is hit at this place.
    public bool Covers(Vector3 place, float radius)
    {
        var offset = place - Transform.Position;
        if (MathF.Abs(offset.Y) > Floor)
            return false;
        var size = Transform.LocalScale;
        if (!IsLane)
            return offset.Flat.Length() < size.X / 2 + radius;
        var ahead = Vector3.Dot(offset, Transform.Forward);
        return ahead > -radius && ahead < size.Z + radius && MathF.Abs(Vector3.Dot(offset, Transform.Right)) < size.X / 2 + radius;
    }

    protected override void OnEnabled() => _zones?.Add(this);

    protected override void OnDisabled() => _zones?.Remove(this);
}
