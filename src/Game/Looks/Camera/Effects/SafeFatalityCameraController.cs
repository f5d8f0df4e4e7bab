namespace Korrin.Camera;

/// Switches its camera off where a wall would be in the way.
public sealed class SafeFatalityCameraController : SceneComponent
{
    /// Metres above the ground that do not count.
    private const float Clearance = 0.5f;

    public required Transform SphereCenter { get; init; }
    public float SphereRadius { get; init; }
    public Layers ObstacleLayerMask { get; init; }

    protected override void OnEnabled()
    {
        var middle = SphereCenter.Position + Vector3.Up * (SphereRadius + Clearance);
        if (Physics.IsAnythingIn(Shape.Sphere(SphereRadius), Place.At(middle), ObstacleLayerMask))
            SceneObject.IsActive = false;
    }
}
