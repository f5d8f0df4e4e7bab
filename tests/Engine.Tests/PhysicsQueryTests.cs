/*
 * Puts colliders into the physics world of a test engine and compares the answers of sweeps, casts
 * and overlaps with values worked out by hand or by simple geometry. Solid makes the colliders and
 * World reads the current engine, so the engine field must be there before either is used. Single
 * queries answer at once and must see the latest state of the scene, while SweepAll fills its hits
 * only during later updates.
 */
namespace Engine.Tests;

public sealed class PhysicsQueryTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private static PhysicsWorld World => Current.Physics;

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// The near face of the box is at x = -1, 9 m from the start, and a shape that reaches 0.5
    /// ahead stops at 8.5. A default size stands for a sphere of radius 1: a ray 0.2 above its
    /// centre meets it at x = -0.98, after 9.02 m.
    /// </summary>
    public static TheoryData<string, Shape, Vector3, float, Vector3> Hits =>
        new()
        {
            // The shape that moves to the right from (-10, 0.2, 0), the size of the box at the origin, the distance that the shape covers,
            // and the normal there.
            { "ray, box", Shape.Sphere(0), new(2, 2, 2), 9, -Vector3.UnitX },
            { "sphere, box", Shape.Sphere(0.5f), new(2, 2, 2), 8.5f, -Vector3.UnitX },
            { "box, box", Shape.Box(new(1, 3, 1)), new(2, 2, 2), 8.5f, -Vector3.UnitX },
            { "capsule, box", Shape.Capsule(0.5f, 2), new(2, 2, 2), 8.5f, -Vector3.UnitX },
            { "ray, sphere", Shape.Sphere(0), default, 10 - MathF.Sqrt(1 - 0.04f), new(-MathF.Sqrt(1 - 0.04f), 0.2f, 0) },
            { "box, sphere", Shape.Box(new(1, 3, 1)), default, 8.5f, -Vector3.UnitX },
            { "capsule, sphere", Shape.Capsule(0.5f, 2), default, 8.5f, -Vector3.UnitX },
        };

    [Theory]
    [MemberData(nameof(Hits))]
    public void Shapes_stop_where_they_touch(string what, Shape moving, Vector3 box, float distance, Vector3 normal)
    {
        var target = Solid(Vector3.Zero, box == default ? Shape.Sphere(1) : Shape.Box(box));
        // The direction is three units long, yet the hit distance stays in metres: the length of
        // the direction must not count.
        Assert.True(World.Sweep(moving, new(new(-10, 0.2f, 0), Vector3.Right * 3), 20, Layers.All, out var hit), what);
        Assert.Same(target, hit.Collider);
        Assert.Equal(distance, hit.Distance, 3);
        Assert.True(Vector3.Distance(normal, hit.Normal) < 0.01f, $"{what}: {hit.Normal}");
        // Three misses: the path ends 0.1 m before the touch, passes above the target, or has no
        // direction at all.
        Assert.False(World.Sweep(moving, new(new(-10, 0.2f, 0), Vector3.Right), distance - 0.1f, Layers.All, out _), what);
        Assert.False(World.Sweep(moving, new(new(-10, 5, 0), Vector3.Right), 20, Layers.All, out _), what);
        Assert.False(World.Sweep(moving, new(new(-10, 0.2f, 0), Vector3.Zero), 20, Layers.All, out _), what);
    }

    [Fact]
    public void What_a_sweep_starts_inside_counts_only_in_a_buffer()
    {
        // The sphere starts within this box and meets the other one, whose top is at -8, on its
        // way down. The form that returns a single hit passes over the first; the buffer gets
        // both, the first with distance 0.
        var around = Solid(Vector3.Zero, Shape.Box(new(4, 4, 4)));
        var ahead = Solid(new(0, -10, 0), Shape.Box(new(4, 4, 4)));
        Assert.True(World.Sweep(Shape.Sphere(1), new(Vector3.Zero, Vector3.Down), 20, Layers.All, out var hit));
        Assert.Same(ahead, hit.Collider);

        var hits = new Hit[4];
        Assert.Equal(2, World.Sweep(Shape.Sphere(1), new(Vector3.Zero, Vector3.Down), 20, Layers.All, hits));
        var start = hits.Single(found => found.Collider == around);
        Assert.Equal((0, Vector3.Zero), (start.Distance, start.Point));
        // A buffer that is too short limits the number of hits and is no error.
        Assert.Equal(1, World.Sweep(Shape.Sphere(1), new(Vector3.Zero, Vector3.Down), 20, Layers.All, hits.AsSpan(0, 1)));
    }

    /// Figures on a wide hill must not sink into it.
    [Fact]
    public void A_wide_hill_is_as_high_as_its_corners()
    {
        const float radius = 10;
        const float steepest = 0.7f;
        var hill = new Mesh();
        // Integer division makes rings: i = 0 gives ring 0, the top, 1 to 12 give ring 1, and 61
        // to 72 ring 6 at the steepest angle.
        hill.SetVertices([
            .. Enumerable.Range(0, 6 * 12 + 1).Select(i => new Vertex(OnBall((i + 11) / 12 * steepest / 6, i * MathF.Tau / 12))),
        ]);
        Solid(Vector3.Zero, Shape.Hull(hill));
        // The slopes stay about 0.1 inside the outermost ring, so that each ray comes down on the
        // hill and not beside its rim.
        for (var around = 0f; around < MathF.Tau; around += 0.3f)
        for (var slope = 0f; slope < steepest - 0.1f; slope += 0.1f)
        {
            var seen = OnBall(slope, around);
            Assert.True(World.Cast(new(seen + Vector3.Up * 5, Vector3.Down), 20, Layers.All, out var hit));
            // The flat faces between the corners cut below the ball, so the hit may be up to 0.2
            // lower than the ball but hardly higher.
            Assert.InRange(hit.Point.Y, seen.Y - 0.2f, seen.Y + 0.01f);
        }

        // The slope is the angle from the top, in radians; at 0 the result is (0, 10, 0) whatever
        // the other angle.
        static Vector3 OnBall(float slope, float around) =>
            new Vector3(MathF.Sin(slope) * MathF.Cos(around), MathF.Cos(slope), MathF.Sin(slope) * MathF.Sin(around)) * radius;
    }

    [Fact]
    public void Queries_see_what_moved_or_changed_a_moment_ago()
    {
        // The engine is not updated in this test, so each query has to take in the changes made
        // just before it, even those of a parent.
        var parent = new SceneObject("Parent");
        var box = new SceneObject("Box", parent.Transform).Add(new Collider { Shape = Shape.Box(Vector3.One) });
        var down = new Ray(new(5, 10, 0), Vector3.Down);
        Assert.False(World.Cast(down, 20, Layers.All, out _));

        parent.Transform.Position = new(5, 0, 0);
        Assert.True(World.Cast(down, 20, Layers.All, out var hit));
        Assert.Equal(9.5f, hit.Distance, 3);

        // Four times as high, the box has its top at 2 instead of 0.5, so the ray from 10 goes 8
        // m.
        parent.Transform.LocalScale = new(1, 4, 1);
        Assert.True(World.Cast(down, 20, Layers.All, out hit));
        Assert.Equal(8, hit.Distance, 3);

        box.IsTrigger = true;
        Assert.False(World.Cast(down, 20, Layers.All, out _));
        Assert.True(World.Cast(down, 20, new HitFilter(Layers.All, HitsTriggers: true), out _));
        // Accepting triggers does not override the layers: with the box's own layer taken out, it
        // is missed.
        Assert.False(World.Cast(down, 20, new HitFilter(~(Layers)box.SceneObject.Layer, HitsTriggers: true), out _));

        box.IsOn = false;
        Assert.False(World.IsAnythingIn(Shape.Sphere(1), Place.At(new(5, 0, 0)), new HitFilter(Layers.All, HitsTriggers: true)));
    }

    [Fact]
    public void Many_things_are_found_as_if_each_had_been_looked_at()
    {
        // The seed is fixed, so a failure comes again with the same places.
        var dice = new Random(5);
        var solids = Enumerable
            .Range(0, 300)
            .Select(_ =>
            {
                var solid = Solid(
                    new(dice.Between(-50, 50), dice.Between(-5, 5), dice.Between(-50, 50)),
                    Shape.Box(new(dice.Between(1, 8), 2, 3))
                );
                solid.Transform.Angles = new(0, dice.Between(0, 360), 0);
                return solid;
            })
            .ToList();
        // Solids are moved, some more than once, and then removed, so that the queries run on a
        // world that has changed and not on one just built.
        for (var i = 0; i < 300; i++)
            solids[dice.Next(300)].Transform.Position += new Vector3(dice.Between(-9, 9), 0, 0);
        foreach (var gone in solids[..50])
            gone.SceneObject.DestroyNow();
        // The list must hold just what is left in the world, as the expected hits are worked out
        // from it.
        solids.RemoveRange(0, 50);

        var orders = Enumerable
            .Range(0, 200)
            .Select(_ => new SweepOrder(
                Shape.Sphere(0.4f),
                new(new(dice.Between(-50, 50), 20, dice.Between(-50, 50)), Vector3.Down),
                40,
                Layers.All
            ))
            .ToArray();
        var hits = new Hit[200];
        World.SweepAll(orders, hits);
        _engine.Update();
        _engine.Update(); // the hits are there when it begins

        // Both kinds must occur, or the comparison below would prove only half.
        Assert.Contains(hits, hit => hit.IsHit);
        Assert.Contains(hits, hit => !hit.IsHit);
        for (var i = 0; i < orders.Length; i++)
        {
            var path = orders[i].Path;
            // Height gives minus infinity for a box that the sphere misses; 20 minus that is plus
            // infinity, which the filter drops.
            var heights = solids.Select(solid => 20 - Height(solid, path.Origin)).Where(float.IsFinite).ToList();
            Assert.Equal(heights.Count > 0, hits[i].IsHit);
            if (hits[i].IsHit)
                Assert.Equal(heights.Min(), hits[i].Distance, 2);
        }

        // The centre of a sphere that rests on the top or on an edge of an upright box.
        static float Height(Collider box, Vector3 at)
        {
            // With the box's own height, the point differs from its centre only sideways. The
            // boxes are turned about the upright axis only, so this holds in local space too.
            var local = box.Transform.ToLocal(at with { Y = box.Transform.Position.Y });
            var half = box.Shape.Size / 2;
            var aside = local - Vector3.Clamp(local, -half, half);
            // 0.16 is the square of the sphere's radius, 0.4, and must change with it. Above the
            // top nothing is aside and the centre rests 0.4 higher; 0.3 m beside the edge it is
            // the root of 0.16 - 0.09, about 0.26.
            var lift = 0.16f - aside.LengthSquared();
            return lift > 0 ? box.Transform.Position.Y + half.Y + MathF.Sqrt(lift) : float.NegativeInfinity;
        }
    }

    private static Collider Solid(Vector3 place, Shape shape) =>
        new SceneObject("Solid") { Transform = { Position = place } }.Add(new Collider { Shape = shape });
}
