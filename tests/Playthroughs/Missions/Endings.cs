using Korrin.Missions;
using Korrin.Playthroughs.Pairs;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// What the player has done counts, whatever else happens just then. What was only begun does not.
public sealed class Endings
{
    private const int Second = 60;

    /// The enemies come to a hero who stays away from the middle of the scuffle.
    [Fact]
    public void A_scuffle_is_won_wherever_the_last_enemy_falls()
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        var courier = new Courier(game);
        var scuffles = game.Services.Get<IEncountersService>();
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var places = game.Services.Get<IEncountersConfigurationSet>();
        var paid = new List<IMissionInfo>();
        scuffles.OnEncounterCompleted += paid.Add;
        courier.WaitFor("A scuffle", () => scuffles.CurrentEncounterId is not null, 120);
        var place = places.GetAllEncounters().First(one => one.MissionConfig.MissionId == scuffles.CurrentEncounterId).MissionCenterPointId;
        courier.Appear(places.Get(place).Position + Vector3.Right * 18);
        var (cash, deeds) = (game.State.Inventory.Cash.Amount, game.State.InternalStats.ActivityAmount);
        for (var i = 0; i < 60 * Second && game.State.Inventory.Cash.Amount == cash; i++)
        {
            foreach (var enemy in enemies.AliveEnemies.ToArray())
                if (enemy.EnemyController?.EnemyGroup == new EnemyGroupId(place.ToString()) && enemy.Health.Normalize > 0)
                {
                    enemy.Health.Normalize = 0;
                    enemy.DeathHandler.ForceDeath();
                }
            game.Update();
        }
        game.Update(5);
        Assert.Single(paid);
        Assert.Equal(deeds + 1, game.State.InternalStats.ActivityAmount);
        Assert.NoErrors(game.Errors);
    }

    /// The parcel is in the receiver's hands, and paid. Then the player restarts the story.
    [Fact]
    public void A_paid_job_counts()
    {
        using var play = Evening.After(new("Heavy"));
        play.TakeJob("StreetJobs", "ParcelRivetRow");
        play.Wait(2);
        var deeds = play.Game.State.InternalStats.ActivityAmount;
        play.Courier.ComeToDelivery();
        play.Courier.WaitFor("It is earned", () => play.Get<ISideQuestService>().IsEarned, 20);
        play.Get<IMissionRestartService>().InitiateRestart();
        play.Wait(5);
        Assert.Equal(deeds + 1, play.Game.State.InternalStats.ActivityAmount);
    }

    /// At the end of the talk Saffi gives her hat away, or money to whoever has one already. The player restarts the mission before.
    [Fact]
    public void A_talk_that_is_broken_off_gives_nothing()
    {
        using var game = new RunningGame { Mission = "LoseNicely", Stage = 5 }.UntilLogin();
        new Courier(game).WaitFor("The talk", () => game.Services.Get<WatchedScenes>().IsTalk);
        game.Services.Get<IMissionRestartService>().InitiateRestart();
        game.Update(Second);
        Assert.DoesNotContain(new("Hat_Green"), game.State.Inventory.Equipment.EquipmentSet);
    }

    /// Otti explains a job while the story begins somewhere else.
    [Fact]
    public void A_job_begins_with_the_first_talk_about_it()
    {
        using var play = Evening.After(new("Heavy"));
        var story = play.Get<MainQuestChainsProgressService>();
        var otti = play.Get<IQuestGiverProvider>().Get(new("OttisCounter"));
        var talks = 0;
        otti.OnBeginInteraction += _ => talks++;
        play.Courier.Appear(otti.Transform.Position + otti.Transform.Forward * 2);
        play.Courier.Use();
        story.AcceptMission(play.Get<IMainQuestChainsDatabase>().GetAllChains().First(chain => !story.IsComplete(chain)).ChainId);
        play.Courier.WaitFor("The job", play.Get<ISideQuestService>().HasAcceptedMission, 30);
        Assert.Equal(1, talks);
    }

    /// The player restarts the mission in the middle of the talk that it begins with, or comes to that talk with a job: then the quest giver
    /// is already saying something else when the mission begins.
    [Theory]
    [InlineData("NothingUrgent", 1, "OttisCounter", false)]
    [InlineData("AFavourFirst", 0, "LokKitchen", true)]
    public void The_story_goes_on_only_after_its_own_talk(string mission, int stage, string speaker, bool hasJob)
    {
        using var game = new RunningGame { Mission = mission, Stage = stage }.UntilPlay();
        var courier = new Courier(game);
        var story = game.Services.Get<MainQuestChainsProgressService>();
        var giver = game.Services.Get<IQuestGiverProvider>().Get(new(speaker));
        var buttons = game.Services.Get<IInteractableButtonsService>().ActiveButtons;
        var (begun, heard) = (0, 0);
        giver.OnBeginInteraction += _ => begun++;
        giver.OnCompleteInteraction += _ => heard++;
        game.Update(5 * Second);
        if (hasJob)
        {
            game.Services.Get<ITriggerService>().Trigger(game.Services.SkipJobsTo(new("ParcelRivetRow"))!);
            courier.WaitFor("A job", game.Services.Get<ISideQuestService>().HasAcceptedMission);
            game.Update(3 * Second);
        }
        courier.Appear(giver.Transform.Position + giver.Transform.Forward * 13);
        courier.WaitFor(
            "A talk",
            () => begun == 1,
            20,
            () =>
            {
                courier.Steer(giver.Transform.Position);
                Press();
            }
        );
        if (!hasJob)
        {
            game.Update(Second);
            game.Services.Get<IMissionRestartService>().InitiateRestart();
        }
        courier.WaitFor("The talk is over", () => hasJob ? heard == 1 : !IsTalking(), 20);
        courier.WaitFor("The mission", () => story.AcceptedChain is not null, 20);
        game.Update(5 * Second);
        Assert.Equal((hasJob ? 1 : 0, stage), (heard, story.GetAcceptedMissionProgress().StagesComplete));

        courier.Appear(giver.Transform.Position + giver.Transform.Forward * 2);
        courier.WaitFor("The story's talk", () => story.GetAcceptedMissionProgress().StagesComplete > stage, 30, Press);
        Assert.Equal(2, begun);
        Assert.NoErrors(game.Errors);

        bool IsTalking() => game.Services.Get<IPlayerProvider>().Unit!.HasAttribute(UnitAttributesUtility.Talking);

        void Press()
        {
            if (Clock.Frame % 12 == 0 && buttons.Count > 0 && !IsTalking())
                game.Player.Press("Interaction");
        }
    }
}
