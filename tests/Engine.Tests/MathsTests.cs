/*
 * Pins down the conventions of the engine's vectors, rotations, smoothing and curves with small
 * worked values. Vectors are compared through `Near`, which allows for rounding.
 */
namespace Engine.Tests;

public class MathsTests
{
    [Fact]
    public void Positive_turn_about_up_is_clockwise_seen_from_above()
    {
        Near(Vector3.Right, Quaternion.About(Vector3.Up, 90) * Vector3.Forward);
        Near(Vector3.Right, Vector3.Forward.Turned(90));
        Assert.Equal(90, Vector3.Right.Heading, 3);
        Assert.Equal(90, Vector3.Angle(Vector3.Forward, Vector3.Right, Vector3.Up), 3);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 200, 10)]
    [InlineData(350, 45, 320)]
    [InlineData(90, 30, 0)]
    public void Angles_survive_the_way_into_a_rotation_and_back(float x, float y, float z) =>
        Near(new(x, y, z), Quaternion.Angles(x, y, z).ToAngles(), 0.1f);

    [Fact]
    public void Look_points_forward_and_keeps_up_up()
    {
        var rotation = Quaternion.Look(new(1, 1, 0));
        Near(new Vector3(1, 1, 0).Normalized, rotation * Vector3.Forward);
        // Looking up at 45 degrees leaves the up direction with a Y of about 0.707.
        Assert.True((rotation * Vector3.Up).Y > 0.7f);
        // Straight up is parallel to the usual up direction and must still work; no direction at
        // all gives the identity.
        Near(Vector3.Up, Quaternion.Look(Vector3.Up) * Vector3.Forward);
        Assert.Equal(Quaternion.Identity, Quaternion.Look(Vector3.Zero));
    }

    [Fact]
    public void Steps_towards_a_target_never_overshoot()
    {
        Assert.Equal(1, float.MoveTowards(0.5f, 1, 0.6f));
        Near(Vector3.Right, Vector3.MoveTowards(Vector3.Zero, Vector3.Right, 2));
        var value = 0f;
        var speed = 0f;
        for (var i = 0; i < 200; i++)
        {
            // `speed` is carried from step to step. No step may leave 0 to 1, and after 200 / 60,
            // about 3.3 seconds, the value has arrived.
            value = float.Smooth(value, 1, ref speed, 0.2f, 1 / 60f);
            Assert.InRange(value, 0, 1);
        }
        Assert.Equal(1, value, 3);
    }

    [Fact]
    public void Opposite_directions_have_a_turn_between_them()
    {
        Near(Vector3.Down, Quaternion.Between(Vector3.Up, Vector3.Down) * Vector3.Up);
        Near(-Vector3.Forward, Quaternion.Between(Vector3.Forward, -Vector3.Forward) * Vector3.Forward);
        // Many axes give a half turn. For a horizontal one it must be the upright axis, so that up
        // stays up.
        Near(Vector3.Up, Quaternion.Between(Vector3.Forward, -Vector3.Forward) * Vector3.Up);
    }

    [Fact]
    public void Short_vectors_have_no_direction()
    {
        Assert.Equal(Vector3.Zero, new Vector3(1e-6f, 0, 0).Normalized);
        Assert.Equal(0, Vector3.Angle(Vector3.Zero, Vector3.Up));
    }

    [Fact]
    public void Curves_pass_their_keys_and_keep_to_their_edges()
    {
        var curve = Curve.Line(1, 0, 3, 10);
        Assert.Equal(5, curve.At(2), 3);
        Assert.Equal(10, curve.At(9));
        curve.After = CurveEdge.Mirror;
        // The line runs from 1 to 3. Mirrored, 4 lies one past the end and reads as 2, giving 5.
        // Repeated, 3.5 reads as 1.5, giving 2.5.
        Assert.Equal(5, curve.At(4), 3);
        curve.After = CurveEdge.Repeat;
        Assert.Equal(2.5f, curve.At(3.5f), 3);
        // An infinite slope makes a step: the value 1 holds until the next key.
        Assert.Equal(1, new Curve(new CurveKey(0, 1, 0, float.PositiveInfinity), new CurveKey(1, 2)).At(0.9f));
    }

    private static void Near(Vector3 expected, Vector3 actual, float within = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not {expected}.");
}
