/*
 * Hooks two lists of buttons to the addresses in `Data`, which are read at each click and not at
 * the start. An empty address opens nothing, because `ServiceUtils.OpenUrl` skips it.
 */
namespace DefaultUtils;

/// Buttons that open the legal pages.
public sealed class PrivacyButtons : SceneComponent
{
    public required ServiceData Data { get; init; }
    public IReadOnlyList<Button> PrivacyLinks { get; init; } = [];
    public IReadOnlyList<Button> TermsLinks { get; init; } = [];

    protected override void OnStarted()
    {
        foreach (var button in PrivacyLinks) button.Clicked += Privacy;
        foreach (var button in TermsLinks) button.Clicked += Terms;
    }

    public void Privacy() => ServiceUtils.OpenUrl(Data.PrivacyUrl);
    public void Terms() => ServiceUtils.OpenUrl(Data.TermsUrl);
}
