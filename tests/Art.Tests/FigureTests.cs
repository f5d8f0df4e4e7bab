/*
 * Checks a figure's levels of detail, its file format and the chains that hang loosely from its
 * bones. The two static fields make one model and its file for several tests; File must stand
 * before Model, since static fields are initialised in the order of the text and Make writes into
 * it. Tests take the bytes with ToArray, which copies them regardless of the stream's position, so
 * none disturbs another. The chain tests work frame by frame: they set each bone that LooseParts
 * follows, advance it by a time step, and then look at its links.
 */
using Art.Cast;
using Xunit;

namespace Art.Tests;

public class FigureTests
{
    /// <summary>
    /// Hides System.IO.File within this class, so calls to that one need the full name.
    /// </summary>
    private static readonly MemoryStream File = new();
    private static readonly FigureModel Model = FigureModel.Make(new Zidavo { TextureSize = 256 }, File);

    [Fact]
    public void Coarse_levels_are_cheap_and_keep_the_silhouette()
    {
        var counts = Model.Levels.Select(level => level.Mesh.Triangles().Length / 3).ToArray();
        // The most triangles allowed for each level, finest first.
        int[] most = [45_000, 9_000, 2_400, 700, 200];
        Assert.True(counts.Zip(most).All(pair => pair.First <= pair.Second), string.Join(", ", counts));

        var whole = Model.Levels[0].Mesh.Bounds;
        // The first four levels may lose 3 cm at the top and 7 percent of the width, but grow by
        // no more than a millimetre. Levels after them are held to their triangle count only.
        foreach (var level in Model.Levels.Take(4))
        {
            Assert.InRange(level.Mesh.Bounds.Max.Y, whole.Max.Y - 0.03f, whole.Max.Y + 0.001f);
            Assert.InRange(level.Mesh.Bounds.Size.X, whole.Size.X * 0.93f, whole.Size.X + 0.001f);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_figure_read_from_disk_is_the_one_that_was_written(bool isInFile)
    {
        var read = isInFile ? ReadFromFile(File.ToArray()) : FigureModel.Read(new Zidavo(), new MemoryStream(File.ToArray()));

        var texels = new byte[Model.Texture.Size];
        var readTexels = new byte[read.Texture.Size];
        Model.Texture.Read(texels);
        read.Texture.Read(readTexels);
        Assert.Equal(texels, readTexels);
        foreach (var (made, kept) in Model.Levels.Zip(read.Levels))
        {
            Assert.True(made.Mesh.Vertices.SequenceEqual(kept.Mesh.Vertices));
            Assert.True(made.Mesh.Skin.SequenceEqual(kept.Mesh.Skin));
            Assert.Equal(made.Bones, kept.Bones);
        }
        Assert.Equal(
            Model.Chains.Select(chain => (chain.Anchor, chain.FirstLink, chain.Stiffness)),
            read.Chains.Select(chain => (chain.Anchor, chain.FirstLink, chain.Stiffness))
        );
    }

    [Fact]
    public void A_cape_never_hides_the_head_of_who_falls()
    {
        var cape = new Chain
        {
            Anchor = Bone.UpperChest,
            FirstLink = (Bone)Bones.Count,
            Nodes = [new(0, 1.55f, -0.12f), new(0, 1.2f, -0.25f), new(0, 0.9f, -0.35f), new(0, 0.6f, -0.4f)],
        };
        var joints = Joints.Standard;
        var cloth = new LooseParts([cape], joints);
        for (var time = 0f; time < 2; time += 1 / 60f)
        {
            // The body falls at a steady 20 m/s and is 20 m down after one second. The same offset
            // is taken off the links again below, so they are compared with the head as if nothing
            // had moved.
            var fallen = Vector3.UnitY * -20 * time;
            foreach (var bone in cloth.Follows)
                cloth.Set(bone, Place.At(joints[bone] + fallen));
            cloth.Advance(1 / 60f);
            Assert.All(cloth.Links, link => Assert.True(link.Position.Y - fallen.Y < joints[Bone.Head].Y));
        }
    }

    [Theory, InlineData(1), InlineData(0.2f), InlineData(0)]
    public void A_tail_stays_on_who_walks_and_turns_in_slow_motion_or_while_the_game_is_paused(float speedOfTime)
    {
        var tail = new Chain
        {
            Anchor = Bone.Hips,
            FirstLink = (Bone)Bones.Count,
            Nodes = [new(0, 1, -0.1f), new(0, 1, -0.3f), new(0, 1, -0.5f)],
            Stiffness = 0.5f,
        };
        var joints = Joints.Standard;
        var cloth = new LooseParts([tail], joints);
        for (var time = 0f; time < 0.5f; time += 1 / 60f)
        {
            // The body walks 1 m and turns 6 radians each second, whatever speedOfTime is.
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 6 * time);
            var at = Vector3.UnitX * time;
            foreach (var bone in cloth.Follows)
                cloth.Set(bone, new(at + Vector3.Transform(joints[bone], turn), turn));
            // Only the time of the chain is slowed. At 0 it advances by nothing while the body
            // still moves, so the links must be carried along without any simulated time.
            cloth.Advance(speedOfTime / 60);
            Assert.Equal(0, Vector3.Distance(cloth.Links[0].Position, at + Vector3.Transform(tail.Nodes[0], turn)), 0.001f);
            // Takes the walk and the turn off again to see the second link from the body. Its node
            // lies at Z = -0.3, so it may swing to -0.2 at most.
            var behind = Vector3.Transform(cloth.Links[1].Position - at, Quaternion.Conjugate(turn));
            Assert.True(behind.Z < -0.2f, $"after {time} s the tail points to {behind}");
        }
    }

    /// Closes and deletes the file before the figure is used.
    private static FigureModel ReadFromFile(byte[] kept)
    {
        var path = Path.GetTempFileName();
        System.IO.File.WriteAllBytes(path, kept);
        using (var file = System.IO.File.OpenRead(path))
        {
            var read = FigureModel.Read(new Zidavo(), file);
            // The stream is still open here, and Windows refuses to delete an open file.
            if (!OperatingSystem.IsWindows())
                System.IO.File.Delete(path);
            return read;
        }
    }

    [Theory, InlineData(0), InlineData(5), InlineData(20_000), InlineData(-1)]
    public void One_wrong_bit_is_noticed(int at)
    {
        var kept = File.ToArray();
        // Flips the highest bit of one byte, where -1 means the last byte. ToArray gave a copy, so
        // the shared file stays intact.
        kept[at < 0 ? ^1 : at] ^= 128;
        Assert.Throws<InvalidDataException>(() => FigureModel.Read(new Zidavo(), new MemoryStream(kept)));
        Assert.Throws<InvalidDataException>(() => ReadFromFile(kept));
    }

    /// Dozens of figures are in memory at a time, and once the texture of each took four megabytes.
    [Fact]
    public void A_figure_takes_little_memory()
    {
        var file = new MemoryStream();
        FigureModel.Make(new Zidavo(), file);
        file.Position = 0;

        // Both measurements follow a full collection, so the difference is what the figure itself
        // holds. KeepAlive below prevents it from being collected before the second one. The limit
        // is 3 << 20, or 3,145,728 bytes.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var read = FigureModel.Read(new Zidavo(), file);
        var kept = GC.GetTotalMemory(forceFullCollection: true) - before;
        GC.KeepAlive(read);
        Assert.InRange(kept, 0, 3 << 20);
    }

    [Fact]
    public void A_changed_costume_has_another_mark()
    {
        // Some of these differ only in a colour, a height or the end of a stick that another
        // costume holds, so the mark must depend on nested values too.
        Costume[] all =
        [
            new Zidavo(),
            new Zidavo { Suit = 0x112233 },
            new Zidavo { Build = new() { Height = 1.7f } },
            new Vezi(),
            Stick(Vector3.UnitX),
            Stick(Vector3.UnitY),
            new Zidavo { Extras = [new Held(Stick(Vector3.UnitX))] },
            new Zidavo { Extras = [new Held(Stick(Vector3.UnitY))] },
        ];
        Assert.Equal(all.Length, all.Select(FigureModel.MarkOf).Distinct().Count());
        // Two separate objects with equal contents must share a mark, so it cannot come from the
        // identity of the object.
        Assert.Equal(FigureModel.MarkOf(new Zidavo()), FigureModel.MarkOf(new Zidavo()));

        static Prop Stick(Vector3 end) => new() { Forms = [new Rod(0x112233, [Vector3.Zero, end])] };
    }
}
