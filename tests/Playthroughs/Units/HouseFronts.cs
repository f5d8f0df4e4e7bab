using Korrin.ProvingGround;
using Korrin.World;

namespace Korrin.Playthroughs.Units;

/// Houses on the hills. Each storey juts out over the one below, with a joint between them that is not a roof. The eaves jut out farthest.
public sealed class HouseFronts : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;

    public HouseFronts()
    {
        new SceneObject("City").Add(new CityScene());
        _lab = new();
    }

    public void Dispose() => _engine.Dispose();

    [Theory]
    [InlineData("Zidavo", -293.48f, 4.6f, 341.45f, 165)]
    [InlineData("HackerGirl", -315.1f, 8.6f, 336.14f, -17)]
    [InlineData("Zidavo", -320.95f, 6, 375.27f, 56)]
    [InlineData("Ruvizuri", -310.06f, 4.6f, 374.34f, -36)]
    [InlineData("Zidavo", -371.8f, 14.5f, 346.3f, 140)]
    [InlineData("Zidavo", -356.1f, 14.1f, 271.5f, -59)]
    [InlineData("Ruvizuri", -311.9f, 6.7f, 255.6f, -56)]
    public void Whoever_runs_up_gets_past_joints_and_eaves(string id, float x, float y, float z, float heading)
    {
        var way = Vector3.Forward.Turned(heading);
        _lab.Camera.Look(way);
        var hero = _lab.MakeHero(id, new(x, y, z));
        hero.Body.Forward = way;
        var top = y;
        for (var i = 0; i < 180; i++)
        {
            _lab.Drive(hero, new(0, 1));
            _engine.Update();
            top = MathF.Max(top, hero.Body.Position.Y);
        }
        Assert.True(top > y + 8, $"It rose from {y} to {top:0.0} m and is now at {hero.Body.Position}.");
    }

    [Theory]
    [InlineData("Zidavo", 103.4f, 40, 122.8f)] // on a leg of the tallest spire
    [InlineData("Ruror", 103.4f, 40, 122.8f)]
    public void Whoever_slides_down_a_steep_slope_does_not_stand_at_ease(string id, float x, float y, float z)
    {
        var hero = _lab.MakeHero(id, new(x, y, z));
        var (slid, stood) = (0, 0);
        for (var i = 0; i < 300; i++)
        {
            var before = hero.Body.Position.Y;
            _lab.Drive(hero, default);
            _engine.Update();
            if (before - hero.Body.Position.Y < 0.03f)
                continue;
            slid++;
            stood += hero.State.IsOnGround ? 1 : 0;
        }
        Assert.True(stood < 10, $"Of {slid} frames on the way down to {hero.Body.Position} he stands in {stood}.");
    }

    /// The roof there is too steep for the hero to stand on.
    [Theory]
    [InlineData("Zidavo", -441.3f, 0.9f, 447.1f, 165)]
    [InlineData("HackerGirl", -280.3f, 2.8f, 267.5f, 113)]
    [InlineData("Ruvizuri", -404, 0.8f, 157.7f, -3)]
    [InlineData("Zidavo", -309.27f, 15.7f, 302.5f, 181)] // from the foot of a steep roof
    [InlineData("Ruror", -265, 12.7f, 331.9f, 157)]
    public void Whoever_runs_up_to_the_tip_of_a_gable_gets_over_it(string id, float x, float y, float z, float heading)
    {
        var way = Vector3.Forward.Turned(heading);
        _lab.Camera.Look(way);
        var hero = _lab.MakeHero(id, new(x, y, z));
        hero.Body.Forward = way;
        for (var i = 0; i < 180; i++)
        {
            _lab.Drive(hero, new(0, 1));
            _engine.Update();
        }
        var off = hero.Body.Position - new Vector3(x, y, z);
        Assert.True(Vector3.Dot(off, way) > 8, $"It has come {off:0.0} m.");
    }

    /// The hero may catch the wall close below its eaves or below a part that juts out, or land on the edge of a steep roof.
    [Theory]
    [InlineData("Vezi", -397.4f, 22.5f, 232.9f, 84, null, 20)]
    [InlineData("Vezi", -302.9f, 6.4f, 338.1f, 16, 24, 12)]
    [InlineData("Ruror", -369.8f, 7, 209, 140, 6, 15)]
    [InlineData("Ruror", -221, 9.7f, -673, 56, null, 16)] // over the ledge above a door
    public void Whoever_leaps_at_a_house_gets_up_it_and_is_not_flung_down(
        string id,
        float x,
        float y,
        float z,
        float heading,
        int? jump,
        float height
    )
    {
        const float fling = 0.6f; // metres a frame; who lands comes down as fast, but no further than a step or two
        var way = Vector3.Forward.Turned(heading);
        _lab.TeachesFighting = true;
        _lab.Camera.Look(way);
        var hero = _lab.MakeHero(id, new(x, y, z));
        hero.Body.Forward = way;
        var top = 0f;
        var flung = 0;
        for (var i = 0; i < 300; i++)
        {
            if (i >= 18 && i < 18 + jump)
                _lab.Input.Press("Jump");
            else
                _lab.Input.Release("Jump");
            var before = hero.Body.Position.Y;
            _lab.Drive(hero, new(0, 1));
            _engine.Update();
            flung = before - hero.Body.Position.Y > fling ? flung + 1 : 0;
            Assert.True(flung < 3, $"He is flung down past {hero.Body.Position}.");
            if (i > 120)
                top = MathF.Max(top, hero.Body.Position.Y);
        }
        Assert.True(top > height, $"He came up to {top:0.0} m and is now at {hero.Body.Position}.");
    }

    [Theory]
    [InlineData("Vezi")]
    [InlineData("Ruror")]
    public void The_tallest_heroes_pass_below_a_poster_on_a_roof(string id)
    {
        var way = Vector3.Forward.Turned(12.5f);
        _lab.Camera.Look(way);
        var hero = _lab.MakeHero(id, new(479.8f, 14.25f, 391));
        hero.Body.Forward = way;
        for (var i = 0; i < 120; i++)
        {
            _lab.Drive(hero, new(0, 1));
            _engine.Update();
        }
        Assert.True(hero.Body.Position.Z > 396, $"The hero is at {hero.Body.Position}.");
    }

    [Fact]
    public void Whoever_rides_warm_air_up_a_wall_gets_past_its_ledge()
    {
        _lab.TeachesFighting = true;
        _lab.Camera.Look(Vector3.Right);
        var hero = _lab.MakeHero("Vuvivor", new(229, 0.5f, 95.6f));
        hero.Body.Forward = Vector3.Right;
        for (var i = 0; i < 300; i++)
        {
            if (i == 130)
                _lab.Input.Press("WebZip");
            else
                _lab.Input.Release("WebZip");
            _lab.Drive(hero, new(0, 1));
            _engine.Update();
        }
        Assert.True(hero.Body.Position.Y > 35, $"He is at {hero.Body.Position}.");
    }

    /// A scene that holds the hero gets him off the wall.
    [Fact]
    public void Who_is_held_on_the_wall_above_a_shop_comes_down_on_its_tiles()
    {
        var hero = _lab.MakeHero("Zidavo", new(-371, 15.7f, -198.1f));
        hero.Body.Forward = Vector3.Forward.Turned(52);
        for (var i = 0; i < 300; i++)
        {
            if (i == 60)
                hero.Input.Hold("scene");
            _lab.Drive(hero, Vector2.Zero);
            _engine.Update();
        }
        Assert.True(hero.State.IsOnGround && hero.Body.Position.Y > 4, $"He is at {hero.Body.Position}.");
    }
}
