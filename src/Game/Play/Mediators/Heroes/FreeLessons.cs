namespace Korrin.UI.ViewMediators;

/// From time to time a skill can be learnt for free. The lower a skill is in its tree, the longer the wait for the next free one.
public sealed class FreeLessons(
    IGameStateStorage gameStateStorage,
    IDateTimeProvider dateTimeProvider,
    ISkillScreenAdsConfiguration skillScreenAdsConfiguration
)
{
    public TimeSpan TimeToNext => gameStateStorage.Get().TimerSetState.FreeSkillTime - dateTimeProvider.UtcNow;

    /// Row 1 holds the first skills that cost something.
    public void Take(int row)
    {
        gameStateStorage.Get().TimerSetState.FreeSkillTime = dateTimeProvider.UtcNow.AddMinutes(
            skillScreenAdsConfiguration.CooldownMinutes * Math.Max(1, row)
        );
        gameStateStorage.Save();
    }
}
