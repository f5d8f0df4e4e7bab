namespace Korrin.Tests.Start;

public sealed class SavedCalendarTests : IDisposable
{
    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*"))
            File.Delete(file);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(24 * 60, true)]
    public void A_restart_brings_the_next_gift_only_on_the_next_day(int minutes, bool hasGift)
    {
        DateTime left;
        using (var game = new RunningGame(new FileValues(_file)) { Mission = "Dibs" }.UntilPlay())
        {
            game.Services.Get<IDailyRewardSequenceService>().CollectCurrentDailyReward(DailyRewardSequenceId.Weekly);
            game.Update(2);
            left = Clock.UtcNow;
        }

        using var later = new RunningGame(new FileValues(_file), at: left.AddMinutes(minutes)).UntilPlay();
        Assert.Equal(hasGift, later.Services.Get<IDailyRewardSequenceProvider>().Get(DailyRewardSequenceId.Weekly).HasRewardToCollect);
    }

    [Fact]
    public void An_evening_in_another_year_keeps_nobody_waiting()
    {
        var camp = new CampSetId("SyndicateCamp");
        using (var game = new RunningGame(new FileValues(_file)) { Mission = "Dibs" }.UntilPlay())
        {
            game.Services.Get<IDailyRewardSequenceService>().CollectCurrentDailyReward(DailyRewardSequenceId.Weekly);
            var newt = game.Services.Get<IPetCollectionService>().Capture(new("Lampnewt"));
            while (!newt.IsUpgrading)
                game.Services.Get<IPetCollectionService>().TryCare(newt.InstanceId);

            var state = game.State;
            foreach (var gifts in state.DailyRewardSequenceSet.DailyRewardSequences)
                gifts.Timer.StartTime = gifts.Timer.StartTime.AddYears(9);
            state.Pets.Creatures[0].UpgradeEndUtcTicks += TimeSpan.FromDays(3000).Ticks;
            state.CampSet.Add(camp, 0, new DateTimeOffset(Clock.UtcNow.AddYears(9)).ToUnixTimeSeconds());
            state.CampSet.GetState(camp).FirstSeenTimestamps[1] = long.MaxValue;
            state.TimerSetState.FreeSkillTime = Clock.UtcNow.AddYears(9);
            game.Services.Get<IGameStateStorage>().Save();
            game.Update(2);
        }

        using var later = new RunningGame(new FileValues(_file)).UntilPlay();
        Assert.True(later.Services.Get<IDailyRewardSequenceProvider>().Get(DailyRewardSequenceId.Weekly).HasRewardToCollect);
        Assert.Equal(PetGrowthStage.Young, later.Services.Get<IPetCollectionService>().Pets[0].GrowthStage);
        Assert.True(later.State.TimerSetState.FreeSkillTime < Clock.UtcNow);
        Assert.Equal(0, later.State.CampSet.GetState(camp).CompletionTimestamps[0]);
        Assert.True(later.Services.Get<ICampMissionProgressService>().IsFirstSpawnDelayElapsed(camp, 1, 600));
        Assert.NoErrors(later.Errors);
    }
}
