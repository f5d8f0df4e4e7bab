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

    [Theory]
    [InlineData(0, 1, -2, true)] // behind the sign
    [InlineData(0, 1, 1, false)] // before it
    [InlineData(4, 1, -2, false)] // the way leads past it
    [InlineData(0, 3.9f, -0.1f, false)] // he stands on it
    [InlineData(30, 1, -2, false)] // behind a wall that is too long for a thing
    public void A_sign_that_hides_the_hero_goes_with_its_knob(float x, float y, float z, bool goes)
    {
        var (corners, triangles) = Built(mesh =>
        {
            mesh.Block(0, 0, 0, 5, 3, 0.4f, Wood, 0);
            mesh.Block(30, 0, 0, 20, 3, 0.4f, Wood, 0);
            mesh.Block(2, 2, 0.25f, 0.2f, 0.2f, 0.1f, Wood, 0);
        });

        var gone = Gone(corners, triangles, new(x, 1.5f, z + 4.4f), new(x, y, z));

        var block = triangles.Length / 3;
        Assert.Equal(goes ? [(0, block), (2 * block, block)] : [], gone);
    }

    [Fact]
    public void A_ring_goes_with_its_post()
    {
        var (corners, triangles) = Built(mesh =>
        {
            mesh.Block(0, 0.8f, 0, 3, 2, 0.3f, Wood, 0);
            mesh.Block(0, 0, 0, 0.16f, 0.9f, 0.16f, Wood, 0);
        });

        Assert.Equal(triangles.Length, Gone(corners, triangles, new(0, 1.5f, 3), new(0, 1, -2)).Sum(run => run.Item2));
    }

    [Fact]
    public void What_stands_on_a_stone_goes_with_it()
    {
        var (corners, triangles) = Built(mesh =>
        {
            mesh.Block(0, 0, 2, 3, 2, 1, Wood, 0);
            mesh.Block(3, 0, 2, 3, 2.5f, 1, Wood, 0); // the next step
            mesh.Cylinder(new(4, 2.5f, 2), 0.13f, 0.9f, 8, Wood);
            mesh.Cylinder(new(5, 2.5f, 2), 0.13f, 0.9f, 8, Wood); // beside it
        });

        var gone = Gone(corners, triangles, new(0, 1.5f, 5), new(0, 1, 0));

        Assert.Equal((triangles.Length + 2 * 36) / 2, gone.Sum(run => run.Item2));
    }

    [Theory]
    [InlineData(0.9f, 3, 0.25f, false, true)] // at the lens, though he is seen
    [InlineData(0.9f, 3, 0.25f, true, true)] // also while a house has a peephole
    [InlineData(0.9f, 3, 0.04f, false, false)] // a wire
    [InlineData(2.2f, 3, 0.25f, false, false)] // at the picture's edge
    [InlineData(0.9f, 0.5f, 0.25f, false, false)] // beside him
    [InlineData(0, 2, 2.5f, false, true)] // a hut
    [InlineData(0, 2, 2.5f, true, false)] // which has the peephole
    public void A_post_at_the_lens_goes(float x, float z, float width, bool hasPeephole, bool goes)
    {
        var (corners, triangles) = Built(mesh => mesh.Block(x, 0, z, width, 4, width, Wood, 0));

        var gone = Gone(corners, triangles, new(0, 1.5f, 5), new(0, 1, 0), hasPeephole);

        Assert.Equal(goes ? [(0, triangles.Length)] : [], gone);
    }

    [Theory]
    [InlineData(4, 2, true)]
    [InlineData(2, 2, false)] // he is under it, too
    [InlineData(4, 2.8f, false)] // it is high above the lens
    public void An_awning_over_the_lens_goes(float z, float height, bool goes)
    {
        var (corners, triangles) = Built(mesh => mesh.Block(0, height, z, 5, 0.05f, 6, Wood, 0));

        Assert.Equal(goes, Gone(corners, triangles, new(0, 1.5f, 4.9f), new(0, 1, 0)).Length > 0);
    }

    [Fact]
    public void What_takes_more_than_a_picture_to_read_goes_whole()
    {
        var (corners, triangles) = Built(mesh =>
        {
            for (var i = 0; i < 1000; i++)
                mesh.Block(0, i * 0.005f, 2, 3, 1, 0.2f, Wood, 0);
        });

        Assert.InRange(triangles.Length, Hindrances.MostRead + 1, 2 * Hindrances.MostRead);
        Assert.Equal([(0, triangles.Length)], Gone(corners, triangles, new(0, 1.5f, 5), new(0, 1, 0)));
    }

    [Theory]
    [InlineData(1.3f, true)] // he is seen below it, but the peephole would cut it
    [InlineData(0.5f, false)]
    public void A_rail_goes_rather_than_end_in_the_air(float height, bool goes)
    {
        var (corners, triangles) = Built(mesh => mesh.Block(0, height - 0.03f, 1, 4, 0.05f, 0.4f, Wood, 0));

        Assert.Equal(goes, Gone(corners, triangles, new(0, 1, 5), new(0, 1, 0)).Length > 0);
    }

    [Theory]
    [InlineData(7, true)]
    [InlineData(4, false)] // he stands on its roof
    public void What_is_fixed_to_a_house_goes_when_the_eye_is_in_it(float z, bool goes)
    {
        var (corners, triangles) = Built(mesh =>
        {
            mesh.Block(3, 0, 6.3f, 1, 1, 0.4f, Wood, 0); // a crate before it, which stays
            mesh.Block(-3, 1, 5.1f, 1, 1, 0.2f, Wood, 0); // a window
            mesh.Block(3, 3.3f, 6, 1.3f, 0.3f, 0.3f, Wood, 0); // a flower box of a storey that juts out
            mesh.Quad(new(-6, 4, 5.4f), new(6, 4, 5.4f), new(6, 4, 5.6f), new(-6, 4, 5.6f), Wood); // a sill too long for a thing
        });
        SceneryCover house = new([new(-6, -5), new(-6, 5), new(6, 5), new(6, -5)], 0, 8);

        var gone = Gone(corners, triangles, new(0, 1.5f, z - 4), new(0, 1, z), house: house);

        var crate = (triangles.Length - 6) / 3;
        Assert.Equal(
            goes ? Enumerable.Range(crate, triangles.Length - crate) : [],
            gone.SelectMany(run => Enumerable.Range(run.Item1, run.Item2))
        );
    }

    /// The arguments are the height of the thing's foot, and the distance from the wall of the ground floor to its middle.
    [Theory]
    [InlineData(5.6f, 0.75f, 0.35f, true)] // a post of the second storey that juts out
    [InlineData(8.2f, 1.4f, 0.35f, true)] // its eaves
    [InlineData(0, 0.75f, 0.35f, false)] // a barrel below them
    [InlineData(3.5f, 0.95f, 0, true)] // a sign over the street
    [InlineData(0, 0.95f, 0, false)]
    public void What_hangs_on_a_house_goes_with_it_however_high_the_hero_leaps(float foot, float away, float jut, bool goes)
    {
        var (corners, triangles) = Built(mesh => mesh.Block(4, foot, 5 + away, 0.2f, 2.5f, 0.1f, Wood, 0));
        SceneryCover house = new([new(-6, -5), new(-6, 5), new(6, 5), new(6, -5)], 0, 8.3f) { Storeys = new(2.9f, 2.7f, jut) };

        Assert.Equal(goes, Gone(corners, triangles, new(0, 6, 3), new(0, 5, 8), house: house).Length > 0);
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(5.2f, false)] // it only looks in at the window
    public void The_wall_next_door_goes_when_the_eye_is_in_a_house(float z, bool goes)
    {
        var (corners, triangles) = Built(mesh =>
        {
            mesh.Quad(new(6, 0, 5), new(6, 8, 5), new(6, 8, -5), new(6, 0, -5), Wood);
            mesh.Quad(new(18, 0, 5), new(18, 8, 5), new(6, 8, 5), new(6, 0, 5), Wood); // the front beside it
        });
        SceneryCover house = new([new(-6, -5), new(-6, 5), new(6, 5), new(6, -5)], 0, 8);

        Assert.Equal(goes ? [(0, 3), (3, 3)] : [], Gone(corners, triangles, new(0, 1.5f, z), new(0, 1, 7), house: house, walls: 12));
    }

    /// From below only the roof's underside would be visible.
    [Theory]
    [InlineData(11, true)]
    [InlineData(18, false)] // columns before the house carry it, and would stand there without it
    public void A_roof_goes_when_the_eye_is_below_it(float depth, bool goes)
    {
        var (corners, triangles) = Built(mesh => mesh.Block(0, 7.8f, 0, 13, 1, depth, Wood, 0));
        SceneryCover house = new([new(-6, -5), new(-6, 5), new(6, 5), new(6, -5)], 0, 8);

        Assert.Equal(goes ? 6 : 0, Gone(corners, triangles, new(0, 1.5f, 3), new(0, 1, 7), house: house).Sum(run => run.Item2));
    }

    /// The top and the foot of the pier stay, because they are not visible.
    [Theory]
    [InlineData(0.5f, false, true)] // he would be seen through a peephole in it
    [InlineData(2.5f, false, false)]
    [InlineData(2.5f, true, true)] // from within its house it would stand alone
    public void A_tall_pier_before_the_hero_goes(float x, bool isInHouse, bool goes)
    {
        var (corners, triangles) = Built(mesh => mesh.Block(x, 0, 5.2f, 0.62f, 14, 0.45f, Wood, 0));
        SceneryCover house = new([new(-6, -5), new(-6, 5), new(6, 5), new(6, -5)], 0, 14);

        var gone = Gone(corners, triangles, new(0, 1.5f, 3), new(0, 1, 7), house: isInHouse ? house : null);

        Assert.Equal(goes ? 4 * 6 : 0, gone.Sum(run => run.Item2));
    }

    /// The hero stands with one foot on the jib, and the line of sight runs along it.
    [Fact]
    public void A_jib_stays_under_the_hero()
    {
        var (corners, triangles) = Built(mesh => mesh.Beam(new(0, 0, -10), new(0, 12, 10), 0.55f, 0.55f, Wood, 0));

        Assert.Empty(Gone(corners, triangles, new(0.4f, 9.6f, 4.2f), new(0.4f, 7.4f, 0)));
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(2.5f, false)] // it flies below it
    public void A_ledge_goes_when_the_eye_is_in_it(float height, bool goes)
    {
        var (corners, triangles) = Built(mesh =>
        {
            mesh.Quad(new(-6, 0, 5), new(6, 0, 5), new(6, 8, 5), new(-6, 8, 5), Wood); // the wall, which stays
            mesh.Quad(new(-6, 4, 5), new(6, 4, 5), new(6, 4, 5.5f), new(-6, 4, 5.5f), Wood);
        });
        SceneryCover house = new([new(-6, -5), new(-6, 5), new(6, 5), new(6, -5)], 0, 8);

        var gone = Gone(corners, triangles, new(0, height, 5.3f), new(4, height, 9), beside: house);

        Assert.Equal(goes ? [(6, 3), (9, 3)] : [], gone);
    }

    /// The removed indices in the second picture. The first one may still be reading.
    private static (int, int)[] Gone(
        SceneryVertex[] corners,
        ushort[] triangles,
        Vector3 eye,
        Vector3 hero,
        bool hasPeephole = false,
        SceneryCover? house = null,
        SceneryCover? beside = null,
        int walls = 0
    )
    {
        var hindrances = new Hindrances(
            (in _, first, count, out vertices, out indices) =>
            {
                Assert.InRange(count, 1, Hindrances.MostRead);
                vertices = corners;
                indices = triangles.AsSpan(first, count);
            }
        );
        SceneryChunk chunk = new(0, corners.Length, 0, triangles.Length, walls, 0) { Bounds = new(new(-50), new(50)) };
        for (var i = 0; i < 2; i++)
            hindrances.Find(eye, hero, [chunk], hasPeephole, house, beside, house is null ? [] : [house]);
        return hindrances.Gone.ToArray();
    }

    private static SceneryVertex[] Marked(Action<MeshBuilder> build) => Built(build).Corners;

    private static (SceneryVertex[] Corners, ushort[] Triangles) Built(Action<MeshBuilder> build)
    {
        var mesh = new MeshBuilder();
        build(mesh);
        (SceneryVertex[], ushort[]) built = ([], []);
        mesh.Finish(draft =>
        {
            SmallThings.Mark(draft);
            built = (draft.Vertices[..draft.VertexCount], draft.Indices[..draft.IndexCount]);
            return [];
        });
        return built;
    }

    /// Reads the corner in the same way as scene.vert.
    private static Vector3 MiddleOf(SceneryVertex corner)
    {
        var told = new Vector3(corner.Color >> 24 & 15, corner.Surface >> 24 & 15, corner.Color >> 28) / 4;
        return told + 4 * Vector3.Round((corner.Position - told) / 4);
    }
}
