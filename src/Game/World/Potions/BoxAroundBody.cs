namespace Korrin.World;

/// Gives an object without a collider a trigger box that fits its renderers. Figures get their renderers later; until then the box is
/// small.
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
