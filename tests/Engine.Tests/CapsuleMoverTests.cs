/*
 * Checks how a CapsuleMover is stopped, carried or let through by colliders. Each test builds its
 * scene with Box and Hero, drives the hero through Move or Walk, and compares the position of its
 * feet with numbers worked out from the boxes. A box is placed by its centre, so its faces lie
 * half a size away, and the hero halts one radius before a wall, 0.3 m unless a test changes it.
 */
namespace Engine.Tests;

public sealed class CapsuleMoverTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// At 40 m/s and 1 update a second, a single Move spans 40 m while the floor is 0.1 m thick, so
    /// testing only where the move ends would miss it.
    /// </summary>
    [Theory]
    [InlineData(1, 60)]
    [InlineData(40, 60)]
    [InlineData(40, 12)]
    [InlineData(40, 1)]
    public void Nobody_falls_through_a_thin_floor(float speed, float updates)
    {
        Box(new(0, -0.05f, 0), new(100, 0.1f, 100));
        var hero = Hero(new(3, 20, 3));
        for (var time = 0f; time < 22 / speed + 1; time += 1 / updates)
            hero.Move(new(speed / updates / 4, -speed / updates, 0));
        Assert.Equal(0, hero.Transform.Position.Y, 3);
        Assert.True(hero.IsGrounded);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.2f)]
    public void Who_is_put_into_the_floor_comes_out_on_top(float depth)
    {
        // The surface is at 0. With a depth of 1.2 even the capsule's middle, 0.9 m above the
        // feet, is under it, and the hero must still leave upwards.
        Box(new(0, -1, 0), new(100, 2, 100));
        var hero = Hero(new(0, -depth, 0));
        hero.Move(Vector3.Down * 0.1f);
        Assert.Equal(0, hero.Transform.Position.Y, 2);
        Assert.True(hero.IsGrounded);
    }

    [Fact]
    public void It_slides_along_walls_and_stops_in_corners()
    {
        Box(new(0, -0.5f, 0), new(100, 1, 100));
        Box(new(5.5f, 5, 0), new(1, 10, 40));
        Box(new(0, 5, 10.5f), new(40, 10, 1));
        var hero = Hero(Vector3.Zero);
        Walk(hero, new(3, 0, 3), 3);
        // The wall's face is at x = 5, so the hero stops at 4.7, but it keeps its 3 m/s along z.
        // The second walk ends at the other face, at 10 - 0.3 = 9.7.
        Near(new(4.7f, 0, 9), hero.Transform.Position, 0.05f);
        Walk(hero, new(3, 0, 3), 3);
        Near(new(4.7f, 0, 9.7f), hero.Transform.Position, 0.01f);
    }

    /// Far from the world's origin floats are coarser than the gap that the capsule keeps to a wall.
    [Theory]
    [InlineData(0, 10)]
    [InlineData(300, 5)]
    [InlineData(300, 10)]
    [InlineData(600, 30)]
    public void It_keeps_its_speed_along_a_wall_that_it_grazes(float out_, float degrees)
    {
        Box(new(out_, -0.5f, 0), new(100, 1, 100));
        Box(new(out_ + 10, 30, 0), new(20, 60, 80));
        var hero = Hero(new(out_ - 0.87f, 0, 0));
        hero.Radius = 0.35f;
        hero.StepHeight = 0.4f;
        Walk(hero, Vector3.Forward.Turned(degrees) * 10 + Vector3.Down * 10, 2);
        // 2 s at 10 m/s make 20 m, of which the wall leaves the part along it: about 17.3 m at 30
        // degrees, less 1 m of tolerance.
        Assert.InRange(hero.Transform.Position.Z, 20 * MathF.Cos(float.Radians(degrees)) - 1, 20);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-2)]
    public void It_jumps_out_of_corners_whose_walls_lean(float degrees)
    {
        Box(new(0, -0.5f, 0), new(100, 1, 100));
        Box(new(5.5f, 0, 0), new(1, 2, 40));
        Box(new(0, 0, 10.5f), new(40, 2, 1)).Transform.Angles = new(-degrees, 0, 0);
        var hero = Hero(new(4, 0, 9));
        Walk(hero, new(3, 0, 3), 1);
        // Walk takes 10 off the upward 15, so 0.3 s at 5 m/s must give the full 1.5 m despite the
        // push into both walls.
        Walk(hero, new(3, 15, 3), 0.3f);
        Assert.Equal(1.5f, hero.Transform.Position.Y, 1);
    }

    [Fact]
    public void It_is_not_lifted_where_a_slope_ends_at_a_wall()
    {
        Box(new(0, -0.5f, 0), new(100, 1, 100)).Transform.Angles = new(-30, 0, 0);
        Box(new(0, 0, 5), new(100, 40, 1));
        var hero = Hero(new(0, 2, 1));
        var way = new Vector3(0, -5, 6);
        Walk(hero, way, 1);
        var height = hero.Transform.Position.Y;
        for (var i = 0; i < 30; i++)
        {
            // 0.01 s is 0.6 of an update, which Walk's loop turns into one, so the height is
            // checked after each update.
            Walk(hero, way, 0.01f);
            Assert.Equal(height, hero.Transform.Position.Y, 0.01f);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(-4)]
    public void It_falls_past_a_wall_that_it_pushes_against(float degrees)
    {
        Box(new(0, 10, 2), new(40, 40, 1)).Transform.Angles = new(degrees, 0, 0);
        var hero = Hero(new(0, 10, 0));
        Walk(hero, new(0, 0, 3), 1);
        Assert.InRange(hero.Transform.Position.Y, -0.1f, 0.5f);
    }

    [Theory]
    [InlineData(0.25f, true)]
    [InlineData(0.5f, false)]
    public void It_climbs_steps_but_no_walls(float height, bool climbs)
    {
        Box(new(0, -0.5f, 0), new(100, 1, 100));
        // The top of box i is at height * (i + 1), which makes stairs from z = 2.5 on. With 0.25
        // the hero ends on the fourth, 1 m up; with 0.5 it stops at 2.5 - 0.3 = 2.2.
        for (var i = 0; i < 4; i++)
            Box(new(0, height * i, 3 + i), new(4, height * 2, 1));
        var hero = Hero(Vector3.Zero);
        Walk(hero, new(0, 0, 3), 2);
        Assert.Equal(climbs ? height * 4 : 0, hero.Transform.Position.Y, 2);
        Assert.Equal(climbs ? 6 : 2.2f, hero.Transform.Position.Z, 1);
    }

    [Theory]
    [InlineData(30, true)]
    [InlineData(60, false)]
    public void It_walks_up_slopes_but_not_steep_ones(float degrees, bool climbs)
    {
        Box(new(0, -0.5f, 0), new(100, 1, 100));
        // At 30 degrees the slope leaves the floor near z = 9 and is 0.5 / cos 30 = 0.58 m high at
        // z = 10, where the walk ends; hence the limit of 0.4.
        var slope = Box(new(0, 0, 10), new(20, 1, 20));
        slope.Transform.Angles = new(-degrees, 0, 0);
        var hero = Hero(Vector3.Zero);
        Walk(hero, new(0, 0, 4), 2.5f);
        Assert.Equal(climbs, hero.Transform.Position.Y > 0.4f);
        if (!climbs)
            Assert.InRange(hero.Transform.Position.Y, -0.01f, 0.3f);
        if (climbs)
            Assert.Equal(10, hero.Transform.Position.Z, 1);
    }

    /// The eaves rise from 4 m (8 m ahead) to 5.2 m (10 m ahead).
    [Theory]
    [InlineData(10, 9, -12, 0, 4.65f)] // falls on them
    [InlineData(5, 8.2f, -5, 1.5f, 5.07f)] // walks up
    [InlineData(4.2f, 7, -1, 10, 3.2f)] // comes from the side
    [InlineData(1, 9, 6, 0, 7)] // comes from below
    [InlineData(4.2f, 9, -3, 0, 1.2f)] // falls when half-way through
    public void What_only_carries_holds_who_comes_down_on_it(float height, float ahead, float up, float on, float end)
    {
        var tiles = new Mesh();
        tiles.SetVertices([new(new(-5, 4, 8)), new(new(5, 4, 8)), new(new(-5, 5.2f, 10)), new(new(5, 5.2f, 10))]);
        tiles.SetTriangles([0, 2, 3, 0, 3, 1]);
        new SceneObject("Eaves").Add(new Collider { Shape = Shape.Mesh(tiles), OnlyCarries = true });
        var hero = Hero(new(0, height, ahead));
        // The sixty parts add up to the whole vector, so an unhindered hero ends at height + up.
        // At z = 9 the tiles are 4.6 m high, and the round foot rests 0.05 m higher on their
        // slope: 4.65.
        for (var i = 0; i < 60; i++)
            hero.Move(new Vector3(0, up, on) / 60);
        Near(new(0, end, ahead + on), hero.Transform.Position, 0.03f);
    }

    [Fact]
    public void A_switched_off_capsule_stays_and_a_layer_pair_opens_walls()
    {
        var wall = Box(new(0, 1, 2), new(4, 2, 1));
        wall.SceneObject.Layer = Layer.Named("Decor");
        var hero = Hero(Vector3.Zero);
        hero.Move(new(0, 0, 5));
        Assert.Equal(1.2f, hero.Transform.Position.Z, 2);
        Current.Physics.LetMeet(hero.SceneObject.Layer, wall.SceneObject.Layer, false);
        hero.Move(new(0, 0, 5));
        Assert.Equal(6.2f, hero.Transform.Position.Z, 2);
        hero.IsOn = false;
        hero.Move(new(0, 0, 5));
        Assert.Equal(6.2f, hero.Transform.Position.Z, 2);
    }

    private static CapsuleMover Hero(Vector3 feet) =>
        new SceneObject("Hero") { Transform = { Position = feet } }.Add(
            new CapsuleMover
            {
                Radius = 0.3f,
                Height = 1.8f,
                Center = new(0, 0.9f, 0),
            }
        );

    private static Collider Box(Vector3 place, Vector3 size) =>
        new SceneObject("Box") { Transform = { Position = place } }.Add(new Collider { Shape = Shape.Box(size) });

    /// <summary>
    /// Adds a steady fall of 10 m/s, which callers must count in, and moves in sixtieths of a
    /// second.
    /// </summary>
    private static void Walk(CapsuleMover hero, Vector3 velocity, float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            hero.Move((velocity + Vector3.Down * 10) / 60);
    }

    private static void Near(Vector3 expected, Vector3 actual, float within) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not {expected}.");
}
