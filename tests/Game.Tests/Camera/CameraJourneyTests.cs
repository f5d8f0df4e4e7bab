using Korrin.Tests.Start;
using Korrin.World;

namespace Korrin.Tests.Camera;

/// The most difficult situations for the camera.
public sealed class CameraJourneyTests
{
    private const string Swings = Journeys.FiveSwings + "\nwait 1\nmove 0 0";

    private const string Dive = """
        wait 0.4
        move 0 1
        wait 0.5
        press Jump 0.5
        wait 7
        move 0 0
        """;

    private const string LookRoundAndWalkIntoWalls = """
        look 900 0 1
        wait 2
        move 0 1
        wait 2
        move 0 -1
        wait 1
        look -1600 200 1
        move 1 0
        wait 1.5
        move 0 0
        """;

    private const string Blows = """
        move 1 0
        wait 1.5
        move 0 0
        press Attack
        wait 0.4
        press Attack
        wait 0.4
        look 1200 0 1
        press Attack
        wait 0.4
        press Evade
        wait 0.5
        press Attack
        wait 0.4
        press Attack
        """;

    /// The arguments after the place: the start's height above it in metres, the duration in seconds, and the least value of the widest
    /// field of view.
    [Theory]
    [InlineData("LongAvenue", 0, 11, Swings, 70)]
    [InlineData("TheRing", 0, 10, Dive, 75)]
    [InlineData("AbacusAlley", 26, 8, LookRoundAndWalkIntoWalls, 55)]
    [InlineData("AbacusAlley", 0, 7, Blows, 54, 4)] // the view of a fight; what speed adds to it depends on the foes
    public void The_hero_stays_in_the_picture_and_it_comes_to_rest(
        string place,
        float height,
        float seconds,
        string script,
        float widestView,
        int foes = 0
    )
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var camera = game.Services.Get<ICameraManager>().MainCamera!;
        game.SendTo(place, height + 0.5f);
        SendFoes(game.Services, hero, foes);
        Screen.HidesPointer = true;
        game.Update(height > 0 ? 20 : 60);
        game.Player.Play(script);

        var sight = new Sight();
        var picture = Rect.Around(new(0.5f, 0.5f), new(1, 1));
        var outside = 0;
        var widest = 0f;
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            game.Update();
            var eye = camera.Transform.Position;
            var chest = hero.Body.ColliderCenter;
            var seen = camera.ToView(chest);
            sight.Look(eye, chest);
            if (seen.Z <= 0 || !picture.Contains(new(seen.X, seen.Y)))
                outside++;
            widest = Math.Max(widest, camera.FieldOfView);
        }
        Assert.Equal((0, 0), (sight.UnderFloor, outside));
        Assert.InRange(sight.LongestHidden, 0, 15);
        Assert.True(widest >= widestView, $"The view was {widest:0} degrees at most.");
        if (foes > 0)
            return;

        for (var frame = 0; frame < 300 && !hero.State.IsOnGround; frame++)
            game.Update();
        game.Update(120);
        var rest = camera.Transform.Position - hero.Body.Position;
        game.Update(30);
        Assert.InRange(Vector3.Distance(rest, camera.Transform.Position - hero.Body.Position), 0, 0.1f);
    }

    private static void SendFoes(Container services, IUnit hero, int count)
    {
        if (count == 0)
            return;
        var brain = services.Get<IBotsBrainFactory>().Create();
        services.Get<IBotsBrainProvider>().Add(brain);
        brain.SetPlay(true);
        for (var i = 0; i < count; i++)
        {
            var place = Place.Facing(hero.Body.Position + hero.Body.Forward.Turned(30f * i - 45) * 5, -hero.Body.Forward);
            var enemy = services
                .Get<IUnitFactory>()
                .SpawnEnemy(services.Get<IUnitsDatabase>().Get(new("Clerk")), place.Position, place.Rotation, brain.Id);
            enemy.EnemyController!.SetSpawnPosition(place.Position, place.Rotation);
            enemy.EnemyController.EnableAI = enemy.IsActive = true;
        }
    }
}
