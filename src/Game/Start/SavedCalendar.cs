using Korrin.Common.Metagame.State.Pets;

namespace Korrin.Infrastructure;

/// Repairs times in the saved game that lie in the future because the computer's calendar was wrong. Waiting for them could take years:
/// what began in the future is over, and what ends later than it can last ends now.
public sealed class SavedCalendar(PetSetConfiguration pets, IDateTimeProvider dateTimeProvider)
{
    /// The longest possible wait for the next ad or flight, time zones included.
    private static readonly TimeSpan LongestRest = TimeSpan.FromDays(2);

    public void BringBack(GameState state)
    {
        var now = dateTimeProvider.UtcNow;
        var seconds = new DateTimeOffset(now).ToUnixTimeSeconds();
        var timers = state
            .DailyRewardSequenceSet.DailyRewardSequences.Select(gifts => gifts.Timer)
            .Concat(state.OfferSet.Offers.Select(offer => offer.Timer));
        foreach (var timer in timers.Where(timer => timer.StartTime > now))
            timer.StartTime = now - timer.Duration;
        foreach (var camps in state.CampSet.CompletedMissions)
        foreach (var moments in new[] { camps.CompletionTimestamps, camps.FirstSeenTimestamps })
        foreach (var (camp, _) in moments.Where(moment => moment.Value > seconds).ToList())
            moments[camp] = 0;
        foreach (var pet in state.Pets.Creatures.Where(pet => pets.Has(pet.PetId)))
            BringBack(pet, now);
        foreach (var timer in state.TimerSetState.CharacterUnlockTimers)
            timer.AdRefreshTime = End(timer.AdRefreshTime);
        state.TimerSetState.FreeSkillTime = End(state.TimerSetState.FreeSkillTime);
        state.ShopState.AdRefreshTime = End(state.ShopState.AdRefreshTime);
        foreach (var hero in state.CharacterSet.Characters.Concat(state.CharacterSet.TemporaryCharacters))
            hero.FlyEnergy.RestoreTime = End(hero.FlyEnergy.RestoreTime);
        if (state.LoginLog.DailyLog.LastTimestamp > now)
            state.LoginLog.DailyLog.LastTimestamp = default;

        DateTime End(DateTime end) => end > now + LongestRest ? default : end;
    }

    private void BringBack(PetInstanceData pet, DateTime now)
    {
        var longest = pets.GetConfig(pet.PetId).GetUpgradeDurationSeconds((PetGrowthStage)pet.CurrentStage + 1);
        if (pet.UpgradeEndUtc > now.AddSeconds(longest))
            pet.UpgradeEndUtcTicks = now.Ticks;
        pet.LastCareAtUtcTicks = Math.Min(pet.LastCareAtUtcTicks, now.Ticks);
    }
}
