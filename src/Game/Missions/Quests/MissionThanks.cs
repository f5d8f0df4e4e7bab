namespace Korrin.Missions;

/// Shows the player what a mission has paid.
public sealed class MissionThanks(
    PendingThanks pending,
    IContentClaimController claims,
    ISignalObserver signals,
    IHeroHands hands,
    IViewNavigationTrackingService views,
    WatchedScenes watched
)
{
    /// Seconds in which the player sees the last hit of the mission.
    private const float EndSeconds = 2.5f;

    /// Seconds within which the hero has to come to rest for a window with cash. Others see a toast in passing.
    private const float RestSeconds = 2;

    /// Seconds for which cash counts up before the next step begins.
    private const float CountSeconds = 3.5f;

    /// Call it before the reward is given: its cash is counted on the screen when the player has been thanked. After a defeat there is only a
    /// toast, because nobody wants to see confetti then.
    public void Say(LocalizationId title, IReadOnlyList<IContent> reward, bool isAfterDefeat = false)
    {
        pending.Cash.Value += reward.Sum(content => content is ResourceContent { Resource: Cash cash } ? cash.Amount : 0);
        pending.Await(Thank(title, reward, isAfterDefeat)).Forget();
    }

    private async Task Thank(LocalizationId title, IReadOnlyList<IContent> reward, bool isAfterDefeat)
    {
        await Wait.Seconds(EndSeconds);
        // Cash needs no window of its own beside a new hero or gadget.
        var isInPassing = isAfterDefeat || reward.Any(content => content is IUniqueContent);
        if (!isInPassing)
        {
            await Wait.Until(() => hands.AreAtRest, RestSeconds);
            isInPassing = !hands.AreAtRest;
        }
        claims.EnqueueContent(reward, isInPassing ? [typeof(ResourceContent)] : []);
        await claims.ClaimEnqueuedContentAsync();
        if (!isInPassing || !isAfterDefeat && !reward.Any(content => content is ResourceContent { Resource: Cash }))
            return;
        await Wait.Until(() => views.IsCurrentViewBattleScreen && !watched.IsHeroTaken);
        pending.Cash.Value = 0;
        signals.Fire(ThanksToast.For(title, "quest", reward));
        await Wait.Seconds(CountSeconds);
    }
}
