namespace Korrin.UI;

/// Shows the player new content, one window after the other. In the city it waits until the hero is at rest. It grants nothing: the
/// caller has already done that.
public interface IContentClaimController
{
    /// Returns at once. The action is called for each item that the player has seen; items without a window are skipped.
    void ClaimContent(IReadOnlyList<IContent> contentItems, Action? onClaimed = null, params Type[] excludedContentTypes);
    void ClaimContent(IContent content, Action? onClaimed = null, params Type[] excludedContentTypes);

    /// Keeps things to be shown later.
    void EnqueueContent(IReadOnlyList<IContent> contents, params Type[] excludedContentTypes);
    void EnqueueContent(IReadOnlyList<ContentItem> contents, params Type[] excludedContentTypes);
    void EnqueueContent(IContent content, params Type[] excludedContentTypes);

    /// Completes when the player has seen every item in the queue. Items added meanwhile wait for the next call.
    Task ClaimEnqueuedContentAsync();
}

public sealed class ContentClaimController(
    IReadOnlyList<IContentClaimer> claimers,
    WindowQueue windows,
    IViewNavigationTrackingService views
) : IContentClaimController
{
    private readonly List<IContent> _enqueuedContents = [];

    public void ClaimContent(IReadOnlyList<IContent> contentItems, Action? onClaimed = null, params Type[] excludedContentTypes) =>
        Claim(contentItems.Where(content => !excludedContentTypes.Contains(content.GetType())), onClaimed).Forget();

    public void ClaimContent(IContent content, Action? onClaimed = null, params Type[] excludedContentTypes) =>
        ClaimContent([content], onClaimed, excludedContentTypes);

    public void EnqueueContent(IReadOnlyList<IContent> contents, params Type[] excludedContentTypes) =>
        _enqueuedContents.AddRange(contents.Where(content => !excludedContentTypes.Contains(content.GetType())));

    public void EnqueueContent(IReadOnlyList<ContentItem> contents, params Type[] excludedContentTypes) =>
        EnqueueContent([.. contents.AppendItemsByContentType().Select(item => item.Content)], excludedContentTypes);

    public void EnqueueContent(IContent content, params Type[] excludedContentTypes) => EnqueueContent([content], excludedContentTypes);

    public Task ClaimEnqueuedContentAsync()
    {
        IContent[] contents = [.. _enqueuedContents];
        _enqueuedContents.Clear();
        return Claim(contents, null);
    }

    /// What the player takes from a window that has stopped the game, such as the shop, is shown at once. Other gifts wait for the street.
    private async Task Claim(IEnumerable<IContent> contents, Action? onClaimed)
    {
        var before = views.CurrentViewName;
        var occasion = Clock.Scale > 0 ? Occasion.Rest : Occasion.Now;
        foreach (var content in CashAndMore.Gather([.. contents]))
        foreach (var claimer in claimers.Where(claimer => claimer.Knows(content)))
        {
            var isSeen = false;
            await windows.ShowAsync(occasion, async () => isSeen = await claimer.HandleClaimAsync(content));
            if (!isSeen)
                continue;
            // The window may have led on, such as to a hero's outfits.
            await Wait.Until(() => views.IsCurrentViewBattleScreen || views.CurrentViewName == before);
            onClaimed?.Invoke();
        }
    }
}
