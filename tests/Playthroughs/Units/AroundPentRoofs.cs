using Art.City;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

public sealed class AroundPentRoofs
{
    private const int Second = 60;

    [Theory]
    [InlineData("Zidavo", "CandleStairs", -397.5f, 4.4f, -60.6f)]
    [InlineData("Ruror", "CandleStairs", -397.5f, 4.4f, -60.6f)]
    [InlineData("Zidavo", "PaperclipPlaza", 73.8f, 8.9f, 76)]
    public void Who_goes_up_a_shop_front_gets_past_its_roof_and_is_never_in_it(string hero, string place, float x, float y, float z)
    {
        var roof = RoofAt(new(x, y, z));
        using var game = Begin(hero, place);
        var unit = game.Services.Get<IPlayerProvider>().Unit!;
        var start = unit.Body.Transform.Position = roof.Wall.Point(roof.Length / 2, -4, 3);
        game.Services.Get<ICameraTurner>().TurnCameraAsync(start, -roof.Wall.Z).Forget();
        game.Update(Second);
        var camera = game.Services.Get<ICameraManager>().PlayerCamera!;
        camera.AxisRotations = camera.AxisRotations with { Y = 0.95f };
        game.Player.Move(new(0, 1));
        var isPast = false;
        for (var i = 0; i < 8 * Second && !isPast; i++)
        {
            if (i % 40 == 10)
                game.Player.Press("Jump");
            game.Update();
            var figure = unit.Animator.Bones.GetBone(HumanBone.Hips)!.Position;
            var height = Graphics.MainCamera!.ToView(figure).Y;
            Assert.True(height > 0.05f, $"The hips are at {height:0.00} of the picture's height.");
            var hips = figure - roof.Wall.Origin;
            if (hips.Y > 0 && hips.Y < roof.Rise)
                Assert.True(Vector3.Dot(hips, roof.Wall.Z) > roof.Reach * (1 - hips.Y / roof.Rise), $"The hips are at {hips:0.00}.");
            isPast = unit.Body.Position.Y > roof.Wall.Origin.Y + roof.Rise + 0.5f;
        }
        Assert.True(isPast, $"The hero is at {unit.Body.Position}.");
    }

    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Vezi")]
    public void Who_comes_down_on_the_tiles_stands_there_and_falls_off_their_edge(string hero)
    {
        var roof = RoofAt(new(-397.5f, 4.4f, -60.6f));
        using var game = Begin(hero, "CandleStairs");
        var unit = game.Services.Get<IPlayerProvider>().Unit!;
        unit.Body.Transform.Position = roof.Wall.Point(roof.Length / 2, 4, roof.Reach / 2);
        unit.Input.Hold("scene"); // otherwise he would rest on the wall
        game.Update(2 * Second);
        unit.Input.Release("scene");
        var off = unit.Body.Position - roof.Wall.Origin;
        Assert.InRange(off.Y, 0, roof.Rise);
        Assert.True(unit.State.IsOnGround);
        var figure = unit.Animator.Bones.GetBone(HumanBone.Hips)!.Position - unit.Body.Position;
        Assert.True(figure.Flat.Length() < 0.5f, $"The hips are {figure} off the feet.");

        game.Services.Get<ICameraTurner>().TurnCameraAsync(unit.Body.Position, roof.Wall.Z).Forget();
        game.Update(Second);
        game.Player.Move(new(0, 1));
        game.Update(2 * Second);
        Assert.True(unit.Body.Position.Y < roof.Wall.Origin.Y - 2, $"The hero is at {unit.Body.Position}.");
    }

    private static PentRoof RoofAt(Vector3 shop) =>
        CityModel.BuildSolid().PentRoofs.MinBy(roof => Vector3.Distance(roof.Wall.Point(roof.Length / 2, 0, 0), shop));

    private static RunningGame Begin(string hero, string place)
    {
        var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        new Situation
        {
            Hero = hero,
            IsLearnt = true,
            At = place,
        }.Arrange();
        game.Update(2 * Second);
        return game;
    }
}
