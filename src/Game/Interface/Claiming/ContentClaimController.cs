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

public sealed class ContentClaimController(IReadOnlyList<IContentClaimer> claimers, IViewNavigationTrackingService views, IHeroHands hands)
    : IContentClaimController
{
    private readonly List<IContent> _enqueuedContents = [];
    private Task _last = Task.CompletedTask;

    /// The view that showed the last gift, and whether the player had taken that from a window.
    private (string? View, bool IsTaken) _gift;

    public void ClaimContent(IReadOnlyList<IContent> contentItems, Action? onClaimed = null, params Type[] excludedContentTypes)
    {
        foreach (var content in CashAndMore.Gather([.. contentItems.Where(item => !excludedContentTypes.Contains(item.GetType()))]))
            ClaimContent(content, onClaimed);
    }

    public void ClaimContent(IContent content, Action? onClaimed = null, params Type[] excludedContentTypes)
    {
        if (!excludedContentTypes.Contains(content.GetType()))
            Claim(content, onClaimed).Forget();
    }

    public void EnqueueContent(IReadOnlyList<IContent> contents, params Type[] excludedContentTypes) =>
        _enqueuedContents.AddRange(contents.Where(content => !excludedContentTypes.Contains(content.GetType())));

    public void EnqueueContent(IReadOnlyList<ContentItem> contents, params Type[] excludedContentTypes) =>
        EnqueueContent([.. contents.AppendItemsByContentType().Select(item => item.Content)], excludedContentTypes);

    public void EnqueueContent(IContent content, params Type[] excludedContentTypes) => EnqueueContent([content], excludedContentTypes);

    public async Task ClaimEnqueuedContentAsync()
    {
        var contents = CashAndMore.Gather([.. _enqueuedContents]);
        _enqueuedContents.Clear();
        foreach (var content in contents)
            await Claim(content, null);
    }

    /// Two windows of one kind share a model: the second waits for the first, also when different callers asked for them. What the player
    /// takes from a window that has stopped the game, such as the shop, is shown there, while other gifts wait for the street.
    private Task Claim(IContent content, Action? onClaimed)
    {
        var isNext = views.CurrentViewName == _gift.View;
        var isTaken = IsWindowOpen && (!isNext || _gift.IsTaken);
        if (!isTaken || isNext)
            return _last = ClaimAfter(_last, content, isTaken, onClaimed);
        var taken = ClaimAfter(Task.CompletedTask, content, isTaken, onClaimed);
        _last = Task.WhenAll(_last, taken);
        return taken;
    }

    private bool IsWindowOpen => !views.IsCurrentViewBattleScreen && Clock.Scale == 0;

    private async Task ClaimAfter(Task before, IContent content, bool isTaken, Action? onClaimed)
    {
        await before;
        // The window that is open now may be other news, which has come between two gifts.
        if (!hands.AreAtRest && !(isTaken && IsWindowOpen) && claimers.Any(claimer => claimer.Knows(content)))
            await Wait.Until(() => hands.AreAtRest);
        var isSeen = false;
        try
        {
            foreach (var claimer in claimers)
            {
                var claim = claimer.HandleClaimAsync(content);
                if (!claim.IsCompleted)
                    _gift = (views.CurrentViewName, isTaken);
                isSeen |= await claim;
            }
            if (isSeen)
                onClaimed?.Invoke();
        }
        catch (Exception error)
        {
            // The player owns the content all the same, and callers that wait for the window continue.
            DevLogs.LogException(error);
        }
    }
}
