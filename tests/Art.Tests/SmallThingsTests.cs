using Art.City;

namespace Art.Tests;

public sealed class SmallThingsTests
{
    private static readonly Paint Wood = Paint.Hex("8A5A3C");

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(-333.97f, -24, 511.99f)]
    public void All_corners_of_a_stool_know_its_middle(float x, float y, float z)
    {
        var corners = Marked(mesh =>
        {
            mesh.Block(x, y, z, 0.1f, 0.9f, 0.1f, Wood);
            mesh.Cylinder(new(x, y + 0.9f, z), 0.4f, 0.1f, 8, Wood);
        });

        var middle = Assert.Single(corners.Select(MiddleOf).Distinct());
        Assert.InRange(Vector3.Distance(middle, new(x, y + 0.5f, z)), 0, 0.22f);
    }

    [Fact]
    public void Walls_boards_and_masonry_are_no_small_things()
    {
        var corners = Marked(mesh =>
        {
            mesh.Give = 9;
            mesh.Block(0, 0, 0, 5, 3, 1, Wood);
            mesh.Beam(new(10, 1, 10), new(11, 1, 11), 0.1f, 1, Wood);
            mesh.Block(20, 0, 0, 1, 1, 1, Wood.Masonry);
        });

        Assert.All(corners, corner => Assert.Equal(0u, corner.Surface >> 24));
    }

    private static SceneryVertex[] Marked(Action<MeshBuilder> build)
    {
        var mesh = new MeshBuilder();
        build(mesh);
        SceneryVertex[] corners = [];
        mesh.Finish(draft =>
        {
            SmallThings.Mark(draft);
            corners = draft.Vertices[..draft.VertexCount];
            return [];
        });
        return corners;
    }

    /// As scene.vert reads it.
    private static Vector3 MiddleOf(SceneryVertex corner)
    {
        var told = new Vector3(corner.Color >> 24 & 15, corner.Surface >> 24 & 15, corner.Color >> 28) / 4;
        return told + 4 * Vector3.Round((corner.Position - told) / 4);
    }
}
