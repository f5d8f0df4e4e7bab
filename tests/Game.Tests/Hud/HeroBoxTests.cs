using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Tests.Hud;

public sealed class HeroBoxTests
{
    [Fact]
    public void Whoever_opens_the_crate_lets_a_hero_out_for_good()
    {
        using var game = new RunningGame().UntilPlay();
        var boxes = game.Services.Get<IHeroBoxService>();
        var characters = game.Services.Get<ICharacterProvider>();
        var crate = boxes.FindHeroBox(new("Zarirovid"))!;
        Assert.NotNull(boxes.FindHeroBox(new("WizardCompanion")));
        Assert.False(characters.Get(new("Zarirovid")).IsObtained);

        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.Body.Transform.Position = crate.Transform.Position + Vector3.Forward * 1.4f + Vector3.Up * 0.2f;
        for (var i = 0; i < 240 && !characters.Get(new("Zarirovid")).IsObtained; i++)
        {
            if (i % 30 == 20)
                game.Player.Press("Interaction");
            game.Update();
        }
        Assert.True(characters.Get(new("Zarirovid")).IsObtained);
        game.Update(60);
        Assert.Null(boxes.FindHeroBox(new("Zarirovid")));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void The_way_to_a_crate_is_marked_above_deck_only()
    {
        using var game = new RunningGame().UntilPlay();
        var marks = game.Services.Get<IViewportIndicatorsService>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!.Body.Transform;
        var street = hero.Position;
        game.Services.Get<IHeroBoxService>().FindHeroBox(new("Zarirovid"))!.EnableHighlight();
        foreach (var (place, isMarked) in new[] { (street, true), (Places.Get(new("PilotHouse")).Position, false), (street, true) })
        {
            hero.Position = place;
            game.Update(90);
            Assert.Equal(isMarked, marks.Marks.Any(mark => mark.Id.Value.Contains("Zarirovid", StringComparison.Ordinal)));
        }
    }

    [Fact]
    public void The_way_to_a_crate_is_still_marked_tomorrow()
    {
        var values = new MemoryValues();
        using (var game = new RunningGame(values).UntilPlay())
        {
            game.Update(60);
            Assert.False(IsMarked(game));
            game.Services.Get<IHeroBoxService>().ShowWay(new("Zarirovid"));
            game.Update(60);
            Assert.True(IsMarked(game));
        }
        using var next = new RunningGame(values).UntilPlay();
        next.Update(60);
        Assert.True(IsMarked(next));

        static bool IsMarked(RunningGame game) =>
            game.Services.Get<IHeroBoxService>().FindHeroBox(new("Zarirovid"))!.Get<BaseHeroSenseObject>().IsHighlighted;
    }

    [Fact]
    public void A_crate_comes_down_after_a_fight()
    {
        using var game = new RunningGame { Mission = "Below" }.UntilPlay();
        var roof = Crate(game).Transform.Position;
        var won = new MissionInfo(MissionFamily.Campaign, Assets.Load<MissionConfig>("Missions/Main/AllHands"));
        game.Services.Get<ISignalObserver>().Fire(new CampaignMissionCompleteStartSignal(won));
        game.Update(90);
        Assert.True(IsCalling(game));
        Assert.True(Vector3.Distance(roof, Crate(game).Transform.Position) > 20);

        // The box appears again after the next fight, but the joke does not.
        game.Update(300);
        game.Services.Get<ISignalObserver>().Fire(new CampaignMissionCompleteStartSignal(won));
        game.Update(90);
        Assert.False(IsCalling(game));
        Assert.NoErrors(game.Errors);

        static bool IsCalling(RunningGame game) =>
            game
                .Services.Get<IWindowProvider>()
                .GetPopup<HintsPopupViewModel>(true)
                .Bubbles.Any(bubble => bubble.MessageId.Value == "say/ZarirovidBox");
        static HeroLootBox Crate(RunningGame game) => game.Services.Get<IHeroBoxService>().FindHeroBox(new("Zarirovid"))!;
    }

    [Fact]
    public void What_was_opened_before_the_last_start_is_not_sensed_again()
    {
        var saved = new MemoryValues();
        var opened = 0;
        using (var game = new RunningGame(saved).UntilPlay())
        {
            var box = Scenes.FindAll<GraffitiLootBox>().First();
            opened = box.Id;
            game.State.LootBoxProgressState.OpenedGraffiti[box.SceneId!] = [opened];
            game.Services.Get<IGameStateStorage>().Save();
            game.Update(5);
        }
        using var again = new RunningGame(saved).UntilPlay();
        Assert.All(Scenes.FindAll<GraffitiLootBox>(), box => Assert.Equal(box.Id != opened, box.Get<HeroSenseGraffiti>().IsActive));
    }
}
