namespace Korrin.Units.CoreUnit.Skills;

/// The ground below a sign of danger: a disc a metre wide, or a lane a metre wide and long, times the size of the sign.
public sealed class DangerZone : SceneComponent
{
    /// Metres up or down at which the danger is another floor's.
    private const float Floor = 3;

    private DangerZones? _zones;

    /// Whether it leads straight ahead from where it lies.
    public bool IsLane { get; init; }

    public void Construct(DangerZones zones) => _zones = zones;

    /// Whether somebody there is struck who takes up so many metres to each side.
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
