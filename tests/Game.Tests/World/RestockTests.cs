using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class RestockTests
{
    [Fact]
    public void Broken_barrels_are_replaced_behind_the_players_back()
    {
        using var game = new RunningGame { Mission = "Uphill" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.Update(60 * 6);
        var barrels = Scenes.Find<Restock>()!;
        barrels.Delay = 6;
        var barrel = barrels.FindAll<ThrowableEnvironment>(In.Children)[0];
        var home = barrel.Transform.Position;
        var count = barrels.FindAll<ThrowableEnvironment>(In.Children).Count;
        barrel.Transform.Position += Vector3.Forward * 9;
        barrel.Destroy();

        hero.Body.Transform.Position = home + new Vector3(3, 1, 0);
        game.Update((int)(barrels.Delay + 10) * 60);
        Assert.DoesNotContain(Whole(), thing => Vector3.Distance(thing.Transform.Position, home) < 0.1f);

        hero.Body.Transform.Position = Places.Get(new("StationFive")).Position + Vector3.Up;
        game.Update(60 * 6);
        Assert.Contains(Whole(), thing => Vector3.Distance(thing.Transform.Position, home) < 0.1f);
        Assert.Equal(count, Whole().Count());
        Assert.NoErrors(game.Errors);

        IEnumerable<ThrowableEnvironment> Whole() => barrels.FindAll<ThrowableEnvironment>(In.Children).Where(thing => !thing.IsDestroyed);
    }
}
