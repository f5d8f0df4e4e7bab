using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Belongings;

public sealed class LentHero
{
    [Fact]
    public void Goes_home_when_the_job_is_over_however_that_comes_and_not_before()
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        var courier = new Courier(game);
        var jobs = game.Services.Get<ISideQuestService>();
        var squad = game.Services.Get<IHeroesSquadService>();
        var player = game.Services.Get<IPlayerProvider>();
        var own = squad.SelectedMember.CharacterId;
        var all = Squad();
        Assert.True(all.Count > 2);

        Borrow();
        game.Services.Get<ISignalObserver>().Fire(new OpenBeachBasketLootBoxSignal(1));
        game.Update(60);
        Assert.Equal("Ruvizuri", squad.SelectedMember.CharacterId.ToString());
        player.Unit!.DeathHandler.ForceDeath();
        ComeBack("After a fall");

        Borrow();
        courier.Appear(Places.Get(new("PaperclipPlaza")).Position);
        ComeBack("After a walk");
        Assert.NoErrors(game.Errors);

        List<CharacterId> Squad() => [.. squad.Members.Select(member => member.CharacterId)];

        void Borrow()
        {
            var chain = new MissionChainId("SpecialDelivery");
            courier.WaitFor("The board is free", () => !jobs.HasAcceptedMission());
            var progress = game.State.SideQuestSetProgress.MissionChainSetProgress;
            progress.RemoveAll(entry => entry.ChainId == chain);
            progress.Add(new() { ChainId = chain, CompletedMissionsAmount = 1 }); // hers is the second
            game.Services.Get<ITriggerService>().Trigger(chain);
            courier.WaitFor("The job", () => jobs.HasAcceptedMission());
            courier.Appear(Places.Get(new("EncoreTheatre")).Position);
            courier.WaitFor("She comes along", () => squad.SelectedMember.CharacterId == new CharacterId("Ruvizuri"));
            courier.SkipCutscene();
        }

        void ComeBack(string when)
        {
            courier.WaitFor(
                $"{when} the hero is there",
                () => !jobs.HasAcceptedMission() && player.Unit is { State.IsDead: false, IsActive: true }
            );
            game.Update(60);
            Assert.Equal(own, squad.SelectedMember.CharacterId);
            Assert.Equal(all, Squad());
            Assert.Equal(own.ToString(), player.Unit!.Stats.Preset.Id.ToString());
        }
    }
}
