/*
 * Checks small independent helpers for text, mathematics, paths and graphs against results worked
 * out by hand. The tests share no state apart from the Node type, which serves the graph test.
 * Several of them run one object through a chain of changes, so there the order of the steps
 * matters.
 */
using System.Text;

namespace Core.Tests;

public class HelperTests
{
    /// <summary>
    /// Rounding can lift a number into the next unit: 999950 would be 1000.0K and becomes 1.0M.
    /// int.MinValue has no positive counterpart in int, so its sign can't simply be removed with
    /// Math.Abs.
    /// </summary>
    [Theory]
    [InlineData(0, "0"), InlineData(-999, "-999"), InlineData(1000, "1.0K"), InlineData(1550, "1.6K"), InlineData(999950, "1.0M")]
    [InlineData(-1500, "-1.5K"), InlineData(int.MaxValue, "2.1B"), InlineData(int.MinValue, "-2.1B")]
    public void Large_numbers_are_written_short(int number, string expected) => Assert.Equal(expected, IntFormatUtil.ToShortString(number));

    [Fact]
    public void A_cell_is_as_wide_as_asked()
    {
        var row = new StringBuilder()
            .AppendCell("abcdefg", 5)
            .AppendCell("abcdefg", 5, CellAlign.Right)
            .AppendCell(42, 4, CellAlign.Right)
            .AppendCell(new Vector2(1.5f, 2), 8);
        // Text that is too long loses its end when aligned left and its beginning when aligned
        // right, giving "abcde" and "cdefg". Short text is padded on the other side.
        Assert.Equal("abcdecdefg  42(1.5,2) ", row.ToString());
        Assert.Equal("a  |1.5 ", TableStringExtensions.Row([(3, "a"), (4, 1.5f)], "|"));
    }

    /// <summary>
    /// The points are passed from the top down: 10 gives 1, 5 gives a half and 0 gives 0. So 2.5,
    /// halfway up the lower part, gives 0.25, and values outside are clamped.
    /// </summary>
    [Theory]
    [InlineData(-3, 0), InlineData(2.5f, 0.25f), InlineData(5, 0.5f), InlineData(7.5f, 0.75f), InlineData(20, 1)]
    public void Three_points_make_a_scale(float value, float expected) =>
        Assert.Equal(expected, MathUtilities.InverseLerp(10, 5, 0, value));

    /// <summary>
    /// Angles run from the positive Y axis towards positive X, and the point is relative to the
    /// centre. The angle is taken in a square that is then stretched to the rectangle, so 135
    /// degrees meets a corner. For 30 degrees the square gives (0.577, 1), and the half size (100,
    /// 50) makes it (57.7, 50).
    /// </summary>
    [Theory]
    [InlineData(30, 57.735f, 50), InlineData(90, 100, 0), InlineData(135, 100, -50), InlineData(300, -100, 28.868f)]
    public void An_angle_finds_the_border_of_a_rectangle(float angle, float x, float y)
    {
        var point = Rect.Around(new(300), new(200, 100)).GetPointOnRect(angle);
        Assert.Equal(0, Vector2.Distance(new(x, y), point), 0.01);
    }

    [Fact]
    public void A_splitter_keeps_one_value_a_segment()
    {
        // There is one value more than there are split points. A weight that equals a point
        // belongs to the segment below it, so 0.25 still gives A.
        var splitter = new ValuesSplitter<string?> { SplitPoints = [0.25f, 0.75f], Values = ["A", "B", "C"] };
        Assert.Equal(["A", "A", "A", "B", "C", "C"], new[] { -1, 0.1f, 0.25f, 0.5f, 0.9f, 1.5f }.Select(splitter.GetValueByWeight));

        // Splits the first segment in its middle, at 0.125, and puts an empty value behind A.
        splitter.InsertValueAt(0);
        Assert.Equal([0.125f, 0.25f, 0.75f], splitter.SplitPoints);
        Assert.Equal(["A", null, "B", "C"], splitter.Values);
        // Removing the last value takes the point before it along, and removing the first takes
        // the point after it.
        splitter.RemoveValueAt(3);
        splitter.RemoveValueAt(0);
        Assert.Equal([0.25f], splitter.SplitPoints);
        Assert.Equal([null, "B"], splitter.Values);
        splitter.UpdateSize(3);
        Assert.Equal([0.25f, 0.5f, 0.75f], splitter.SplitPoints);
        // Moving the second point below the first pulls the first down with it, so the points stay
        // in ascending order.
        splitter.UpdatePointValue(1, 0.1f);
        Assert.Equal([0.1f, 0.1f, 0.75f], splitter.SplitPoints);
        splitter.UpdateSize(0);
        Assert.Equal(new(0, 1), splitter.GetRange(0));
        Assert.Single(splitter.Values);
    }

    [Fact]
    public void A_path_is_measured_by_length()
    {
        // Five points can't form a chain of cubic curves, which takes 4, 7, 10 and so on, so the
        // sampler falls back to straight lines. The legs measure 3 and 4, and half of 7 ends 0.5
        // into the second. The doubled end points have no length between them and must not spoil
        // the tangents.
        var corner = new PathSampler2D([new(0, 0), new(0, 0), new(3, 0), new(3, 4), new(3, 4)], PathSampler2D.Mode.BezierCubic);
        Assert.Equal(PathSampler2D.Mode.Polyline, corner.CurrentMode);
        Assert.Equal(7, corner.TotalLength);
        Assert.Equal((new Vector2(3, 0.5f), new Vector2(0, 1)), (corner.GetPoint(0.5f), corner.GetTangent(0.5f)));
        Assert.Equal((new Vector2(0, 0), new Vector2(1, 0)), (corner.GetPoint(0), corner.GetTangent(0)));
        Assert.Equal((new Vector2(3, 4), new Vector2(0, 1)), (corner.GetPoint(1), corner.GetTangent(1)));

        // The handles are at their ends: a straight line that is fast in the middle, but not when measured by length.
        var curve = new PathSampler2D([new(0, 0), new(0, 0), new(8, 0), new(8, 0)], PathSampler2D.Mode.BezierCubic, 64);
        // By the curve's own parameter, a quarter would give X = 8 * (3 * 0.0625 - 2 * 0.015625) =
        // 1.25. Measured by length it is 2.
        Assert.Equal(2, curve.GetPoint(0.25f).X, 0.01);
        Assert.Equal(new(1, 0), curve.GetTangent(0));
        Assert.Equal(Vector2.Zero, new PathSampler2D([new(1, 1), new(1, 1)], PathSampler2D.Mode.Polyline).GetTangent(0.5f));
    }

    /// <summary>
    /// The height counts from the higher of start and target: target 2 and height 1 peak at 3. With
    /// target -2 and height 0 the start itself is the highest point.
    /// </summary>
    [Theory]
    [InlineData(0, 1), InlineData(2, 1), InlineData(-2, 0)]
    public void A_throw_passes_its_height_and_lands_on_the_target(float targetHeight, float height)
    {
        var target = new Vector3(4, targetHeight, 0);
        var data = ParabolaExtensions.CreateBallisticData(2, Vector3.Zero, target, height);
        var path = Enumerable
            .Range(0, 101)
            .Select(i => ParabolaExtensions.EvaluatePosition(Vector3.Zero, target, data, i / 100f, i / 50f))
            .ToList();
        Assert.Equal(0, Vector3.Distance(target, path[^1]), 0.01);
        Assert.Equal(MathF.Max(0, targetHeight) + height, path.Max(point => point.Y), 0.01);
    }

    [Fact]
    public void A_skill_tree_knows_its_roots_and_refuses_circles()
    {
        var nodes = "abcd".ToDictionary(name => name, name => new Node(name));
        var graph = new DAGraph<Node>();
        // Two nodes with the same name count as one neighbour. A neighbour is known by its edge
        // before it is added, so its incoming nodes can be asked for while ContainsNode still says
        // no.
        graph.AddNode(nodes['a'], [nodes['b'], new Node('b')]);
        Assert.False(graph.ContainsNode(nodes['b']));
        Assert.Equal([nodes['a']], graph.GetIncomingNodes(nodes['b']));

        graph.AddNode(nodes['b'], [nodes['c']]);
        // The edges a to b and b to c exist already, so c to a would close the circle.
        Assert.StartsWith(
            "Adding this node with outgoing neighbors causes a cycle",
            Assert.Throws<ArgumentException>(() => graph.AddNode(nodes['c'], [nodes['a']])).Message
        );
        Assert.StartsWith(
            "The provided node is already exists",
            Assert.Throws<ArgumentException>(() => graph.AddNode(new Node('a'), [])).Message
        );
        graph.AddNode(nodes['d'], [nodes['a']]);
        Assert.True(graph.PathExists(nodes['d'], nodes['c']));
        Assert.Equal([nodes['d']], graph.GetRootNodes());

        // Removing a node also removes the edges that lead to it, which breaks the way from d to
        // c.
        graph.RemoveNode(nodes['b']);
        Assert.Empty(graph.GetOutgoingNodes(nodes['a']));
        Assert.False(graph.PathExists(nodes['d'], nodes['c']));
    }

    /// <summary>
    /// Equality goes by name alone. GetHashCode isn't overridden, so a default hash lookup would
    /// not match two instances with the same name.
    /// </summary>
    private sealed class Node(char name) : DAGraph<Node>.INode
    {
        private readonly char _name = name;

        public bool Equals(Node x) => x._name == _name;
    }
}
