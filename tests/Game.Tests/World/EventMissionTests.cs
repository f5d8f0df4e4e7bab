using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class EventMissionTests
{
    private static readonly MissionChainId Deliveries = new("SpecialDelivery");

    [Fact]
    public void Whoever_keeps_delivering_is_thanked_and_gets_a_coat()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var events = game.Services.Get<EventMissions>();
        var thanks = new List<int>();
        var words = 0;
        game.Services.Get<ISignalObservable>().Subscribe<ShowRewardNotificationSignal>(news => thanks.Add(news.RewardContent.Count));
        game.Services.Get<ISignalObservable>().Subscribe<ShowTextNotificationSignal>(_ => words++);
        var salt = game.State.Inventory.Toxin.Amount;

        foreach (var (level, gain) in new[] { (1, 0), (2, 0), (3, 15), (4, 15), (5, 15), (7, 45), (9, 45) })
        {
            events.Complete(Deliveries, level);
            Assert.Equal(salt + gain, game.State.Inventory.Toxin.Amount);
        }
        Assert.Equal([1, 1], thanks);
        Assert.True(game.Services.Get<ICharacterSkinUnlockerSetProvider>().Get().FindUnlocker(new("vuvivor_post_brigade"))!.CanUnlock());

        words = 0;
        events.Fail(Deliveries, 3);
        events.Fail(Deliveries, 7);
        events.Complete(new("StreetJobs"), 3);
        Assert.Equal((1, salt + 45), (words, game.State.Inventory.Toxin.Amount));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Every_scuffle_brings_Saffis_bet_nearer()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var scuffles = game.Services.Get<IEncountersConfigurationSet>().GetAllEncounters();
        foreach (var scuffle in scuffles)
            game.Services.Get<Deeds>().MissionCompleted(new MissionInfo(MissionFamily.Encounter, scuffle.MissionConfig));
        var bet = game.State.CharacterSkinUnlockerSet.GoalUnlockers.Single(goal =>
            goal.CharacterSkinId == new CharacterSkinId("wizard_girl_won_bet")
        );
        Assert.Equal(scuffles.Count, bet.Goals.Single().Current);
    }
}
