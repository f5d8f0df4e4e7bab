using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Tests.World;

/// Things whose look or behaviour changes from time to time.
public sealed class CityLooksTests
{
    [Fact]
    public void Streets_rest_while_the_player_is_below_deck()
    {
        using var game = new RunningGame().UntilPlay();
        var streets = Scenes.Find<CityTraffic>()!.SceneObject;
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var home = hero.Body.Position;
        Assert.True(streets.IsActive);
        hero.Body.Transform.Position = Places.Get(new("ChainLocker")).Position;
        game.Update(2);
        Assert.False(streets.IsActive);
        hero.Body.Transform.Position = home;
        game.Update(2);
        Assert.True(streets.IsActive);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_yard_is_furnished_when_its_camp_has_gone_and_sand_lies_about_in_bad_weather()
    {
        using var game = new RunningGame().UntilPlay();
        var crowd = game.Services.Get<ICityCrowdService>();
        var yard = Scenes.FindAll<CityStateSwitcherHandler>().Single(one => one.Id == "BranchOffice");
        Assert.False(crowd.IsBlocked(yard.Transform.Position));
        yard.SetState("Free");
        Assert.True(crowd.IsBlocked(yard.Transform.Position));
        Assert.True(yard.Find<HideShowAnimationObject>(In.AllChildren)!.Transform.Child(0).SceneObject.IsActive);
        yard.SetState("Held");
        Assert.False(crowd.IsBlocked(yard.Transform.Position));

        var heaps = Scenes.FindAll<CityStateSwitcherHandler>().Single(one => one.Id == "Drifts").Transform.Child(0).SceneObject;
        Assert.False(heaps.IsActive);
        game.Services.Get<ISignalBus>().Fire(new SetBadWeatherSignal(true));
        Assert.True(heaps.IsActive);
        game.Services.Get<ISignalBus>().Fire(new SetBadWeatherSignal(false));
        Assert.False(heaps.IsActive);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Benches_are_carried_off_at_night()
    {
        using var game = new RunningGame().UntilPlay();
        var things = Scenes.Find<DayAndNightThings>()!;
        var hours = game.Services.Get<ITimeModeProvider>().TimeModeSystem!;
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = Places.Get(new("DeckchairBeach")).Position;
        game.Update(30);
        foreach (var mode in new[] { TimeMode.Night, TimeMode.Day })
        {
            hours.SetTimeMode(mode);
            game.Update(30);
            Assert.Equal((mode == TimeMode.Day, mode == TimeMode.Night), (things.ByDay[0].IsActive, things.AtNight[0].IsActive));
        }
    }
}
