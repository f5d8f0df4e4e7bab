namespace Korrin.Tests.UI;

public sealed class SlicedLineTests
{
    private static readonly Rect All = new(Vector2.Zero, Vector2.One);

    /// The places where the ends of the picture begin and stop. On a short line the ends are cut off.
    [Theory]
    [InlineData(100, new[] { 0f, 8, 92, 100 })]
    [InlineData(12, new[] { 0f, 6, 12 })]
    public void The_ends_keep_their_length_as_far_as_they_can(float length, float[] places)
    {
        var line = Build(20, new(8, 0, 8, 0), new(10, 0), new(10 + length, 0));
        Assert.Equal(places, line.Select(corner => corner.At.X - 10).Distinct().Order());
        Assert.Equal([-10, 10], line.Select(corner => corner.At.Y).Distinct().Order());
    }

    [Fact]
    public void A_corner_is_mitred_inside_and_round_outside()
    {
        var line = Build(20, new(0, 4, 0, 4), new(0, 0), new(50, 0), new(50, 50));
        Assert.Contains(line, corner => Vector2.Distance(corner.At, new(40, 10)) < 0.01f);
        var round = line.Where(corner => MathF.Abs(Vector2.Distance(corner.At, new(50, 0)) - 10) < 0.01f).Select(corner => corner.Part.Y);
        Assert.Equal(5 * 3, round.Count(height => height == 0)); // five steps, with three corners each at the outer edge
    }

    /// On a line that nearly reverses its direction, a mitred corner would be far away.
    [Fact]
    public void No_corner_reaches_farther_than_four_halves() =>
        Assert.All(
            Build(20, default, new(0, 0), new(50, 0), new(0, 2)),
            corner => Assert.True(Vector2.Distance(corner.At, new(50, 0)) < 60)
        );

    [Fact]
    public void Nothing_is_drawn_of_a_point_or_without_width()
    {
        Assert.Empty(Build(20, default, new Vector2(1, 1)));
        Assert.Empty(Build(0.0002f, default, new(0, 0), new(50, 0)));
    }

    private static IReadOnlyList<LineCorner> Build(float width, Vector4 edges, params Vector2[] points)
    {
        var line = new SlicedLine();
        line.Build(points, width, All, edges, edges / 40);
        return line.Triangles;
    }
}
