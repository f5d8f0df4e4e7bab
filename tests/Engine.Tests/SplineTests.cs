/*
 * Checks splines, and the SplinePath and SplineFollower that put them into the scene. The
 * parameter runs from 0 to 1 by length, Nearest leads from a point back to a parameter, and a
 * follower turns time into a parameter along its path.
 */
namespace Engine.Tests;

public sealed class SplineTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void The_parameter_runs_by_length()
    {
        // The pieces are about 1, 9 and 12 metres long. A parameter shared equally among the knots
        // would give very unequal steps.
        var spline = new Spline(new(Vector3.Zero), new(new(1, 0, 0)), new(new(10, 0, 0)), new(new(10, 0, 12)));
        var step = Vector3.Distance(spline.At(0.5f), spline.At(0.51f));
        Assert.Equal(spline.Length / 100, step, 0.01f);
        for (var t = 0f; t < 0.99f; t += 0.01f)
            Assert.Equal(step, Vector3.Distance(spline.At(t), spline.At(t + 0.01f)), 0.02f);
        Near(new(10, 0, 12), spline.At(1));
        Near(Vector3.Up, spline.Up(0.3f));
    }

    [Fact]
    public void The_nearest_point_is_found_on_a_closed_line()
    {
        var ring = new Spline(new(new(1, 0, 0)), new(new(0, 0, 1)), new(new(-1, 0, 0)), new(new(0, 0, -1))) { IsClosed = true };
        var open = ring.Length;
        // The curve lies between the square through its four knots and the circle around them.
        Assert.InRange(open, 4 * MathF.Sqrt(2), MathF.Tau);
        var nearest = ring.Nearest(new(3, 1, -3), out var t);
        Near(new(0.65f, 0, -0.65f), nearest, 0.05f);
        Near(nearest, ring.At(t));
        // The nearest point is halfway along the closing piece from the fourth knot to the first:
        // 3.5 of 4 equal pieces.
        Assert.Equal(0.875f, t, 2);

        ring.Insert(4, new(new(5, 0, -1)));
        // The new knot stretches the closing piece, so the length must be measured anew and not
        // kept from before.
        Assert.True(ring.Length > open + 5);
    }

    [Fact]
    public void A_follower_arrives_once_looking_along()
    {
        var path = new SceneObject("Path").Add(new SplinePath { Splines = [new(new(Vector3.Zero), new(new(0, 0, 6)))] });
        // Turns the line's own z axis to the world's x: it now runs from x 1 to x 7.
        path.Transform.Place = Place.Facing(new(1, 0, 0), Vector3.Right);
        var follower = new SceneObject("Cart").Add(
            new SplineFollower
            {
                Path = path,
                Seconds = 2,
                IsPlaying = true,
            }
        );
        var arrivals = 0;
        follower.Arrived += () => arrivals++;
        // 60 updates are one of the 2 seconds, half of 6 metres, so x is 4. The next 90 go 30
        // updates past the end, where a second arrival would show.
        _engine.Update(60);
        Near(new(4, 0, 0), follower.Transform.Position, 0.01f);
        Near(Vector3.Right, follower.Transform.Forward);
        _engine.Update(90);
        Assert.Equal(1, arrivals);
        Near(new(7, 0, 0), follower.Transform.Position);
    }

    [Fact]
    public void A_path_without_knots_leads_nowhere()
    {
        var path = new SceneObject("Path").Add(new SplinePath { Splines = [new()] });
        Assert.False(path.TryAt(0.5f, out _));
        Assert.False(path.TryAt(0.5f, out _, spline: 3));
    }

    private static void Near(Vector3 expected, Vector3 actual, float within = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not {expected}.");
}
