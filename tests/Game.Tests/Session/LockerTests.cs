using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class LockerTests
{
    [Fact]
    public void Salt_throws_the_hero_back_until_the_district_is_open()
    {
        using var game = new RunningGame().UntilPlay();
        var lockers = game.Services.Get<IDistrictLockersStorage>();
        Assert.True(lockers.TryGet(new("SandIsland"), out var island));
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var middle = Places.Get(new("BlueDomes")).Position;
        var health = hero.State.Health.CurrentValue;
        hero.Body.Transform.Position = Places.Get(new("FerrySteps")).Position + Vector3.Up;
        Assert.True(lockers.IsInsideAnyLocker(hero.Body.Position));
        game.Update(150);
        Assert.False(lockers.IsInsideAnyLocker(hero.Body.Position));
        Assert.True(hero.State.Health.CurrentValue < health);

        game.Services.Get<ISignalObserver>().Fire(new DisableDistrictLockerSignal(new("SandIsland")));
        Assert.False(island.Contains(middle));
        Assert.NoErrors(game.Errors);
    }

    /// A district that opens during the game looks for the hero at other moments than the rest.
    [Fact]
    public void Whoever_steps_over_a_border_and_back_is_where_he_was()
    {
        using var game = new RunningGame().UntilPlay();
        var present = game.Services.Get<IDistrictIdProvider>();
        var volumes = game.Services.Get<IDistrictVolumesStorage>();
        var body = game.Services.Get<IPlayerProvider>().Unit!.Body;
        var home = body.Position;
        var across = Places.Get(new("VeziQuay")).Position + Vector3.Up;
        var (own, other) = (volumes.FindByPosition(home)!, volumes.FindByPosition(across)!);
        Assert.NotEqual(own, other);
        other.Disable();
        game.Update(7);
        other.Enable();
        for (var i = 0; i < 15; i++)
        {
            body.Transform.Position = across;
            game.Update(5);
            body.Transform.Position = home;
            game.Update(60 + i);
            Assert.Equal(own.DistrictId, present.PlayerCurrentDistrictId);
        }
    }
}
