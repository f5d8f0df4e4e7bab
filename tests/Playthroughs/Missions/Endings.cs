using Korrin.Missions;
using Korrin.Playthroughs.Pairs;
using Korrin.Tests.Start;
using Korrin.UI;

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

    [Fact]
    public void Whoever_has_saved_a_cook_need_not_wait_for_his_thanks()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var (cook, popup, paid) = BeginLuggageCheck(game, courier);
        courier.WaitFor(
            "The cook is safe",
            () => !popup.DefendMissionActivated.Value,
            80,
            () =>
            {
                hero.Health.Restore();
                cook.Health.Restore();
            }
        );
        courier.Appear(Places.Get(new("NoonGong")).Position + Vector3.Right * 100);
        Assert.Single(paid);
        Assert.NoErrors(game.Errors);
    }

    /// The hero is knocked down, and loses the last health half a second before the end.
    [Fact]
    public void Whoever_falls_in_the_last_second_of_a_won_defence_gets_up_again()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var defeats = 0;
        game.Services.Get<ISignalObservable>().Subscribe<RevivePlayerFailSignal>(() => defeats++);
        var (cook, popup, paid) = BeginLuggageCheck(game, courier);
        var (isDown, isHit) = (false, false);
        courier.WaitFor(
            "The cook is safe",
            () => paid.Count > 0,
            80,
            () =>
            {
                cook.Health.Restore();
                if (!isHit)
                    hero.Health.Restore();
                if (!isDown && popup.TimeLeft.Value > popup.Duration.Value - 1.1f)
                {
                    isDown = true;
                    Hit(5, DamageAttributesUtility.KnockDown);
                }
                else if (!isHit && popup.TimeLeft.Value > popup.Duration.Value - 0.5f)
                {
                    isHit = true;
                    Hit(9999);
                }
            }
        );
        Assert.True(isHit);
        game.Update(240);
        Assert.Equal((0, false), (defeats, hero.HasAnyAttribute(UnitAttributesUtility.DeadAttributes)));

        void Hit(int damage, params DamageAttribute[] attributes) =>
            game
                .Services.Get<IActiveEnemyProvider>()
                .AliveEnemies[^1]
                .CombatManager.SendDamage(
                    new DamageObject
                    {
                        Data = new() { Damage = damage, Attributes = [.. attributes] },
                    },
                    [hero]
                );
    }

    /// In the story, and in a job that goes on after the fight.
    [Theory]
    [InlineData("Dibs", 4)]
    [InlineData("SupperAtSeven", 0, "TooMuchPepper")]
    public void Whoever_falls_with_the_last_enemy_has_won_and_goes_on(string mission, int stage, string? job = null)
    {
        using var play = Evening.After(new(mission) { Stage = stage });
        if (job is not null)
            play.TakeJob("SoupWithOpinions", job);
        var defeats = 0;
        play.Get<ISignalObservable>().Subscribe<RevivePlayerFailSignal>(() => defeats++);
        play.Courier.WaitFor("The enemies", () => FindFoes().Length > 0);
        play.Wait(1);
        play.Hero.DeathHandler.ForceDeath();
        play.Courier.WaitFor(
            "The last one falls",
            () => !play.Hero.State.IsDead,
            1,
            () => Array.ForEach(FindFoes(), foe => foe.DeathHandler.ForceDeath())
        );
        play.Wait(3);
        Assert.Equal(0, defeats);
        Assert.Equal(job is not null, play.Get<ISideQuestService>().HasAcceptedMission());
        Assert.NoErrors(play.Game.Errors);

        IUnit[] FindFoes() =>
            [
                .. play.Get<IActiveEnemyProvider>()
                    .AliveEnemies.Where(foe =>
                        !Courier.IsOfTheStreet(foe) && Vector3.Distance(foe.Body.Position, play.Courier.Position) < 90
                    ),
            ];
    }

    /// The player begins the job again with the pot in hand, which has not been won back yet then.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_job_that_begins_again_takes_back_what_it_gave(bool isAnotherDay)
    {
        using var play = Evening.After(Past.Late);
        var items = play.Get<IWorldCollectablesProgressService>();
        play.TakeJob("SoupWithOpinions", "TooMuchPepper");
        new Courier(play.Game) { IsLearnt = true }.FightUntilMark(IndicatorType.Delivery);
        play.Wait(1);
        Assert.True(items.IsCarried(new("SoupPot")));
        if (isAnotherDay)
            play.StartAnew();
        else
            play.Get<SideQuestsController>().BeginAgain();
        play.Wait(3);
        Assert.True(play.Get<ISideQuestService>().HasAcceptedMission());
        Assert.False(play.Get<IWorldCollectablesProgressService>().IsCarried(new("SoupPot")));
    }

    /// The last parcel is in the receiver's hands, and paid. Then the player restarts the story.
    [Theory]
    [InlineData("ParcelRivetRow", 1)]
    [InlineData("Express", 5)]
    public void A_paid_job_counts(string job, int parcels)
    {
        using var play = Evening.After(new("Heavy"));
        var items = play.Get<IWorldCollectablesProgressService>();
        play.TakeJob("StreetJobs", job);
        var deeds = play.Game.State.InternalStats.ActivityAmount;
        for (var left = parcels; left > 0; left--)
        {
            play.Courier.WaitFor("A parcel", () => items.IsCarried(new("Parcel")));
            play.Courier.ComeToDelivery();
            play.Courier.WaitFor("It is handed over", () => !items.IsCarried(new("Parcel")));
        }
        play.Courier.WaitFor("It is earned", () => play.Get<ISideQuestService>().IsEarned, 20);
        play.Get<IMissionRestartService>().InitiateRestart();
        play.Wait(5);
        Assert.Equal(deeds + 1, play.Game.State.InternalStats.ActivityAmount);
    }

    /// The chimney pot still slides into its place when the player quits.
    [Fact]
    public void Whoever_has_led_the_pot_home_gets_the_whole_reward()
    {
        using var play = Evening.After(new("Heavy"));
        play.Get<IEquipmentService>().TryAddEquipment(new("Wand_Pointer"), equipImmediately: true);
        play.Send("WizardMain");
        play.TakeJob("SpecialDelivery", "WanderingChimney");
        var salt = play.Game.State.Inventory.Toxin.Amount;
        var hearth = Assets.Load<MissionConfig>("Missions/Jobs/WanderingChimney").Get(new("Hearth")).Position;
        play.Courier.WaitFor("The pot is at home", () => play.Get<ISideQuestService>().IsEarned, 60, () => play.Courier.Steer(hearth));
        play.StartAnew();
        Assert.Equal(salt + 5, play.Game.State.Inventory.Toxin.Amount);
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

    [Fact]
    public void Whoever_restarts_the_last_talk_is_called_once_after_it()
    {
        using var game = new RunningGame { Mission = "NothingUrgent", Stage = 7 }.UntilLogin();
        var courier = new Courier(game);
        var story = game.Services.Get<MainQuestChainsProgressService>();
        var calls = 0;
        game.Services.Get<ISignalObservable>()
            .Subscribe<WalkieTalkieMessageSignal>(call => calls += call.Message == new LocalizationId("say/OttiSkill") ? 1 : 0);
        courier.WaitFor("The talk", () => game.Services.Get<WatchedScenes>().IsTalk);
        game.Services.Get<IMissionRestartService>().InitiateRestart();
        game.Update(Second);
        Assert.Equal(0, calls);
        courier.WaitFor("The mission is complete", () => story.GetCompletedMissionAmount() == 1, 20);
        game.Update(Second);
        Assert.Equal(1, calls);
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

    /// Stewards fall upon a cook in the street, and the hero is there.
    private static (IUnit Cook, DefendObjectMissionPopupViewModel Popup, List<IMissionInfo> Paid) BeginLuggageCheck(
        RunningGame game,
        Courier courier
    )
    {
        var scuffles = game.Services.Get<IEncountersService>();
        var popup = game.Services.Get<IWindowProvider>().GetPopup<DefendObjectMissionPopupViewModel>(asSingle: true);
        var stand = Places.Get(new("NoonGong")).Position;
        courier.Appear(stand + new Vector3(-65, 0, -20));
        courier.WaitFor("The stewards", () => scuffles.CurrentEncounterId == new MissionId("LuggageCheck"), 90);
        courier.Appear(stand + new Vector3(6, 0, 3));
        courier.WaitFor("The fight", () => popup.DefendMissionActivated.Value, 30);
        var paid = new List<IMissionInfo>();
        scuffles.OnEncounterCompleted += paid.Add;
        return (game.Services.Get<INPCProvider>().Units.First(unit => unit.Stats.Preset.Id.ToString() == "NoodleCook"), popup, paid);
    }
}
