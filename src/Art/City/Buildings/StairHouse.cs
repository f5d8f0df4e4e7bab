namespace Art.City;

/// The hut at the top of a roof's stairs: a door with a lamp and a sign, and some detail on every other side.
public static class StairHouse
{
    const float Width = 3;
    const float Depth = 3.6f;
    const float Height = 2.6f;
    const float Plinth = 0.75f;
    static readonly string[] Doors = ["1F8A8C", "D9573F", "E0A33A", "3E5C9A"];
    static readonly Paint Bricks = Paint.Hex("A9604A").Laid(Pattern.Bricks);

    /// The frame is in the middle of its floor; the door faces z.
    public static void Build(Site site, Frame at, Paint house)
    {
        // Uses random numbers of its own, so that the city's layout does not depend on these details.
        var luck = new Luck((uint)MathF.Abs(at.Origin.X * 37 + at.Origin.Z * 91));
        luck.Next();
        var door = Paint.Hex(luck.Pick(Doors));
        var wall = house.As(Kind.Plain).Mix(Palette.Cream, 0.45f);
        var mesh = site.Mesh.With(at);
        site.Block(Matter.House, 0, 0, 0, Width, Height + 0.1f, Depth);
        mesh.Block(0, 0, 0, Width, Height, Depth, wall, 0, Hidden.Below | Hidden.Above);
        mesh.Block(0, Height, 0, Width + 0.4f, 0.16f, Depth + 0.4f, Palette.Kerb, 0);
        var front = at.Move(0, 0, Depth / 2 + 0.04f);
        WallThings.Plate(mesh, front, 1, 2.05f, door, 2);
        WallThings.Lamp(site, front.Move(0.92f, 1.85f, -0.04f), 1.3f);
        if (!mesh.IsPlain)
            Dress(mesh, at, front, wall, door, luck);
        mesh.At = site.Detail.At = Frame.World;
    }

    static void Dress(MeshBuilder mesh, Frame at, Frame front, Paint wall, Paint door, Luck luck)
    {
        mesh.With(at).Block(0, 0, 0, Width + 0.06f, Plinth, Depth + 0.06f, Bricks, 0, Hidden.Below);
        mesh.Block(0, Plinth, 0, Width + 0.1f, 0.09f, Depth + 0.1f, door, 0, Hidden.Below);
        Door(mesh, front.Move(0, 0, 0.02f), door);
        WallThings.Stains(mesh, at.Move(0, Height, Depth / 2), Width, wall, luck);
        var first = luck.Below(3);
        for (var side = 1; side < 4; side++)
        {
            var (length, reach) = side == 2 ? (Width, Depth) : (Depth, Width);
            var face = at.Turn(side * MathF.PI / 2).Move(0, 0, reach / 2);
            WallThings.Stains(mesh, face.Move(0, Height, 0), length, wall, luck);
            WallThings.Bill(mesh, face.Move(luck.Between(0.6f, 0.9f), 1.05f, 0), luck);
            switch ((first + side) % 3)
            {
                case 0:
                    WallThings.Bill(mesh, face.Move(-0.45f, 1.15f, 0), luck);
                    WallThings.Pipe(mesh, face.Move(0.25f - length / 2, 0, 0), Height, door.Shade(0.7f));
                    break;
                case 1:
                    WallThings.Louvre(mesh, face.Move(-0.6f, 1.6f, 0));
                    break;
                default:
                    WallThings.Disc(mesh, face.Move(-0.6f, 1.65f, 0), 0.55f, door, 2, 16);
                    WallThings.Word(mesh, face.Move(-0.6f, 1.36f, 0), $"{luck.Below(9) + 1}", 0.58f, Palette.Cream, 3);
                    break;
            }
        }
    }

    static void Door(MeshBuilder mesh, Frame at, Paint paint)
    {
        mesh.With(at).Block(0, 0, -0.03f, 1.24f, 2.16f, 0.06f, Palette.Cream, 0, Hidden.Behind);
        WallThings.Plate(mesh, at, 1, 2.05f, paint);
        WallThings.Plate(mesh, at.Move(0, 0.04f, 0), 0.92f, 0.24f, Palette.Steel, 2);
        WallThings.Plate(mesh, at.Move(0, 0.4f, 0), 0.68f, 0.5f, paint.Shade(0.75f), 2);
        WallThings.Plate(mesh, at.Move(0.34f, 1, 0), 0.2f, 0.05f, Palette.Amber, 2);
        WallThings.Disc(mesh, at.Move(0, 1.52f, 0), 0.27f, Palette.Cream, 2);
        WallThings.Disc(mesh, at.Move(0, 1.52f, 0), 0.21f, Paint.Light("FFB968", 2.5f), 3);
        WallThings.Plate(mesh, at.Move(0, 2.22f, -0.05f), 0.8f, 0.28f, Paint.Hex("1E6B4E"), 2);
        WallThings.Word(mesh, at.Move(0, 2.28f, -0.05f), "EXIT", 0.16f, Paint.Light("D8FFE4", 2), 3);
    }
}
