namespace Korrin.UI;

/// A square that keeps its share of the screen's height.
public sealed class ProportionalResizer : SceneComponent
{
    public required UiBox RectTransform { get; init; }
    public float PreferredScreenHeight { get; init; } = 1080;
    public float PreferredSize { get; init; }

    protected override void OnEnabled() => RectTransform.Size = new(PreferredSize * Screen.Size.Y / PreferredScreenHeight);
}
