/*
 * Checks helpers that place and move things in the world: splines, rings, meshes, variants,
 * followers and routes. The scenes are small and their sizes chosen so that the expected numbers
 * can be worked out by hand. Line supplies a straight path along Z, where the position is simply
 * the share of the way times the length.
 */
using Engine.Curves;
using Engine.Rendering;
using Engine.Splines;
using Utility.ValueTransitions;

namespace Core.Tests;

public sealed class WorldHelperTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_route_is_laid_out_in_equal_steps()
    {
        var points = SplineContainerUtility.GetPointsAndDirections(Line(10), 2.5f);
        // Steps of 2.5 on a length of 10 give four points; the end at 10 is not among them.
        Assert.Equal([0, 2.5f, 5, 7.5f], points.Select(point => MathF.Round(point.Position.Z, 2)));
        Assert.All(points, point => Assert.Equal(0, Vector3.Distance(Vector3.Forward, point.Direction), 0.01));
    }

    /// <summary>
    /// At speed 10 a path of 20 takes 2 seconds. After 3 seconds Once rests at the end, Loop is
    /// halfway through its second run, and PingPong is halfway back. Only Once stops playing.
    /// </summary>
    [Theory]
    [InlineData(LightweightSplineAnimate.LoopMode.Once, 3, 1), InlineData(LightweightSplineAnimate.LoopMode.Loop, 3, 0.5f)]
    [InlineData(LightweightSplineAnimate.LoopMode.PingPong, 1.5f, 0.75f), InlineData(LightweightSplineAnimate.LoopMode.PingPong, 3, 0.5f)]
    public void A_prop_moves_along_its_spline(LightweightSplineAnimate.LoopMode loop, float seconds, float share)
    {
        var prop = new SceneObject("prop").Add(
            new LightweightSplineAnimate
            {
                Target = Line(20),
                Speed = 10,
                Loop = loop,
            }
        );
        _engine.Update((int)(seconds * 60));
        Assert.Equal(share, prop.NormalizedTime, 0.01);
        Assert.Equal(share * 20, prop.Transform.Position.Z, 0.2f);
        Assert.Equal(loop != LightweightSplineAnimate.LoopMode.Once, prop.IsPlaying);
    }

    /// <summary>
    /// The disc has the given reach and the ring lies between 5 and 10. At distance 3 a reach of 1
    /// gets to 4 and misses, while 2 just touches 5 and counts. At 12 a reach of 2 touches 10 from
    /// outside and does not count, while 2.5 gets to 9.5.
    /// </summary>
    [Theory]
    [InlineData(3, 1, false), InlineData(3, 2, true), InlineData(12, 2, false), InlineData(12, 2.5f, true)]
    public void Rings_meet_when_the_disc_reaches_into_the_ring(float distance, float reach, bool meet)
    {
        var ring1 = new Ring(new(distance, 0, 0), new(0, reach));
        var ring2 = new Ring(Vector3.Zero, new(5, 10));
        Assert.Equal(meet, CircleAreasUtility.HasIntersection(ring1, ring2));
        // The search is random and may find nothing, so the point is checked only if there is one.
        if (CircleAreasUtility.TryFindRandomPointInIntersectionOfRings(ring1, ring2, out var point, 200))
            Assert.True(CircleAreasUtility.IsPointInRingArea(ring1, point));
    }

    [Fact]
    public void A_box_of_mesh_has_its_faces_outside()
    {
        var mesh = MeshBuilderUtility.CreateCube(2, 4, 6);
        Assert.Equal(new(2, 4, 6), mesh.Bounds.Size);
        var corners = mesh.Triangles();
        // Six faces of two triangles with three corners each.
        Assert.Equal(36, corners.Length);
        for (var i = 0; i < corners.Length; i += 3)
        {
            var a = mesh.Vertices[corners[i]];
            var b = mesh.Vertices[corners[i + 1]];
            var c = mesh.Vertices[corners[i + 2]];
            // The order of the corners must agree with the stored normal, or the face would be
            // seen from the wrong side.
            Assert.Equal(a.Normal, Vector3.Normalize(Vector3.Cross(b.Position - a.Position, c.Position - a.Position)));
            // The box is centred on the origin, so an outward normal points the same way as the
            // position of its corner.
            Assert.True(Vector3.Dot(a.Normal, a.Position) > 0);
        }
    }

    [Fact]
    public void Things_are_shown_in_variants()
    {
        var variants = Enumerable.Range(0, 3).Select(i => new SceneObject($"{i}")).ToList();
        new SceneObject("prop").Add(new RandomObjectActivator { ObjectVariants = variants });
        // Adding the component is enough to choose; no update is needed.
        Assert.Single(variants, variant => variant.IsActive);
    }

    [Fact]
    public void A_transition_without_a_curve_has_one_acceleration()
    {
        var transition = new FloatTransition(new(2, Curve.Constant(0), 10));
        _engine.Update();
        // With the curve constant at 0 the result is 2 for 5 as well as for 50.
        Assert.Equal(
            [2, 2],
            new[] { transition.GetCurrentAcceleration(Clock.Delta, 5), transition.GetCurrentAcceleration(Clock.Delta, 50) }
        );
    }

    [Fact]
    public void A_follower_sets_off_gently_and_keeps_its_distance()
    {
        var target = new SceneObject("target");
        target.Transform.Position = new(0, 0, 10);
        var follower = new SceneObject("follower");
        follower.Add(new ActivatableSlerpTargetFollower { Target = target.Transform, Distance = 2 });
        _engine.Update();
        // After one frame it has not moved yet, which is the gentle start. Four seconds later it
        // stands at 10 - 2 = 8.
        Assert.Equal(0, follower.Transform.Position.Z);
        _engine.Update(240);
        Assert.Equal(8, follower.Transform.Position.Z, 0.05f);
    }

    /// The deck lies over the ground on which the way begins. Straight ahead one would arrive below it.
    [Fact]
    public void A_shortened_way_still_leads_over_the_stairs()
    {
        // The top of this ground is at height 0.
        Ground(new(0, -0.5f, 0), new(60, 1, 60));
        // The tops of the ten steps rise from 0 to 2.7 by 0.3, and their depths join without gaps
        // from z 10 to z 14, where the deck begins at the same height of 2.7.
        for (var i = 0; i < 10; i++)
            Ground(new(10, 0.3f * i - 1, 10.2f + i * 0.4f), new(4, 2, 0.4f));
        Ground(new(0, 2.5f, 17), new(24, 0.4f, 6));
        var map = Current.Navigation;
        var route = new Route();
        var deck = new Vector3(-8, 2.7f, 17);
        Assert.Equal(RouteStatus.Complete, map.FindRoute(new(10, 0, 0), deck, Areas.All, route));
        // The end is compared by height, since the ground below the deck has the same x and z.
        Assert.Equal(deck.Y, route.Corners[^1].Y, 0.1f);
        var way = NavMeshUtility.GetSimplifiedPath(route, map, Areas.All);
        // The last corner is the goal on the deck and would always pass, so it is left out.
        // Another corner above 2 shows that the shortened way still climbs the stairs.
        Assert.Contains(way.SkipLast(1), corner => corner.Y > 2);

        static void Ground(Vector3 place, Vector3 size) =>
            new SceneObject("ground") { Transform = { Position = place } }
                .Add(new Collider { Shape = Shape.Box(size) })
                .Add(new WalkableGround());
    }

    private static SplinePath Line(float length) =>
        new SceneObject("path").Add(
            new SplinePath { Splines = [new Spline(new SplineKnot(Vector3.Zero), new SplineKnot(new(0, 0, length)))] }
        );
}
