using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Playthroughs.Pairs;
using Korrin.Tests.Start;
using Korrin.UI;
using Korrin.World;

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

    /// Ridi Vir comes along on the story's way to the roof. Before that way the player takes a job that needs a wand.
    [Fact]
    public void Hides_nobody_who_holds_a_wand()
    {
        using var play = AcceptRidiVir();
        play.Get<IEquipmentService>().TryAddEquipment(new("Wand_Pointer"), equipImmediately: true); // the story has made Almo choose one
        play.TakeJob("SpecialDelivery", "WanderingChimney");
        var pot = Scenes.FindAll<HangsOnWand>().MinBy(thing => Vector3.Distance(thing.Transform.Position, play.Courier.Position))!;
        for (var presses = 0; presses < 12 && !pot.IsCarried; presses++)
        {
            play.Courier.Appear(pot.Transform.Position + new Vector3(2, 0, 2));
            play.Press("NextHero");
            play.Wait(1);
        }
        Assert.True(
            pot.IsCarried,
            $"Nobody can lift the pot. The squad is {string.Join(", ", play.Squad.Members.Select(member => member.CharacterId))}."
        );
    }

    [Fact]
    public void Hides_nobody_who_may_ride_the_newt()
    {
        using var play = AcceptRidiVir();
        var pets = play.Get<IPetCollectionService>();
        var newt = pets.Capture(new("Lampnewt"));
        for (var meals = 0; meals < 40 && newt.GrowthStage != PetGrowthStage.Adult; meals++)
        {
            pets.TryCare(newt.InstanceId);
            pets.SpeedUpUpgrade(newt.InstanceId);
        }
        pets.TrySetActiveCompanion(newt.InstanceId);
        play.TakeJob("FourFeet", "NotAHorse");
        play.Wait(3);
        Moments.All.Single(one => one.Name == "OnPet").Begin(play);
    }

    /// The job's fight offers Ruvizuri to those whom she has not joined.
    [Fact]
    public void Hides_no_friend_who_would_be_offered_as_a_guest()
    {
        using var play = AcceptRidiVir("Ruvizuri");
        play.TakeJob("SpecialDelivery", "Autograph");
        var views = play.Get<IViewNavigationTrackingService>();
        for (var half = 0; half < 20; half++)
        {
            Assert.NotEqual("TryHeroScreenViewMediator", views.CurrentViewName);
            play.Wait(0.5f);
        }
    }

    /// The player changes to two others while the guest is there. Wounds stay, and so do the hero in play and everybody's energy when the
    /// guest leaves.
    [Fact]
    public void Leaves_whoever_is_in_play_alone()
    {
        using var play = AcceptRidiVir("Ruvizuri");
        var own = play.Squad.Members.Select(member => member.CharacterId).Where(hero => hero != new CharacterId("RidiVir")).ToArray();
        Assert.True(own.Length > 2);
        foreach (var hero in own.Append(new("Ruvizuri")))
        {
            play.Send($"{hero}");
            Assert.Equal(hero, new CharacterId(play.Hero.Stats.Preset.Id));
        }
        play.Hero.State.ReceiveSkillEnergy(1000);
        play.Get<ISignalObserver>().Fire(new MissionRestartSignal(MissionRestartReason.RestartMission));
        play.Wait(1);
        Assert.Equal("Ruvizuri", $"{play.Hero.Stats.Preset.Id}");
        Assert.True(play.Hero.State.HaveEnoughSkillEnergy());
        Assert.All(play.Squad.Members, member => Assert.Equal(100, member.SkillEnergy.Value));
        Assert.Equal(own.OrderBy(hero => $"{hero}"), play.Squad.Members.Select(member => member.CharacterId).OrderBy(hero => $"{hero}"));
    }

    /// The player's own hero stands beside the guest then, and takes his place when he leaves.
    [Fact]
    public void Leaves_nobody_there_twice_while_the_whole_squad_fights()
    {
        using var play = AcceptRidiVir();
        play.Get<HeroesTeamManager>().IsEnabled = true;
        play.Hero.State.Attributes.TryApply(UnitAttributesUtility.InBattle);
        play.Wait(0.5f);
        var friends = play.Get<ICompanionsManager>();
        Assert.Contains(friends.Companions, friend => friend.Stats.Preset.Id == "Companion_Zidavo");
        play.Get<ISignalObserver>().Fire(new MissionRestartSignal(MissionRestartReason.RestartMission));
        play.Wait(0.2f);
        Assert.Equal("Zidavo", $"{play.Hero.Stats.Preset.Id}");
        Assert.DoesNotContain(friends.Companions, friend => friend.Stats.Preset.Id == "Companion_Zidavo");
    }

    /// Almo flies Saffi's race.
    [Fact]
    public void Is_in_play_again_after_another_s_race()
    {
        using var play = AcceptRidiVir();
        var jobs = play.Get<ISideQuestService>();
        play.TakeJob("SpecialDelivery", "BestOfThree");
        play.Courier.WaitFor("The race", () => FindRing() is not null && play.Courier.IsFlying, 90, Press);
        play.Wait(4);
        play.Courier.WaitFor(
            "The last ring",
            () => FindRing() is null,
            60,
            () => play.Hero.Body.Transform.Position = FindRing()!.Transform.Position
        );
        play.Courier.WaitFor("The job is over", () => !jobs.HasAcceptedMission(), 60, Press);
        play.Wait(5);
        Assert.Equal("RidiVir", $"{play.Squad.SelectedMember.CharacterId}");

        void Press() // through the talks
        {
            if (Clock.Frame % 60 == 0)
                play.Game.Player.Press("Interaction");
        }

        static RaceCheckpointController? FindRing() =>
            Scenes.FindAll<RaceCheckpointController>().Find(ring => ring.State == CheckpointState.ReadyToCollect);
    }

    [Fact]
    public void Costs_a_guest_no_energy()
    {
        using var play = AcceptRidiVir();
        play.Hero.State.ReceiveSkillEnergy(1000);
        play.Get<LentHeroes>().Lend(this, new(new("Vuvivor"), 1), []);
        play.Wait(1);
        play.Get<LentHeroes>().TakeBack(this);
        play.Wait(1);
        Assert.All(play.Squad.Members, member => Assert.Equal(100, member.SkillEnergy.Value));
    }

    [Fact]
    public void Leaves_the_next_day_to_whom_the_player_changed_to()
    {
        using var play = AcceptRidiVir();
        for (var presses = 0; presses < 12 && play.Hero.Stats.Preset.Id != "Vezi"; presses++)
        {
            play.Press("NextHero");
            play.Wait(1);
        }
        play.StartAnew();
        Assert.Equal("Vezi", $"{play.Hero.Stats.Preset.Id}");
    }

    private static Evening AcceptRidiVir(string? friend = null)
    {
        var play = Evening.After(new("ViewFromAbove") { Stage = 2 });
        if (friend is not null)
            play.Get<IContentService>().TryApplyContent(new CharacterContent(new(friend), 1));
        var views = play.Get<IViewNavigationTrackingService>();
        play.Courier.WaitFor("The offer", () => views.CurrentViewName == "TryHeroScreenViewMediator", 20);
        play.Wait(1);
        play.Game.Player.Press("Interaction");
        play.Courier.WaitFor("The street", () => play.IsInStreet, 10);
        play.Wait(1);
        Assert.Equal("RidiVir", $"{play.Squad.SelectedMember.CharacterId}");
        return play;
    }
}
