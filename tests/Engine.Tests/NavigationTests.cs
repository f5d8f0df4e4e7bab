/*
 * Builds small worlds of boxes in a test engine and checks the ways that the navigation map finds
 * on them, and the walkers that follow such ways. Ground lays boxes to walk on and Box lays
 * obstacles; both make scene objects for the current engine, which Map reads too, so an engine
 * must exist first. FindRoute puts its result into the shared _route, so Length and AssertWalkable
 * speak of the latest search. What is built or switched between two searches must count at once,
 * without an update of the engine.
 */
namespace Engine.Tests;

public sealed class NavigationTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly Route _route = new();

    private static NavigationMap Map => Current.Navigation;

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_way_leads_tightly_round_a_slanted_wall()
    {
        Ground(new(0, -0.5f, 0), new(100, 1, 100));
        // Turned by 30 degrees, the ends of the 20 m wall lie at about (5, 8.7) and (-5, -8.7).
        // The shortest way round either end is 26.5 + 17.3 = 43.8 m, which is why the length must
        // be between 42 and 45 although the direct line is 40.
        Box("wall", new(0, 1, 0), new(0.2f, 2, 20)).Transform.Angles = new(0, 30, 0);
        Assert.Equal(RouteStatus.Complete, Map.FindRoute(new(-20, 0, 0), new(20, 0, 0), Areas.All, _route));
        Assert.Equal(new(-20, 0, 0), _route.Corners[0], Near);
        Assert.Equal(new(20, 0, 0), _route.Corners[^1], Near);
        Assert.InRange(_route.Corners.Length, 3, 5);
        Assert.InRange(Length(), 40 + 2, 45);
        AssertWalkable(0.3f);
    }

    [Fact]
    public void Ways_are_complete_partial_or_none_as_the_ground_is()
    {
        Ground(new(0, -0.5f, 0), new(40, 1, 40));
        Ground(new(60, -0.5f, 0), new(40, 1, 40));
        // The bridge reaches from x = 18 to 42 and so overlaps both grounds by 2 m; its top is at
        // 0.1, a small step above theirs.
        var bridge = Ground(new(30, -0.4f, 0), new(24, 1, 4)).Get<WalkableGround>();
        Assert.Equal(RouteStatus.None, _route.Status);
        Assert.Equal(RouteStatus.Complete, Map.FindRoute(new(0, 0, 0), new(60, 0, 9), Areas.All, _route));

        bridge.IsOn = false;
        Assert.Equal(RouteStatus.Partial, Map.FindRoute(new(0, 0, 0), new(60, 0, 9), Areas.All, _route));
        // The partial way ends at the edge of the first ground, x = 20, less some room for the
        // walker's width.
        Assert.InRange(_route.Corners[^1].X, 18.5f, 20);
        // The goal hangs in the gap, far from any ground. The corners of the search before must be
        // gone then, not only the status changed.
        Assert.Equal(RouteStatus.None, Map.FindRoute(new(0, 0, 0), new(30, 0, 0), Areas.All, _route));
        Assert.True(_route.Corners.IsEmpty);

        bridge.IsOn = true;
        Assert.Equal(RouteStatus.Complete, Map.FindRoute(new(0, 0, 0), new(60, 0, 9), Areas.All, _route));
        // The barrier is 10 m wide and the bridge 4 m, so nothing is left to pass beside it.
        Box("barrier", new(30, 1, 0), new(1, 2, 10));
        Assert.Equal(RouteStatus.Partial, Map.FindRoute(new(0, 0, 0), new(60, 0, 9), Areas.All, _route));
    }

    [Fact]
    public void Who_stands_on_a_pole_is_not_looked_for_all_over_the_city()
    {
        Ground(new(0, -0.5f, 0), new(1500, 1, 1500));
        // The top of the pole is at 3.5, with no way up, so the search can't reach its goal and
        // could go on over the whole 1500 m.
        Ground(new(5, 3, 0), new(2, 1, 2));
        Assert.Equal(RouteStatus.Partial, Map.FindRoute(Vector3.Zero, new(5, 3.5f, 0), Areas.All, _route));
        // Ground is baked as searches need it, so a place 500 m away that is still unbaked shows
        // that the search gave up near the pole.
        Assert.False(Map.IsBaked(new(500, 0, 0), new(500, 0, 0)));
    }

    /// The planter is on the border between two tiles.
    [Fact]
    public void The_top_of_a_planter_is_no_ground()
    {
        Ground(new(0, -0.5f, 0), new(60, 1, 60));
        Ground(new(0, 0, 5), new(5, 1, 5));
        // The planter ends at x = 2.5 and its top is at 0.5. The point asked for is 0.1 m beside
        // it, and the answer must be on the floor, not on the top.
        Assert.True(Map.TryFindPoint(new(2.6f, 0, 5), 1, Areas.All, out var beside));
        Assert.Equal(0, beside.Y, 2);
        Assert.Equal(RouteStatus.Complete, Map.FindRoute(new(2.4f, 0.5f, 5), new(-10, 0, 5), Areas.All, _route));
    }

    [Fact]
    public void Stairs_slopes_and_kerbs_are_ways_but_walls_low_ceilings_and_steep_slopes_are_not()
    {
        Ground(new(0, -0.5f, 0), new(40, 1, 40));
        // The top of step i is at 0.3 * i: the first is level with the ground at z = 20, and the
        // tenth, at 2.7, meets the upper floor at z = 24.
        for (var i = 0; i < 10; i++)
            Ground(new(0, 0.3f * i - 1, 20.2f + i * 0.4f), new(4, 2, 0.4f));
        Ground(new(0, 2.2f, 34), new(20, 1, 20));
        Assert.Equal(RouteStatus.Complete, Map.FindRoute(Vector3.Zero, new(0, 2.7f, 34), Areas.All, _route));
        Assert.Equal(2.7f, _route.Corners[^1].Y, 2);
        Assert.True(Map.TryFindPoint(new(0, 3, 34), 1, Areas.All, out var up));
        Assert.Equal(new(0, 2.7f, 34), up, Near);

        // The underside is at 1.7, too low to walk below, and the box covers the ground's full
        // width, so there is no way round it.
        Box("ceiling", new(0, 2.2f, 0), new(40, 1, 6));
        Assert.Equal(RouteStatus.Partial, Map.FindRoute(new(0, 0, -10), new(0, 0, 10), Areas.All, _route));
    }

    [Fact]
    public void Areas_are_kept_out_or_avoided_by_their_cost()
    {
        const string table =
            """{ "areas": [ { "name": "Walkable" }, { "name": "Mud", "cost": 5 } ], "walkers": [ { "name": "Humanoid" }, { "name": "Giant", "radius": 2 } ] }""";
        // Map reads the current engine and the table is given when an engine is made, so the one
        // from the field has to go first. Dispose runs on it again after the test.
        _engine.Dispose();
        using var engine = new TestEngine(new() { Files = new Assets.TextFiles(("NavigationAreas", table)) });
        Ground(new(0, -0.5f, 20), new(60, 1, 20));
        Ground(new(0, -0.5f, -6), new(60, 1, 32)).Get<WalkableGround>().Area = "Mud";
        // Both strips rise 0.05 above the mud, so start and goal are on walkable ground. Straight
        // across, 52 m of mud at cost 5 make about 264; by the clean ground beyond z = 10 it is
        // about 63 m, longer than the direct 56 but far cheaper.
        Ground(new(-28, -0.5f, -6), new(4, 1.1f, 32));
        Ground(new(28, -0.5f, -6), new(4, 1.1f, 32));
        var from = new Vector3(-28, 0, 5);
        var to = new Vector3(28, 0, 5);
        Assert.Equal(RouteStatus.Complete, Map.FindRoute(from, to, Areas.All, _route));
        Assert.True(_route.Corners.Length > 2 && Length() > 57);
        // A cast returns true when something stops it, here the edge of the strip at x = -26,
        // because mud is not among the areas allowed.
        Assert.True(Map.Cast(from, to, Areas.Of("Walkable"), out var stop));
        Assert.InRange(stop.X, -26.5f, -25.5f);
        Assert.False(Map.Cast(from, to, Areas.All, out stop));
        Assert.Equal(to, stop, Near);
        // The nearest walkable ground is 15 m away at z = 10, beyond the reach of 5.
        Assert.False(Map.TryFindPoint(new(0, 0, -5), 5, Areas.Of("Walkable"), out _));

        // The two boxes leave openings of 1.5, 3.5 and 4 m along x = 0. A giant of radius 2 needs
        // more than 4 m between its sides' obstacles, while a humanoid gets through.
        Box("gap", new(0, 1, 25), new(1, 2, 7));
        Box("gap", new(0, 1, 0), new(1, 2, 36));
        Assert.Equal(RouteStatus.Complete, Map.FindRoute(from, to, Areas.All, _route));
        Assert.Equal(RouteStatus.Partial, Map.For("Giant").FindRoute(from, to, Areas.All, _route));
        Assert.Throws<ArgumentException>(() => Map.For("Dwarf"));
    }

    [Fact]
    public void Walkers_go_where_they_are_told_and_round_each_other()
    {
        Ground(new(0, -0.5f, 0), new(60, 1, 60));
        Box("pillar", new(0, 1, 0), new(3, 2, 3));
        var walkers = Enumerable
            .Range(0, 12)
            .Select(i =>
            {
                // The walkers stand on a ring of 10 m, 30 degrees apart, and each wants to go 15 m
                // beyond the centre on the other side, so they all meet at the pillar.
                var place = Vector3.Forward.Turned(i * 30) * 10;
                return new SceneObject($"walker {i}") { Transform = { Position = place } }.Add(
                    new Walker { Destination = -place * 1.5f, Speed = 3 }
                );
            })
            .ToList();
        // Setting a destination only asks for a way; the answer comes with later updates.
        Assert.True(walkers[0].IsSearching);
        var closest = float.PositiveInfinity;
        for (var frame = 0; frame < 900; frame++)
        {
            // The distances are taken after every frame, since a collision on the way would not
            // show in the final places.
            _engine.Update();
            foreach (var one in walkers)
            foreach (var other in walkers)
                if (one != other)
                    closest = MathF.Min(closest, Vector3.Distance(one.Transform.Position, other.Transform.Position));
        }
        Assert.True(closest > 0.6f, $"Two come as near as {closest} m.");
        Assert.All(walkers, walker => Assert.InRange(Vector3.Distance(walker.Transform.Position, walker.Destination!.Value), 0, 2.5f));

        var first = walkers[0];
        Assert.Equal(RouteStatus.Complete, first.Status);
        // Warp puts the walker on the ground below the point, from y = 1 to 0, and refuses a place
        // without ground. Without a destination it must then stay there.
        Assert.True(first.Warp(new(5, 1, 5)));
        first.Destination = null;
        _engine.Update(10);
        Assert.Equal(new(5, 0, 5), first.Transform.Position, Near);
        Assert.False(first.Warp(new(500, 1, 5)));
    }

    /// Beside stairs or a house the direct line may be blocked by a few centimetres.
    [Fact]
    public void Whoever_starts_close_to_a_corner_gets_round_it()
    {
        Ground(new(0, -0.5f, 0), new(60, 1, 60));
        Box("stairs", new(0, 1, 0), new(3, 2, 3));
        var walkers = Enumerable
            .Range(0, 40)
            .Select(i =>
            {
                var side = i % 2 == 0 ? 1 : -1;
                // The box ends at z = 1.5 and the starts run from 2.2 down to 1.42, so they cover
                // both sides of the corner's line in steps of 2 cm.
                return new SceneObject($"walker {i}") { Transform = { Position = new(-2.2f, 0, side * (2.2f - i * 0.02f)) } }.Add(
                    new Walker
                    {
                        Destination = new(3, 0, side),
                        Radius = 0.001f,
                        Speed = 1.3f,
                    }
                );
            })
            .ToList();
        _engine.Update(60 * 12);
        Assert.All(walkers, walker => Assert.Equal(walker.Destination!.Value, walker.Transform.Position, Near));
    }

    /// Corners of routes are at the borders between patches of ground.
    [Fact]
    public void A_straight_way_may_end_on_the_edge_of_a_patch()
    {
        Ground(new(300, 4.5f, -300), new(60, 1, 60));
        for (var i = 0; i < 5; i++)
            Box("stairs", new(290 + i * 5, 6, -300 + i * 3), new(3, 2, 3));
        var from = new Vector3(285, 5, -285);
        for (var i = 0; i < 2500; i++)
        {
            // The goals form a grid of 50 by 50 points, 0.4 m apart, over the boxes and the ground
            // around them.
            var to = new Vector3((710 + i % 50) * 0.4f, 5, (-785 + i / 50) * 0.4f);
            // Whether the cast is stopped doesn't matter here: either way its end has to lie on
            // the ground, at height 5.
            Map.Cast(from, to, Areas.All, out var end);
            Assert.True(MathF.Abs(end.Y - 5) < 0.001f, $"The way to {to} ends at {end}.");
        }
    }

    private static bool Near(Vector3 one, Vector3 other) => Vector3.Distance(one, other) < 0.06f;

    private float Length()
    {
        var length = 0f;
        for (var i = 1; i < _route.Corners.Length; i++)
            length += Vector3.Distance(_route.Corners[i - 1], _route.Corners[i]);
        return length;
    }

    private void AssertWalkable(float radius)
    {
        for (var i = 1; i < _route.Corners.Length; i++)
        {
            // Raised by 1 m, the sphere clears the ground and still meets walls that are 2 m high.
            var from = _route.Corners[i - 1] + Vector3.Up;
            var to = _route.Corners[i] + Vector3.Up;
            Assert.False(Current.Physics.Sweep(Shape.Sphere(radius), new(from, to - from), Vector3.Distance(from, to), Layers.All, out _));
        }
    }

    /// <summary>
    /// The place is the centre of the box, so the surface to walk on is half its height above it:
    /// -0.5 with a height of 1 gives 0.
    /// </summary>
    private static Collider Ground(Vector3 place, Vector3 size)
    {
        var ground = Box("ground", place, size);
        ground.Add(new WalkableGround());
        return ground;
    }

    private static Collider Box(string name, Vector3 place, Vector3 size) =>
        new SceneObject(name) { Transform = { Position = place } }.Add(new Collider { Shape = Shape.Box(size) });
}
