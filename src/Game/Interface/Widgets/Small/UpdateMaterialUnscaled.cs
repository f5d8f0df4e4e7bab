namespace Korrin.UI;

/// Gives materials the real time, so that they go on while the game stands still.
public sealed class UpdateMaterialUnscaled : SceneComponent
{
    private readonly List<Material> _materials = [];

    public string PropertyName { get; init; } = "";
    public float AdditionalMultiplier { get; init; } = 1;
    public List<UiGraphic> Images { get; init; } = [];

    protected override void OnFrame()
    {
        if (_materials.Count == 0) _materials.AddRange(Images.Select(image => image.Material).OfType<Material>());
        foreach (var material in _materials) material.Values.Set(PropertyName, (float)Clock.RealNow * AdditionalMultiplier);
    }

    protected override void OnDisabled() => _materials.Clear();
}
