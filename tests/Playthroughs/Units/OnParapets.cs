using Art.City;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

/// The low walls around roofs stop nobody, and no figure stands inside them.
public sealed class OnParapets
{
    private const int Second = 60;

    private static readonly Layers Things = Layers.Of("stage", "Environment", "EnvironmentDecor");

    /// The least height of the ankles above the ground, and the most that a figure may rise in one frame or sink beside its body, in
    /// metres.
    private const float Ankle = 0.03f;
    private const float Jerk = 0.06f;

    /// The deck below the railing is no place to come back to: the railing would push the hero off it, on the wrong side.
    [Fact]
    public void Who_falls_into_the_sea_from_a_railing_comes_back_onto_the_pier()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        new Situation { Hero = "WizardGirl", At = "PierEnd" }.Arrange();
        game.Update(Second);
        var unit = game.Services.Get<IPlayerProvider>().Unit!;
        unit.Body.Transform.Position = new(-18.75f, 2.5f, -476.5f);
        game.Update(Second);
        Assert.Equal(2.5f, unit.Body.Position.Y, 0.1f);

        unit.Body.Transform.Position = new(-6, Surroundings.SeaLevel, -489);
        game.Update(4 * Second);
        Assert.True(unit.Body.Position.Y > Surroundings.SeaLevel, $"The hero stands in the sea at {unit.Body.Position}.");
    }

    [Theory]
    [InlineData("Zidavo", "PaperclipPlaza")]
    [InlineData("WizardMain", "LokKitchen")]
    [InlineData("Ruror", "Bandstand")]
    public void Who_stops_at_the_edge_of_a_roof_stands_on_its_wall_and_who_runs_on_hardly_rises(string hero, string place)
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        new Situation
        {
            Hero = hero,
            IsLearnt = true,
            At = place,
        }.Arrange();
        game.Update(2 * Second);
        var unit = game.Services.Get<IPlayerProvider>().Unit!;
        var near = unit.Body.Position;
        var wall = CityModel
            .BuildSolid()
            .Parapets.Where(wall => wall.Length > 8 && IsFree(wall))
            .MinBy(wall => Vector3.Distance(wall.Wall.Point(wall.Length / 2, 0, 0), near));

        unit.Body.Transform.Position = wall.Wall.Point(wall.Length / 2, 0.1f, -0.1f);
        game.Update(Second);
        foreach (var foot in new[] { HumanBone.LeftFoot, HumanBone.RightFoot })
            Assert.InRange(unit.Animator.Bones.GetBone(foot)!.Position.Y - wall.Wall.Origin.Y, wall.Height + Ankle, wall.Height + 0.3f);

        var start = unit.Body.Transform.Position = wall.Wall.Point(wall.Length / 2, 0.1f, -4);
        game.Services.Get<ICameraTurner>().TurnCameraAsync(start, wall.Wall.Z).Forget();
        game.Update(Second);
        game.Player.Move(new(0, 1));
        var skin = unit.Animator.SkinTransform!.Parent!;
        var (height, rise) = (skin.Position.Y, 0f);
        var frames = 0;
        for (; Ahead() < 1; frames++)
        {
            Assert.True(frames < 2 * Second, $"The hero stays at {unit.Body.Position}.");
            game.Update();
            var above = skin.Position.Y - unit.Body.Position.Y;
            Assert.True(skin.Position.Y < height + Jerk && above > rise - Jerk, $"The figure jumps from {rise:0.00} to {above:0.00} m.");
            (height, rise) = (skin.Position.Y, above);
        }

        float Ahead() => Vector3.Dot(unit.Body.Position - wall.Wall.Origin, wall.Wall.Z);
    }

    /// Whether there is room on both sides of the wall's middle, and a street below.
    private static bool IsFree(Parapet wall)
    {
        var above = wall.Wall.Point(wall.Length / 2, 1, 0);
        return !Physics.Cast(new(above - wall.Wall.Z * 5, wall.Wall.Z), 12, Things, out _)
            && !Physics.Cast(new(above + wall.Wall.Z * 2, Vector3.Down), 6, Things, out _);
    }
}
