using Korrin.ProvingGround;

namespace Korrin.Playthroughs.Units;

/// Heroes run along and up walls that meet other walls, with the stick in any direction.
public sealed class WallCorners : IDisposable
{
    private const float Height = 60;
    private const float Size = 20;

    /// The speed in metres a frame below which the hero stands, the most frames of standing, and the least angle of a turn in degrees.
    private const float Standing = 0.04f;
    private const float LongestStand = 6;
    private const float Turn = 30;
    private const int MostTurns = 3;
    private static readonly Vector3 Corner = new(300, 0, 0);

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;

    public WallCorners()
    {
        Course.AddBox("Floor", Corner - Vector3.Up * 0.5f, new(100, 1, 100), "stage");
        Course.AddBox("Ahead", Corner + new Vector3(0, Height / 2, Size / 2), new(60, Height, Size), "Environment");
        _lab = new();
    }

    public void Dispose() => _engine.Dispose();

    /// The other wall is on the right, at a right or an obtuse angle.
    [Theory]
    [InlineData("Zidavo", 0)]
    [InlineData("HackerGirl", 0)]
    [InlineData("Zidavo", -45)]
    [InlineData("HackerGirl", -45)]
    public void Nobody_runs_on_the_spot_or_turns_to_and_fro_in_a_corner(string id, float angle)
    {
        var turned = Quaternion.Angles(0, angle, 0);
        Course
            .AddBox("Right", Corner + turned * new Vector3(Size / 2, Height / 2, 0), new(Size, Height, 2 * Size), "Environment")
            .Transform.Rotation = turned;
        var faults = new List<string>();
        for (var look = -80; look <= 80; look += 40)
        for (var side = 0; side <= 90; side += 15)
            if (Run(id, look, side) is { } fault)
                faults.Add($"looks {look}, runs {side}: {fault}");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// Around the obtuse corners of a tower and beside a right-angled one, in any slanted direction.
    [Theory]
    [InlineData(-25, 1.5f, 25)]
    [InlineData(-25, 1.5f, -35)]
    [InlineData(0, 29, 10)]
    [InlineData(0, -27, -40)]
    public void Whoever_runs_up_past_a_corner_comes_over_the_edge(float middle, float aside, float heading)
    {
        const float side = 8;
        var width = side * (1 + MathF.Sqrt(2));
        if (middle != 0)
            for (var angle = 0; angle < 180; angle += 45)
                Course
                    .AddBox($"Tower {angle}", Corner + new Vector3(0, Height / 2, middle), new(side, Height, width), "Environment")
                    .Transform.Rotation = Quaternion.Angles(0, angle, 0);
        var way = Vector3.Forward.Turned(heading);
        _lab.Camera.Look(way);
        var front = middle == 0 ? 0 : middle - width / 2;
        var hero = _lab.MakeHero("Zidavo", Corner + new Vector3(aside, 0, front) - way * 3);
        for (var i = 0; i < 480 && hero.Body.Position.Y < Height; i++)
            Step(hero, new(0, 1));
        Assert.True(hero.Body.Position.Y >= Height, $"It is at {hero.Body.Position - Corner}.");
    }

    /// Straight into the corner, or more towards one of its walls.
    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Ruvizuri")]
    public void Whoever_runs_into_a_corner_runs_up(string id)
    {
        Course.AddBox("Right", Corner + new Vector3(Size / 2, Height / 2, 0), new(Size, Height, 2 * Size), "Environment");
        var faults = new List<string>();
        for (var side = 10; side <= 80; side += 10)
        {
            _lab.Camera.Look(Vector3.Forward.Turned(side));
            var hero = _lab.MakeHero(id, Corner - Vector3.Forward.Turned(side) * 5);
            var frames = 0;
            for (; frames < 180 && !IsOnWall(hero); frames++)
                Step(hero, new(0, 1));
            if (frames == 180)
                faults.Add($"{side} degrees to the right: stands at {hero.Body.Position - Corner}");
            hero.Body.Destroy();
            _engine.Update();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// A wall run that ends at once must not begin again and again.
    [Theory]
    [InlineData("Zidavo")]
    [InlineData("Ruvizuri")]
    public void Whoever_pushes_into_a_gap_between_two_houses_gets_up_or_stands(string id)
    {
        var turned = Quaternion.Angles(0, 40, 0);
        Course
            .AddBox("Beside", Corner + turned * new Vector3(Size / 2, Height / 2, 0), new(Size, Height, 2 * Size), "Environment")
            .Transform.Rotation = turned;
        var faults = new List<string>();
        for (var side = 50; side <= 80; side += 5)
        {
            _lab.Camera.Look(Vector3.Forward.Turned(side));
            var hero = _lab.MakeHero(id, Corner + new Vector3(-5, 0, -2));
            var runs = 0;
            for (var i = 0; i < 360; i++)
            {
                var wasOnWall = IsOnWall(hero);
                Step(hero, new(0, 1));
                runs += IsOnWall(hero) && !wasOnWall ? 1 : 0;
            }
            if (runs > 1)
                faults.Add($"{side} degrees to the right: {runs} runs, ends at {hero.Body.Position - Corner}");
            hero.Body.Destroy();
            _engine.Update();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// A pilaster, which the hero passes at full speed.
    [Theory]
    [InlineData("Zidavo", 0.3f, 1)]
    [InlineData("Zidavo", 0.6f, 1)]
    [InlineData("HackerGirl", 0.6f, -1)]
    public void What_stands_out_of_a_wall_is_swung_round(string id, float depth, float side)
    {
        Course.AddBox("Pilaster", Corner + new Vector3(8 * side, Height / 2, -depth / 2), new(1.2f, Height, depth), "Environment");
        _lab.Camera.Look(Vector3.Forward);
        var hero = _lab.MakeHero(id, Corner + new Vector3(0, 0, -4));
        for (var i = 0; i < 120 && !IsOnWall(hero); i++)
            Step(hero, new(0, 1));
        for (var i = 0; i < 30; i++)
            Step(hero, new(0, 1));
        var leap = 0f;
        var least = 1f;
        for (var i = 0; i < 70; i++)
        {
            var before = hero.Body.Position;
            Step(hero, new(side, 0));
            leap = MathF.Max(leap, MathF.Abs(hero.Body.Position.Z - before.Z));
            least = MathF.Min(least, MathF.Abs(hero.Body.Position.X - before.X));
        }
        Assert.True(IsOnWall(hero), "It has lost the wall.");
        Assert.InRange(leap, depth / 100, 0.15f);
        Assert.InRange(least, 0.1f, 1);
    }

    /// A portico: the roof would push the hero from one wall to the other.
    [Theory]
    [InlineData("Zidavo")]
    [InlineData("HackerGirl")]
    public void Whoever_lets_go_of_the_stick_between_two_walls_under_a_roof_comes_down(string id)
    {
        Course.AddBox("Behind", Corner + new Vector3(0, 6, -6), new(60, 12, 1), "Environment");
        Course.AddBox("Roof", Corner + new Vector3(0, 12.5f, -3), new(60, 1, 8), "Environment");
        _lab.Camera.Look(Vector3.Forward);
        var hero = _lab.MakeHero(id, Corner + new Vector3(0, 8, -1.5f));
        for (var i = 0; i < 120 && !IsOnWall(hero); i++)
            Step(hero, new(0, 1));
        Assert.True(IsOnWall(hero), "It has not reached the wall.");
        for (var i = 0; i < 300; i++)
            Step(hero, Vector2.Zero);
        Assert.True(hero.State.IsOnGround, $"It is still at {hero.Body.Position - Corner}.");
    }

    /// He leaps off any wall that the stick points to, and there is no way up.
    [Fact]
    public void Whoever_hangs_close_under_a_ceiling_comes_down_though_the_stick_points_up()
    {
        Course.AddBox("Ceiling", Corner + new Vector3(0, 9.5f, 0), new(60, 1, 20), "Environment");
        _lab.Camera.Look(Vector3.Forward);
        var hero = _lab.MakeHero("Vezi", Corner + new Vector3(0, 6, -1.5f));
        for (var i = 0; i < 300; i++)
            Step(hero, new(0, 1));
        Assert.True(hero.State.IsOnGround, $"It is still at {hero.Body.Position - Corner}.");
    }

    /// However wide the eaves are, he moves out from below them first.
    [Theory]
    [InlineData(0.5f)]
    [InlineData(2)]
    public void Whoever_hangs_close_under_the_eaves_leaps_on_to_the_roof(float width)
    {
        Course.AddBox("Roof", Corner + new Vector3(0, Height + 0.25f, (Size - width) / 2), new(60, 0.5f, Size + width), "Environment");
        _lab.TeachesFighting = true;
        _lab.Camera.Look(Vector3.Forward);
        var hero = _lab.MakeHero("Vezi", Corner + new Vector3(0, Height - 2.6f, -1));
        for (var i = 0; i < 300 && !(hero.State.IsOnGround && hero.Body.Position.Y > Height); i++)
        {
            if (i % 60 == 50)
                _lab.Input.Press("Jump");
            if (i % 60 == 56)
                _lab.Input.Release("Jump");
            Step(hero, new(0, 1));
        }
        Assert.True(hero.State.IsOnGround && hero.Body.Position.Y > Height, $"He is at {hero.Body.Position - Corner}.");
    }

    private string? Run(string id, float look, float side)
    {
        _lab.Camera.Look(Vector3.Forward);
        var hero = _lab.MakeHero(id, Corner + new Vector3(-5, 0, -4));
        for (var i = 0; i < 120 && !IsOnWall(hero); i++)
            Step(hero, new(0, 1));
        _lab.Camera.Look(Vector3.Forward.Turned(look));
        var stick = Vector3.Forward.Turned(side - look).FromAbove;

        var still = 0;
        var longest = 0;
        var turns = 0;
        for (var i = 0; i < 180; i++)
        {
            var place = hero.Body.Position;
            var forward = hero.Body.Forward;
            Step(hero, stick);
            still = IsOnWall(hero) && Vector3.Distance(place, hero.Body.Position) < Standing ? still + 1 : 0;
            longest = Math.Max(longest, still);
            if (Vector3.Angle(forward, hero.Body.Forward) > Turn)
                turns++;
        }
        var end = hero.Body.Position - Corner;
        hero.Body.Destroy();
        _engine.Update();
        return longest > LongestStand || turns > MostTurns ? $"{longest} frames on the spot, {turns} turns, ends at {end}" : null;
    }

    private static bool IsOnWall(IUnit hero) => hero.Movement.CurrentMoveTactic == nameof(WallRunningMovementState);

    private void Step(IUnit hero, Vector2 stick)
    {
        _lab.Drive(hero, stick);
        _engine.Update();
    }
}
