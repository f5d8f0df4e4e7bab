namespace Korrin.UI.ViewMediators;

/// Once in a while a skill is learnt for free. The further down its tree it stands, the longer the next free one waits.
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
