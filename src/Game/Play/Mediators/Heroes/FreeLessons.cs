namespace Korrin.UI.ViewMediators;

/// From time to time a skill can be learnt for free.
public sealed class FreeLessons(
    IGameStateStorage gameStateStorage,
    IDateTimeProvider dateTimeProvider,
    ISkillScreenAdsConfiguration skillScreenAdsConfiguration
)
{
    public TimeSpan TimeToNext => gameStateStorage.Get().TimerSetState.FreeSkillTime - dateTimeProvider.UtcNow;

    public void Take()
    {
        gameStateStorage.Get().TimerSetState.FreeSkillTime = dateTimeProvider.UtcNow.AddMinutes(
            skillScreenAdsConfiguration.CooldownMinutes
        );
        gameStateStorage.Save();
    }
}
