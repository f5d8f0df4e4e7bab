namespace Korrin.UI;

/// Lets a text grow up to a maximal width, and then wrap.
public sealed class ContentSizeFitterMaxWidth : SceneComponent
{
    public float MaxWidth { get; init; }

    protected override void OnEnabled() => GetOrAdd<FitContent>().WidestWidth = MaxWidth;
}
