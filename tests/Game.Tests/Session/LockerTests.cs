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
}
