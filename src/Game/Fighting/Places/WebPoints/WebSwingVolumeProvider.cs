namespace Korrin.World;

/// The volumes in which threads may attach to empty air: the bounds of its direct children's colliders.
public sealed class WebSwingVolumeProvider : SceneComponent
{
    public const string Tag = "WebSwingVolume";

    private readonly List<Collider> _colliders = [];

    public bool Contains(Vector3 position)
    {
        foreach (var collider in _colliders)
            if (collider.Bounds.Contains(position))
                return true;
        return false;
    }

    /// The greatest height of the volumes around a position; 0 outside.
    public float GetMaxHeight(Vector3 position)
    {
        var height = 0f;
        foreach (var collider in _colliders)
            if (collider.Bounds.Contains(position))
                height = MathF.Max(height, collider.Bounds.Max.Y);
        return height;
    }

    protected override void OnCreated()
    {
        foreach (var child in Transform.Children)
            if (child.Find<Collider>() is { } collider)
                _colliders.Add(collider);
    }
}
