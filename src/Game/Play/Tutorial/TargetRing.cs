/*
 * Lays a flat, slowly turning ring under the object that carries this component. Show builds the
 * ring on first use, places and sizes it from the config, and stores the speed that OnFrame reads.
 * Hide only switches the ring off, so the next Show reuses it.
 */
namespace Korrin.Session.Tutorial;

/// A ring on the ground that turns about its object.
public sealed class TargetRing : SceneComponent
{
    private const string Ring = "Effects/Materials/Ring";
    private const float Height = 0.05f;
    private const float Margin = 1.3f;

    private SceneObject? _ring;
    private float _speed;

    public void Show(ToggleWorldObjectHighlightActionConfig look)
    {
        _ring ??= Make(look.TargetFXMaterial ?? Assets.Load<Material>(Ring));
        var (middle, width) = look.TargetFXScaleToRenderBounds ? Measure(look.TargetFXUseEnclosingBounds) : (Transform.Position, 1);
        _ring.Transform.Position = middle + look.TargetFXOffset + Vector3.Up * Height;
        _ring.Transform.LocalScale = new(width * Margin);
        _speed = look.TargetFXRotationSpeed;
        _ring.IsActive = true;
    }

    public void Hide() => _ring?.IsActive = false;

    protected override void OnFrame()
    {
        // The angle follows from the clock alone: at speed 50 and time 10, 500 % 360 gives 140
        // degrees.
        if (_ring is { IsActive: true } ring)
            ring.Transform.LocalAngles = new(90, (float)(Clock.Now * _speed % 360), 0);
    }

    private SceneObject Make(Material material)
    {
        var ring = new SceneObject(nameof(TargetRing), Transform);
        ring.Add(new Billboard { Materials = [material], Color = Color.Hex("#FFB22E") });
        return ring;
    }

    private (Vector3 Middle, float Width) Measure(bool isWhole)
    {
        // The ring is a child too, so it is left out; it must not add to the size it is given.
        var renderers = FindAll<Renderer>(In.Children)
            .Where(renderer => renderer.SceneObject != _ring)
            .Take(isWhole ? int.MaxValue : 1)
            .ToArray();
        if (renderers.Length == 0)
            return (Transform.Position, 1);
        var min = renderers.Select(renderer => renderer.Bounds.Min).Aggregate(Vector3.Min);
        var max = renderers.Select(renderer => renderer.Bounds.Max).Aggregate(Vector3.Max);
        // The middle lies at the lowest point. Bounds 2 wide and 4 deep give width 4, and Show
        // makes that 5.2.
        return (new((min.X + max.X) / 2, min.Y, (min.Z + max.Z) / 2), MathF.Max(max.X - min.X, max.Z - min.Z));
    }
}
