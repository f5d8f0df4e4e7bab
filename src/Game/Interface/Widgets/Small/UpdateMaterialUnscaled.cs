namespace Korrin.UI;

/// Sets the real time in the materials of pictures, so that they move while the game is paused.
public sealed class UpdateMaterialUnscaled : SceneComponent
{
    private Material[]? _materials;

    /// The name of the shader's value for the seconds.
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
