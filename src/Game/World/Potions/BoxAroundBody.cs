namespace Korrin.World;

/// Gives an object without a collider a box as large as what is seen of it. Figures have their bodies later than their objects:
/// until then the box is a small one.
public sealed class BoxAroundBody : SceneComponent
{
    private static readonly Vector3 Small = new(0.25f);

    private Collider _box = null!;

    protected override void OnCreated() => _box = SceneObject.Add(new Collider { Shape = Shape.Box(Small), IsTrigger = true });

    protected override void OnFrame()
    {
        var seen = FindAll<Renderer>(In.AllChildren);
        if (seen.Count == 0)
            return;
        var bounds = seen[0].Bounds;
        foreach (var renderer in seen)
            bounds = bounds.With(renderer.Bounds);
        _box.Shape = Shape.Box(Vector3.Max(bounds.Size / Transform.Scale, Small));
        _box.Center = Transform.ToLocal(bounds.Center);
        IsOn = false;
    }
}
