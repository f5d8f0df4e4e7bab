/*
 * Checks the generated city, the things placed in it and its file format by measuring what the
 * builders return. CityModel.Build gives a model that ToScenery packs into cells, things and
 * covers, whose chunks point into one shared store of vertices and indices; BuildSolid gives the
 * solids and people for the tests about standing and walking. Tests about single things pack each
 * into a store of its own and compare the seen triangles with the solid bodies. A store is
 * disposable, so it is held with using for as long as its vertices and indices are read.
 */
using Art.City;

namespace Art.Tests;

public class CityTests
{
    [Fact]
    public void Same_seed_gives_the_same_city_however_often_it_is_built()
    {
        var first = CityModel.Build();
        var second = CityModel.Build();
        Assert.Equal(first.Solids.Select(solid => solid.Middle), second.Solids.Select(solid => solid.Middle));
        Assert.Equal(first.ToScenery().Things.Sum(thing => thing.Copies.Count), second.ToScenery().Things.Sum(thing => thing.Copies.Count));
        // BuildSolid must give the same middles in the same order as the full Build, because other
        // tests here judge the city's ground by the solids of BuildSolid.
        Assert.Equal(first.Solids.Select(solid => solid.Middle), CityModel.BuildSolid().Solids.Select(solid => solid.Middle));
    }

    /// Triangles are solid only from the front, so a figure that lands on the back falls through.
    [Fact]
    public void Land_carries_whoever_comes_from_above()
    {
        foreach (var land in CityModel.BuildSolid().Solids.Where(solid => solid.Kind == ShapeKind.Mesh))
            for (var i = 0; i < land.Triangles.Length; i += 3)
            {
                var corner = land.Corners[land.Triangles[i]];
                // The order of the corners decides the sign: (0,0,0), (0,0,1), (1,0,0) gives
                // (0,1,0), which looks up, and swapping the last two gives -1. Upright triangles
                // have a Y of 0 and pass.
                var normal = Vector3.Cross(land.Corners[land.Triangles[i + 1]] - corner, land.Corners[land.Triangles[i + 2]] - corner);
                Assert.True(normal.Y >= 0, $"The land at {land.Middle + corner} looks down.");
            }
    }

    [Fact]
    public void Every_corner_of_the_picture_has_a_place_and_the_last_level_is_cheap()
    {
        var scenery = CityModel.Build().ToScenery();
        using var store = scenery.Store;
        foreach (
            var chunk in scenery
                .Cells.SelectMany(cell => cell.Levels)
                .Concat(scenery.Things.SelectMany(thing => thing.Levels))
                .SelectMany(level => level.Chunks)
        )
        {
            // One coordinate that is infinite or not a number makes the squared length so too, so
            // a single check covers all three.
            Assert.All(
                store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount).ToArray(),
                vertex => Assert.True(float.IsFinite(vertex.Position.LengthSquared()))
            );
            // Indices count from the first vertex of their chunk, not of the store, so the highest
            // one allowed is VertexCount - 1.
            Assert.All(
                store.Indices.Slice(chunk.FirstIndex, chunk.IndexCount).ToArray(),
                index => Assert.InRange(index, 0, chunk.VertexCount - 1)
            );
        }
        // Three indices make a triangle. The sum takes the coarsest level of each cell and leaves
        // the things out. The lower limit catches a level that came out nearly empty, which an
        // upper limit alone would let pass.
        Assert.InRange(scenery.Cells.Sum(cell => cell.Levels[^1].Chunks.Sum(chunk => chunk.IndexCount / 3)), 20_000, 220_000);
    }

    /// A camera inside the lower house would see no wall there, and no city behind it either.
    [Fact]
    public void No_house_goes_on_within_another()
    {
        var scenery = CityModel.Build(isPlain: true).ToScenery();
        using var store = scenery.Store;
        // Two covers clash if they share more than half a metre of height and all corners of the
        // upper one lie over 5 cm inside the lower one. Heights of 0 to 10 and 8 to 20 share 10 -
        // 8 = 2 m; a negative result means a gap. Slopes are skipped only as the lower cover. A
        // cover also meets itself, and passes as long as one of its own corners does not count as
        // that deep inside.
        foreach (var lower in scenery.Covers.Where(cover => !cover.IsSlope))
        foreach (var upper in scenery.Covers)
            Assert.False(
                MathF.Min(lower.High, upper.High) - MathF.Max(lower.Low, upper.Low) > 0.5f
                    && upper.Corners.All(corner => lower.Outside(new(corner.X, 0, corner.Y)) < -0.05f),
                $"At {upper.Corners[0]} something hides the city from {upper.Low} m up, and stands in a house of {lower.High} m."
            );
    }

    /// Also finds parts that were built in the wrong frame, because they end up here, low over the streets.
    [Fact]
    public void Whoever_stands_on_a_van_drives_freely_along_every_lane()
    {
        const float aside = 1;
        // Only what lies strictly between these two heights is in the way, so the road with its
        // kerbs below and whatever spans the street higher up do not count.
        const float low = 0.6f;
        const float high = 4.2f;
        var ways = new HashSet<(int, int)>(); // squares of this width that lanes lead through
        // Steps of half a square keep a lane that runs along an axis from jumping over a square.
        foreach (var lane in Lanes.All)
            for (var way = 0f; way < lane.Length; way += aside / 2)
                ways.Add(Square(lane.PointAt(way)));
        var city = CityModel.Build(isPlain: true).ToScenery();
        using var store = city.Store;
        var inTheWay = new List<Vector3>();
        // Reads the finest level of the cells. The copies in city.Things are not part of it.
        foreach (var chunk in city.Cells.SelectMany(cell => cell.Levels[0].Chunks))
        foreach (ref readonly var vertex in store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount))
            if (vertex.Position.Y is > low and < high && ways.Contains(Square(new(vertex.Position.X, vertex.Position.Z))))
                inTheWay.Add(vertex.Position);
        Assert.Empty(inTheWay);

        // A cast alone rounds towards zero and would put -0.5 and 0.5 both into square 0. Floor
        // puts them into -1 and 0.
        static (int, int) Square(Vector2 p) => ((int)MathF.Floor(p.X / aside), (int)MathF.Floor(p.Y / aside));
    }

    [Fact]
    public void A_kept_city_is_the_one_that_was_built()
    {
        var built = CityModel.Build(isPlain: true).ToScenery();
        var file = new MemoryStream();
        CityFile.Write(file, built);
        // Writing leaves the stream at its end, and Read starts from where the stream stands.
        file.Position = 0;
        var read = CityFile.Read(file);
        using var first = built.Store;
        using var second = read.Store;
        // Read must use up exactly the bytes that Write made. A difference means that the two
        // disagree about the format.
        Assert.Equal(file.Length, file.Position);
        Assert.True(first.Indices.SequenceEqual(second.Indices));
        Assert.Equal(
            built.Cells.SelectMany(cell => cell.Levels).SelectMany(level => level.Chunks),
            read.Cells.SelectMany(cell => cell.Levels).SelectMany(level => level.Chunks)
        );
        Assert.Equal(built.Things.SelectMany(thing => thing.Copies), read.Things.SelectMany(thing => thing.Copies));
        // The last corner, and below it the last facade, would differ if a list were read with a
        // wrong length.
        Assert.Equal(
            built.Covers.Select(cover => (cover.Low, cover.High, cover.Corners[^1])),
            read.Covers.Select(cover => (cover.Low, cover.High, cover.Corners[^1]))
        );
        Assert.Equal((built.MapArea, built.SeaLevel, built.Facades[^1]), (read.MapArea, read.SeaLevel, read.Facades[^1]));

        // Reads the same bytes through a file on disk as well, and compares the vertices here
        // along with the indices.
        var path = Path.GetTempFileName();
        File.WriteAllBytes(path, file.ToArray());
        using (var kept = File.OpenRead(path))
        using (var third = CityFile.Read(kept).Store)
        {
            Assert.True(first.Vertices.SequenceEqual(third.Vertices));
            Assert.True(first.Indices.SequenceEqual(third.Indices));
        }
        // Comes after the block because Windows refuses to delete an open file. The block disposes
        // the store first and the stream after it.
        File.Delete(path);
    }

    /// Changes each byte in turn, and cuts the file off there. The result may still be readable as a city. Otherwise it must throw one of
    /// the errors that make the game build a new one.
    [Fact]
    public void A_damaged_file_is_no_city()
    {
        var file = new MemoryStream();
        // A tiny city with at least one entry in each list, so that each part of the format is
        // damaged at some point. It must stay small, because the loop below reads the file four
        // times for each byte.
        using (var store = new SceneryStore(3, 3))
        {
            SceneryLevel level = new(0, [new(0, 3, 0, 3, 0, 0)]);
            // Gives the store known contents, whatever its memory held before, so the file is the
            // same in each run.
            store.Vertices.Clear();
            store.Indices.Clear();
            CityFile.Write(
                file,
                new()
                {
                    Store = store,
                    Cells = [new(default, [level])],
                    Things =
                    [
                        new([level], [default])
                        {
                            Name = "Car",
                            Bounds = default,
                            Range = 1,
                        },
                    ],
                    Covers = [new([default], 0, 1)],
                    MapArea = default,
                    Facades = new Vector4[5],
                    Relief = new(2, new Half[16]),
                    Lamps = [new(2, new uint[4])],
                }
            );
        }
        // This counter only grows, even when memory is freed again, so the limit at the end
        // applies to the sum of all attempts.
        var before = GC.GetAllocatedBytesForCurrentThread();
        var bytes = file.ToArray();
        for (var i = 0; i < bytes.Length; i++)
        {
            // Cuts of every length, from nothing to one byte short, must be refused.
            Assert.False(IsRead(bytes, i));
            var right = bytes[i];
            foreach (var other in (ReadOnlySpan<byte>)[0, 0x7f, 0xff])
            {
                // The result is ignored, since the new value may be harmless or even equal to the
                // old one. What counts is that no other kind of error escapes from IsRead, as that
                // would fail the test.
                bytes[i] = other;
                IsRead(bytes, bytes.Length);
            }
            // Put back so that each attempt has one wrong byte only, and the next cut is made in
            // an otherwise intact file.
            bytes[i] = right;
        }
        Assert.False(IsRead(new byte[bytes.Length], bytes.Length));
        // 100 << 20 is 104,857,600 bytes. A damaged length that is believed before it is checked
        // could use this up in a single attempt.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100 << 20);

        static bool IsRead(byte[] bytes, int length)
        {
            try
            {
                // Disposes the store at once, because many of the changed files may still be
                // readable and each of them makes a new store.
                CityFile.Read(new MemoryStream(bytes, 0, length)).Store.Dispose();
                return true;
            }
            catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
            {
                return false;
            }
        }
    }

    /// Neighbouring squares are drawn at different levels. A house that is in different squares at different levels would be missing or
    /// appear twice.
    [Fact]
    public void A_square_holds_the_same_at_each_level()
    {
        var scenery = CityModel.Build().ToScenery();
        using var store = scenery.Store;
        foreach (var cell in scenery.Cells)
        {
            // Adds up how far the lowest and the highest corner move between the two finest
            // levels. Shifts of 3 and 4 m make 7 and pass, as lost detail may move the edges a
            // little; a missing house that moves one corner by 30 m fails. Each cell needs at
            // least two levels, or the index throws.
            Bounds fine = Bounds(store, cell.Levels[0]);
            Bounds plain = Bounds(store, cell.Levels[1]);
            Assert.True(
                Vector3.Distance(fine.Min, plain.Min) + Vector3.Distance(fine.Max, plain.Max) < 25,
                $"From {fine.Min:0} to {fine.Max:0} it holds other things than from {plain.Min:0} to {plain.Max:0}."
            );
        }
    }

    [Fact]
    public void Nobody_stands_in_things_or_walks_through_them()
    {
        var city = CityModel.BuildSolid();
        // Files boxes and capsules by the square of their middle, for a quick search below. Asking
        // the lookup for a square without things gives an empty sequence, not an error.
        var things = city
            .Solids.Where(solid => solid.Matter is Matter.Fitting or Matter.House && solid.Kind is ShapeKind.Box or ShapeKind.Capsule)
            .ToLookup(solid => Square(solid.Middle));
        foreach (var person in city.People.Where(person => person.Pastime is Pastime.Stand or Pastime.Walk))
        {
            // A heading of 0 looks along +Z, and a quarter turn along +X.
            var ahead = new Vector3(MathF.Sin(person.Heading), 0, MathF.Cos(person.Heading));
            // A way of 0 still gives one check, at the starting place; a way of 1.2 gives checks
            // at 0, 0.5 and 1.
            for (var gone = 0f; gone <= person.Way; gone += 0.5f)
            {
                var at = person.At + ahead * gone + Vector3.UnitY * 0.7f;
                // A thing is filed under one square but may reach into the next. With squares of
                // 10 m, these nine hold each thing whose middle is up to 10 m away along X and Z.
                var near =
                    from x in (int[])[-1, 0, 1]
                    from z in (int[])[-1, 0, 1]
                    from thing in things[(Square(at).X + x, Square(at).Z + z)]
                    select thing;
                Assert.DoesNotContain(near, thing => Holds(thing, at));
            }
        }

        static (int X, int Z) Square(Vector3 p) => ((int)MathF.Floor(p.X / 10), (int)MathF.Floor(p.Z / 10));
        static bool Holds(Solid thing, Vector3 p)
        {
            // The conjugate undoes the thing's rotation, so the point can be compared with half
            // the size along the thing's own axes. A capsule is treated as the box around it. A
            // point exactly on a face is not inside.
            var from = Vector3.Abs(Vector3.Transform(p - thing.Middle, Quaternion.Conjugate(thing.Rotation)));
            return from.X < thing.Size.X / 2 && from.Y < thing.Size.Y / 2 && from.Z < thing.Size.Z / 2;
        }
    }

    /// Solid parts above a bonnet or beside a deckchair would hold figures up in the air.
    [Fact]
    public void Whoever_lands_on_a_thing_stands_on_what_is_seen()
    {
        const float step = 0.1f;
        const float highest = 0.25f; // metres
        const int most = 5; // places: a foot rests on whatever is beside them
        Thing[] things =
        [
            .. StreetThings.All,
            .. RoofThings.All,
            .. Festive.All,
            .. Traffic.All,
            SeaThings.SailBoat,
            SeaThings.Boulder,
            GardenThings.Logs,
            GardenThings.Barrel,
            BigWheel.Gondola,
        ];
        // The number is the position in the list above, and serves to find the thing when the test
        // fails.
        foreach (var (number, thing) in things.Index())
        {
            using var slab = new Art.City.Slab();
            var packer = new Packer();
            var chunk = thing.ToScenery(thing.Build(slab), packer, []).Levels[0].Chunks[0];
            using var store = packer.ToStore();
            var vertices = store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount).ToArray();
            var seen = new Dictionary<(int, int), float>();
            foreach (var face in store.Indices.Slice(chunk.FirstIndex, chunk.IndexCount).ToArray().Chunk(3))
                Cover(seen, vertices[face[0]].Position, vertices[face[1]].Position, vertices[face[2]].Position);
            var solid = new Dictionary<(int, int), float>();
            // Takes every choice of three corners, 56 for a box. The bodies are convex, so these
            // triangles never rise above them, yet cover their whole top. Cover keeps the highest,
            // so nobody has to know which triangles are real faces.
            foreach (var corners in thing.Bodies.Select(body => CornersOf(body.At(default, 0, 1))))
                for (var i = 2; i < corners.Length; i++)
                for (var j = 1; j < i; j++)
                for (var k = 0; k < j; k++)
                    Cover(solid, corners[i], corners[j], corners[k]);
            // Compares with the highest seen point at the place or its eight neighbours, so an
            // edge may be off by one step. A solid top at 1 m passes above a seen one at 0.8 and
            // counts above one at 0.7. Where nothing is seen the height is 0.
            var inTheAir = solid.Where(top => top.Value - Around(seen, top.Key) > highest).ToArray();
            Assert.True(inTheAir.Length <= most, $"Thing {number} carries people in the air at {inTheAir.Length} places.");
        }

        // Raises the heights below a triangle, on a grid.
        static void Cover(Dictionary<(int, int), float> tops, Vector3 a, Vector3 b, Vector3 c)
        {
            // The bounds are in grid steps, not metres: 0.25 to 0.48 m becomes 2.5 to 4.8, so the
            // loops visit steps 3 and 4.
            var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)) / step, Vector3.Max(a, Vector3.Max(b, c)) / step);
            var (ab, ac) = (b - a, c - a);
            // Twice the area as seen from above, signed by the order of the corners. Upright
            // triangles have almost none; they cover no place and would cause a division by zero
            // below.
            var area = ab.X * ac.Z - ac.X * ab.Z;
            if (MathF.Abs(area) < 1e-6f)
                return;
            for (var x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
            for (var z = (int)MathF.Ceiling(low.Z); z <= high.Z; z++)
            {
                var (px, pz) = (x * step - a.X, z * step - a.Z);
                // Solves p = u * ab + v * ac on the ground plane. The signs cancel out, so either
                // order of corners works. With a at the origin, ab = (1, 2, 0) and ac = (0, 0, 1),
                // the place (0.5, 0.25) gives u = 0.5 and v = 0.25, and so a height of 1.
                var (u, v) = ((px * ac.Z - ac.X * pz) / area, (ab.X * pz - px * ab.Z) / area);
                // Both shares must be at least 0 and their sum at most 1, or the place lies
                // outside the triangle. A new place starts at 0, so no top is below the ground.
                if (u >= 0 && v >= 0 && u + v <= 1)
                    tops[(x, z)] = MathF.Max(tops.GetValueOrDefault((x, z)), a.Y + u * ab.Y + v * ac.Y);
            }
        }

        // Counts through a block of 3 by 3: i = 4 is the place itself and i = 5 its neighbour at X
        // + 1.
        static float Around(Dictionary<(int X, int Z), float> tops, (int X, int Z) at) =>
            Enumerable.Range(0, 9).Max(i => tops.GetValueOrDefault((at.X + i % 3 - 1, at.Z + i / 3 - 1)));

        static Vector3[] CornersOf(Solid solid)
        {
            var half = solid.Size / 2;
            // For a box, the three bits of i choose the sides: 5 gives (1, -1, 1), which is
            // multiplied by half the size.
            var corners =
                solid.Kind == ShapeKind.Hull ? solid.Corners
                : solid.Kind == ShapeKind.Capsule ? Solid.Rings(new(half.X, -half.Y), new(half.X, half.Y))
                : [.. Enumerable.Range(0, 8).Select(i => half * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1))];
            return [.. corners.Select(corner => solid.Middle + corner)];
        }
    }

    /// Without a name the people would stay in the air when the thing is removed for the camera.
    [Fact]
    public void What_people_sit_on_has_a_name() =>
        Assert.DoesNotContain(StreetThings.All, thing => thing.Seats.Count > 0 && thing.Name.Length == 0);

    /// Figures must not stand hip-deep in a thing. Cloth, leaves and thin rods are exempt.
    [Fact]
    public void What_stands_about_is_as_solid_as_it_looks()
    {
        const float knee = 0.45f;
        const float chest = 1.5f;
        const float deepest = 0.4f; // metres
        Thing[] soft =
        [
            StreetThings.Parasol,
            StreetThings.Banner,
            RoofThings.Aerial,
            RoofThings.SmallCooler, // hangs on walls
            Festive.TornFlag,
            Festive.Lantern,
            Festive.GoldLantern,
        ];
        foreach (
            var (number, thing) in StreetThings
                .All.Concat(RoofThings.All)
                .Concat(Festive.All)
                .Append(SeaThings.Boulder)
                .Except(soft)
                .Index()
        )
        {
            using var slab = new Art.City.Slab();
            var packer = new Packer();
            var chunk = thing.ToScenery(thing.Build(slab), packer, []).Levels[0].Chunks[0];
            using var store = packer.ToStore();
            // The farthest that a seen vertex between knee and chest lies from its nearest body.
            // It stays 0 if there is no such vertex. A thing without bodies gets a distance of 9
            // and fails, where Min of an empty sequence would throw.
            var air = 0f;
            foreach (var vertex in store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount))
                if (vertex.Position.Y is > knee and < chest && vertex.Surface >> 24 == 0)
                    air = MathF.Max(air, thing.Bodies.Select(body => Outside(body, vertex.Position)).DefaultIfEmpty(9).Min());
            Assert.True(air < deepest, $"Thing {number} is entered by {air:F1} m.");
        }

        static float Outside(Body body, Vector3 p)
        {
            // Measures on the ground plane only and leaves height out. For a body 1 m wide, a
            // point 0.8 m from its foot along X is 0.8 - 0.5 = 0.3 m outside; inside, the result
            // is negative.
            var from = Vector3.Abs(p - body.Foot) - body.Size / 2;
            return MathF.Max(from.X, from.Z);
        }
    }

    /// Thin legs are the first parts to be left out at a distance, and a table top would then hang in the air.
    [Fact]
    public void Nothing_loses_its_legs_from_afar()
    {
        const int near = 3; // levels beyond are seen from half a kilometre on
        foreach (var (number, thing) in StreetThings.All.Concat(RoofThings.All).Concat(Trees.All).Append(GardenThings.Laundry).Index())
        {
            using var slab = new Art.City.Slab();
            var packer = new Packer();
            var levels = thing.ToScenery(thing.Build(slab), packer, []).Levels;
            using var store = packer.ToStore();
            // Some things have air in them at full detail too, so coarser levels are measured
            // against the finest and not against zero.
            var finest = Air(store, levels[0].Chunks[0]);
            // Ends at level 2, or earlier for a thing that has fewer levels.
            for (var level = 1; level < levels.Count && level < near; level++)
            {
                var air = Air(store, levels[level].Chunks[0]);
                Assert.True(air < finest + 0.3f, $"Thing {number} has {air:F1} m of air in it at level {level}.");
            }
        }

        // The greatest vertical gap between the ground and the parts above, in metres.
        static float Air(SceneryStore store, SceneryChunk chunk)
        {
            var vertices = store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount).ToArray();
            var faces = store.Indices.Slice(chunk.FirstIndex, chunk.IndexCount).ToArray().Chunk(3);
            var (air, top) = (0f, 0f);
            // Goes from the lowest face upwards and remembers the highest point reached so far.
            // Faces from 0 to 0.2 and from 0.7 to 0.8 leave a gap of 0.5; a leg from 0 to 0.7
            // between them closes it. Without the sorting, a high face met early would hide the
            // gaps below it.
            foreach (var heights in faces.Select(face => face.Select(i => vertices[i].Position.Y).ToArray()).OrderBy(face => face.Min()))
            {
                air = MathF.Max(air, heights.Min() - top);
                top = MathF.Max(top, heights.Max());
            }
            return air;
        }
    }

    /// A unit on ground that faces down sinks through it, is pushed out again, and so slides down every slope.
    [Fact]
    public void All_ground_looks_up()
    {
        foreach (var land in CityModel.BuildSolid().Solids.Where(solid => solid.Kind == ShapeKind.Mesh))
        {
            var corners = land.Corners!;
            foreach (var triangle in land.Triangles!.Chunk(3))
            {
                var (a, b, c) = (corners[triangle[0]], corners[triangle[1]], corners[triangle[2]]);
                // The length of this product is twice the triangle's area, so for level ground Y
                // is that area, positive when it looks up.
                Assert.True(Vector3.Cross(b - a, c - a).Y >= 0, $"The ground near {land.Middle + a} looks down.");
            }
        }
    }

    /// <summary>
    /// The box around all vertices of a level. The starting values are reversed so that the first
    /// vertex replaces both; a level without vertices returns them unchanged.
    /// </summary>
    private static Bounds Bounds(SceneryStore store, SceneryLevel level)
    {
        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        foreach (var chunk in level.Chunks)
        foreach (ref readonly var vertex in store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount))
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        return new(min, max);
    }

    [Fact]
    public void Places_have_names_of_their_own_and_lie_apart()
    {
        // Checked first, because the ids must differ for the places to be told apart by them.
        Assert.Equal(Spots.All.Count, Spots.All.Select(spot => spot.Id).Distinct().Count());
        // Without the first condition each spot would be found 0 m from itself.
        foreach (var spot in Spots.All)
            Assert.DoesNotContain(Spots.All, other => other != spot && Vector3.Distance(other.Position, spot.Position) < 10);
    }
}
