using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

public sealed class StillOnWalls
{
    private const int Walls = 40;
    private const float Tremble = 0.1f; // metres
    private static readonly Layers Houses = Layers.Of("Environment");

    /// Where the wall ends at his feet, he may hop on.
    [Fact]
    public void Who_lets_go_of_the_stick_rests_on_the_wall_until_he_jumps()
    {
        using var game = new RunningGame { Mission = "LoseNicely" }.UntilPlay();
        var player = game.Services.Get<IPlayerProvider>();
        foreach (var locker in Scenes.FindAll<DistrictLocker>())
            locker.Disable();
        var faults = new List<string>();
        var runs = 0;
        var rests = 0;
        foreach (var wall in FindWalls(player.Unit!.Body.Position).Take(Walls))
        {
            var hero = player.Unit!;
            hero.CombatManager.InterruptAll();
            hero.Body.Transform.Position = wall.Point + wall.Normal * 4 - Vector3.Up * 4;
            game.Services.Get<ICameraTurner>().TurnCameraAsync(hero.Body.Position, -wall.Normal).Forget();
            game.Update(15);
            game.Player.Move(new(0, 1));
            for (var i = 0; i < 120 && !hero.State.IsWallRunning; i++)
                game.Update();
            runs += hero.State.IsWallRunning ? 1 : 0;
            game.Player.Move(default);
            game.Update(60);
            var place = hero.Body.Position;
            game.Update(200);
            if (!hero.State.IsWallRunning || Vector3.Distance(hero.Body.Position, place) > Tremble)
                continue;
            rests++;
            game.Player.Press("Jump");
            game.Update(20);
            if (hero.State.IsWallRunning)
                faults.Add($"The hero hangs at {hero.Body.Position:0.0}");
        }
        Assert.NoErrors(faults);
        Assert.True(runs > Walls / 2, $"Only {runs} walls were run up.");
        Assert.True(rests > runs * 3 / 4, $"The hero rests on {rests} of {runs} walls.");
    }

    private static IEnumerable<Hit> FindWalls(Vector3 around)
    {
        foreach (var place in Places.Around(around).Where(place => place.Position.Y > -5))
            for (var side = 10; side < 360; side += 90)
                if (
                    Physics.Cast(new(place.Position + Vector3.Up * 5, Vector3.Forward.Turned(side)), 40, Houses, out var wall)
                    && MathF.Abs(wall.Normal.Y) < 0.1f
                )
                    yield return wall;
    }
}
