using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

/// A hero runs, jumps and looks round between the houses for a while, as players do.
public sealed class CameraInCityTests
{
    private const int Frames = 60 * 90;

    [Fact]
    public void The_camera_stays_out_of_walls_and_the_hero_in_sight()
    {
        using var game = new RunningGame().UntilLogin();
        game.Update(120);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.State.Attributes.TryApply(UnitAttributesUtility.WallRunningDisabled);
        var eye = game.Services.Get<ICameraManager>().MainCamera!.Transform;
        var films = game.Services.Get<ICutsceneManager>();
        var walls = Layers.Of("stage", "Environment");
        var dice = new Random(5);
        var (inWall, hidden) = (0, 0);
        for (var frame = 0; frame < Frames; frame++)
        {
            if (frame % 45 == 0)
            {
                game.Player.Move(Vector2.Normalize(new(dice.NextSingle() - 0.5f, 1)));
                game.Player.Look(new((dice.NextSingle() - 0.5f) * 3600, (dice.NextSingle() - 0.5f) * 1600), 0.5f);
                if (dice.Next(3) == 0) game.Player.Press("Jump");
            }
            game.Update();

            var chest = hero.Body.Position + Vector3.Up * 1.3f;
            var way = eye.Position - chest;
            if (Physics.IsAnythingIn(Shape.Sphere(0.05f), Place.At(eye.Position), walls)) inWall++;
            // A film may show something else.
            if (!films.IsPlaying && Physics.Cast(new(chest, way), way.Length(), walls, out _)) hidden++;
        }
        Assert.Equal((0, 0), (inWall, hidden));
    }
}
