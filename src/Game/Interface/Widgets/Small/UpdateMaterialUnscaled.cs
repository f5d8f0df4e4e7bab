namespace Korrin.UI;

/// Tells the materials of pictures the real time, so that they move while the game stands still.
public sealed class UpdateMaterialUnscaled : SceneComponent
{
    private Material[]? _materials;

    /// The value of the shader that takes the seconds.
    public string PropertyName { get; init; } = "";
    public float AdditionalMultiplier { get; init; } = 1;
    public IReadOnlyList<UiGraphic> Images { get; init; } = [];

    protected override void OnFrame()
    {
        _materials ??= [.. Images.Select(image => image.Material).OfType<Material>()];
        foreach (var material in _materials)
            material.Values.Set(PropertyName, (float)Clock.RealNow * AdditionalMultiplier);
    }

    protected override void OnDisabled() => _materials = null;
}
