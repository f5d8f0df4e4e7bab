using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

/// A hero runs, jumps and looks round between the houses for a while, as players do.
public sealed class CameraInCityTests
{
    private const int Frames = 60 * 90;

    [Fact]
    public void The_camera_stays_above_the_ground_and_the_hero_in_sight()
    {
        using var game = new RunningGame().UntilLogin();
        game.Update(120);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.State.Attributes.TryApply(UnitAttributesUtility.WallRunningDisabled);
        var eye = game.Services.Get<ICameraManager>().MainCamera!.Transform;
        var films = game.Services.Get<ICutsceneManager>();
        var sight = new Sight();
        var dice = new Random(5);
        for (var frame = 0; frame < Frames; frame++)
        {
            if (frame % 45 == 0)
            {
                game.Player.Move(Vector2.Normalize(new(dice.NextSingle() - 0.5f, 1)));
                game.Player.Look(new((dice.NextSingle() - 0.5f) * 3600, (dice.NextSingle() - 0.5f) * 1600), 0.5f);
                if (dice.Next(3) == 0)
                    game.Player.Press("Jump");
            }
            game.Update();

            // A film may show something else.
            if (!films.IsPlaying)
                sight.Look(eye.Position, hero.Body.Position + Vector3.Up * 1.3f);
        }
        Assert.Equal(0, sight.UnderFloor);
        Assert.InRange(sight.LongestHidden, 0, 15);
    }

    [Fact]
    public void A_cutscene_keeps_the_picture_whatever_the_hero_does_meanwhile()
    {
        using var game = new RunningGame().UntilLogin();
        game.Update(120);
        var cameras = game.Services.Get<ICameraManager>();
        cameras.SetCamera(CameraType.CutsceneCamera);
        game.Player.Press("Jump");
        game.Update(150);
        Assert.True(cameras.GetCamera(CameraType.CutsceneCamera)!.IsActive);
    }
}
