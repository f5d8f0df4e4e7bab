namespace Korrin.UI;

/// A square that keeps its share of the screen's height.
public sealed class ProportionalResizer : SceneComponent
{
    public float PreferredScreenHeight { get; init; } = 1080;
    public float PreferredSize { get; init; } = 100;

    protected override void OnEnabled() => Get<UiBox>().Size = new(PreferredSize * Get<Canvas>(In.Parents).Size.Y / PreferredScreenHeight);
}
