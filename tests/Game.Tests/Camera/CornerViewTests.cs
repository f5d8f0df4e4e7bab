/*
 * Sends a hero running along a tower's walls and checks that the camera comes round the corners
 * with him. Face turns the player's camera to a named spot, which also steers the run, since the
 * hero moves forward throughout. The loop then looks at each update by itself and counts corners
 * and hidden pictures.
 */
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Tests.Camera;

public sealed class CornerViewTests
{
    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    [Fact]
    public void The_camera_goes_round_a_tower_with_whoever_runs_along_its_walls()
    {
        using var game = new RunningGame().UntilPlay();
        Screen.HidesPointer = true;
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var cameras = game.Services.Get<ICameraManager>();
        hero.Body.Transform.Position = Situation.Spot("PaperclipPlaza+-18+42+79") + Vector3.Up;
        Face("HarbourGate");
        game.Player.Move(Vector2.UnitY);
        game.Update(48);
        Face("GlassCourt");
        game.Update(80);

        var (within, longest, corners) = (0, 0, 0);
        var wall = hero.Body.Forward;
        for (var frame = 0; frame < 220; frame++)
        {
            game.Update();
            Assert.True(hero.State.IsWallRunning, $"He left the wall after {frame} updates.");
            var way = cameras.MainCamera!.Transform.Position - hero.Body.ColliderCenter;
            // One clear picture sets the count back to zero, so only an unbroken row of hidden
            // ones makes longest grow.
            within = Physics.Cast(new(hero.Body.ColliderCenter, way), way.Length(), Walls, out _) ? within + 1 : 0;
            longest = Math.Max(longest, within);
            // The reference moves only when a corner is counted, so a slow turn adds up over many
            // updates, and one of 90 degrees counts once.
            if (Vector3.Angle(wall, hero.Body.Forward) > 45)
                (wall, corners) = (hero.Body.Forward, corners + 1);
        }
        Assert.InRange(corners, 2, 5);
        Assert.InRange(longest, 0, 20);

        void Face(string place) => cameras.PlayerCamera!.SetLookDirection((Situation.Spot(place) - hero.Body.Position).Flat, isForce: true);
    }
}
