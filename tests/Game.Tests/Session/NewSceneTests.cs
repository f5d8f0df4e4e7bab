using Korrin.Cheats;
using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class NewSceneTests
{
    [Fact]
    public void The_city_makes_room_for_another_place_and_comes_back()
    {
        using var game = new RunningGame(hasPanel: true) { Mission = "Uphill" }.UntilPlay();
        game.Update(120);
        var options = game.Services.Get<QualityCheatOptions>();
        var player = game.Services.Get<IPlayerProvider>();
        var districts = game.Services.Get<IDistrictVolumesStorage>();
        var home = player.Unit!.Body.Position;
        Assert.NotNull(districts.FindByPosition(home));

        options.LoadEmptyScene();
        game.Update(600);
        Assert.Equal("Empty", Scenes.Active.Name);
        Assert.Null(districts.FindByPosition(home));
        Assert.True(
            player.Unit is { IsExist: true, State.IsOnGround: true },
            string.Join("\n", [$"The hero is at {player.Unit?.Body.Position}.", .. game.Errors.Take(5)])
        );

        options.LoadMainScene();
        game.Update(900);
        Assert.Equal("City", Scenes.Active.Name);
        Assert.NotNull(districts.FindByPosition(home));
        Assert.True(player.IsUnitExist);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_scene_that_is_added_leaves_the_city_as_it_is()
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        var companions = game.Services.Get<ICompanionsManager>();
        var breath = game.Services.Get<ICharacterFlyEnergyController>();
        var friend = companions.Spawn(game.Services.Get<ITemporaryCompanionsConfiguration>().Companions[0].CompanionModel);
        game.Update(120);
        var (signs, full) = (Signs(), breath.CurrentCharacterFlyEnergy);
        Assert.True(signs > 0 && full > 0);

        var loading = game.Services.Get<ISceneLoadService>().LoadAdditiveAsync("PuddleMatch");
        for (var i = 0; i < 600 && !loading.IsCompleted; i++)
            game.Update();
        game.Update(10);
        Assert.Equal((signs, full), (Signs(), breath.CurrentCharacterFlyEnergy));
        Assert.Contains(friend, companions.Companions);

        static int Signs() => Scenes.FindAll<BubbleWorldSpaceIndicator>().Count;
    }

    [Fact]
    public void Who_asks_for_the_other_half_of_the_day_finds_it_again_at_the_next_start()
    {
        var values = new MemoryValues();
        TimeMode asked;
        using (var game = new RunningGame(values) { Mission = "Uphill" }.UntilLogin())
        {
            game.Update(10);
            var first = game.Services.Get<ITimeModeProvider>().TimeModeSystem!.ActiveTimeMode;
            game.Services.Get<IEnvironmentService>().RequestNextTimeMode();
            asked = game.Services.Get<IEnvironmentService>().CurrentTimeMode;
            Assert.NotEqual(first, asked);
            game.Update(60);
        }
        using var next = new RunningGame(values) { Mission = "Uphill" }.UntilLogin();
        next.Update(10);
        Assert.Equal(asked, next.Services.Get<ITimeModeProvider>().TimeModeSystem!.ActiveTimeMode);
    }
}
