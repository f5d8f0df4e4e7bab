namespace Korrin.UI;

/// A hint on the loading screen, another one each time.
public sealed class LoadingHint : SceneComponent
{
    public required IReadOnlyList<string> Terms { get; init; }

    protected override void OnEnabled() =>
        Get<LocalizedLabel>()
            .SetTermOrRawText(
                Terms.Where(term => Texts.Find(term) is not null).ToArray() is { Length: > 0 } known ? known.GetRandom() : ""
            );
}
