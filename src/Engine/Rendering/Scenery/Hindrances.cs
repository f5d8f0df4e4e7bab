using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// Finds fixed scenery that hides the hero or is right before the camera, and is too large to be judged by its middle: an awning, a sign, a
/// post. Its triangles are not drawn, nor is anything fixed to it. The highest bytes of a corner's colour and surface hold the number of
/// its thing.
public sealed class Hindrances(Hindrances.Reader read)
{
    /// The most indices that are read for one picture. Reading a chunk takes a few pictures. Until then its things get a peephole.
    public const int MostRead = 3 * 8000;

    /// Metres around an eye inside a house within which the things on that house are removed.
    public const float HouseReach = 10;

    /// The least length and the greatest breadth in metres of a triangle that belongs to a beam of a house.
    private const float BeamLength = 6;
    private const float BeamBreadth = 0.8f;

    /// The least length and the greatest breadth in metres of a slim triangle at the edge between two walls.
    private const float EdgeLength = 2;
    private const float EdgeBreadth = 0.4f;

    /// The least size in square metres of a downward triangle that belongs to the underside of a roof.
    private const float LeastCeiling = 8;

    /// The least and greatest breadth in metres of a house's pier. Anything slimmer is the edge of something larger.
    private const float LeastPier = 0.2f;
    private const float BroadestPier = 1.5f;

    /// Metres from the hero's middle to his head, his shoulders, and the ground below him.
    private const float Head = 0.6f;
    private const float Shoulder = 0.5f;
    private const float Floor = 1.5f;

    /// Metres to the side at which his feet may still rest on something, and metres from his middle down to his ankles.
    private const float Foothold = 0.3f;
    private const float Ankles = 0.7f;

    /// Metres below the hero's middle. Beams of the house around the eye that are lower lie at his feet, and stay.
    private const float Shins = 0.6f;

    /// Metres before the hero within which a thing counts as beside him; and metres from the eye within which things must not even hide his
    /// shoulders.
    private const float Beside = 0.4f;
    private const float Lens = 2.2f;

    /// Metres from the eye within which a thing is right before the camera, if it is also `WellBefore` metres in front of the hero.
    private const float AtLens = 3.2f;
    private const float WellBefore = 1;

    /// The middle of the picture, measured in metres at a distance of one metre: to each side, up and down.
    private const float Aside = 0.75f;
    private const float Above = 0.55f;
    private const float Below = 0.45f;

    /// Metres above the eye within which an awning counts as right before the camera after the hero has left it.
    private const float Overhead = 1;

    /// The share of the middle of the picture that a thing right before the camera must cover to be removed: for posts, and for bulky
    /// things. It returns when it covers half of that.
    private const float PostShare = 0.045f;
    private const float BulkShare = 0.15f;

    /// The least area in square metres of a bulky thing, which may be a hut or the wall of a house.
    private const float Bulky = 30;

    /// The greatest area in square metres of slight things, such as rails and ladders; and the radius in metres of the peephole that would
    /// cut them.
    private const float Slight = 12;
    private const float Hole = 0.36f;

    /// Metres by which a fixed part may stand out of a thing's box.
    private const float Fixed = 0.3f;

    /// The greatest gap in metres between a thing's top and the things that stand on it.
    private const float Foot = 0.08f;

    /// Square metres. Smaller triangles hide nothing.
    private const float LeastArea = 0.01f;

    /// The number of chunks whose things are cached: more than ever meet at one place.
    private const int Kept = 24;

    private readonly List<Known> _known = [];
    private readonly List<Thing> _hiding = [];
    private readonly List<Thing> _hidBefore = [];
    private readonly List<(int First, int Count)> _gone = [];

    /// The boxes of removed things, on which smaller things may stand.
    private readonly List<Bounds> _tops = [];

    /// The sides of piers in front of the hero.
    private readonly List<Bounds> _piers = [];

    /// Returns so many indices of the store and the corners of their chunk. They are valid until the next call.
    public delegate void Reader(
        in SceneryChunk chunk,
        int first,
        int count,
        out ReadOnlySpan<SceneryVertex> vertices,
        out ReadOnlySpan<ushort> indices
    );

    /// Small things have no faces here. They are removed on their own, see scene.vert, or together with a large thing. Beams have none
    /// either, because they are removed with their house. Ceilings keep one face, which tells where they are.
    private readonly record struct Thing(Bounds Box, uint Mark, int FirstIndex, int Count, int FirstFace, int Faces, float Area);

    private readonly record struct Face(Vector3 Corner, Vector3 One, Vector3 Other);

    private sealed class Known
    {
        public readonly List<Thing> Things = [];
        public readonly List<Face> Faces = [];

        /// The triangles of the houses' walls and their edges.
        public readonly List<(Bounds Box, int FirstIndex)> Walls = [];
        public int FirstIndex = -1;

        /// The store's index at which reading continues.
        public int Next;

        public ReadOnlySpan<Face> FacesOf(in Thing thing) => CollectionsMarshal.AsSpan(Faces).Slice(thing.FirstFace, thing.Faces);

        /// Adds a thing, or the rest of the last one: the reading for the last picture may have ended in the middle of it.
        public void Add(in Thing thing)
        {
            if (Things is [.., { Mark: > 0 } last] && last.Mark == thing.Mark && last.FirstIndex + last.Count == thing.FirstIndex)
                Things[^1] = last with
                {
                    Box = last.Box.With(thing.Box),
                    Count = last.Count + thing.Count,
                    Faces = last.Faces + thing.Faces,
                    Area = last.Area + thing.Area,
                };
            else
                Things.Add(thing);
        }
    }

    /// Whether all chunks are read at once. For pictures that are saved to a file.
    public bool HasTime { get; init; }

    /// The ranges of indices in the store that are not drawn, in ascending order.
    public ReadOnlySpan<(int First, int Count)> Gone => CollectionsMarshal.AsSpan(_gone);

    /// Runs the search once with a wall and two boards, on any thread. Compiling it takes as long as a picture, and would otherwise delay
    /// one.
    public static void Rehearse()
    {
        Vector3[] places = [new(-1, -1, 2), new(0, 1, 2), new(1, -1, 2)];
        SceneryVertex[] boards =
        [
            .. places.Concat(places).Select((at, i) => new SceneryVertex { Position = at, Color = (uint)(i / 3 + 1) << 24 }),
        ];
        ushort[] triangles = [0, 1, 2, 0, 1, 2, 3, 4, 5];
        var hindrances = new Hindrances(
            (in _, _, _, out vertices, out indices) =>
            {
                vertices = boards;
                indices = triangles;
            }
        );
        SceneryChunk chunk = new(0, boards.Length, 0, triangles.Length, 3, 0) { Bounds = new(new(-2), new(2)) };
        SceneryCover house = new([new(-1, -1), new(-1, 0.5f), new(1, 0.5f), new(1, -1)], -2, 2);
        foreach (var ahead in (ReadOnlySpan<float>)[5, 5, 1])
            hindrances.Find(Vector3.Zero, new(0, 0, ahead), [chunk], house: house, row: [house]);
    }

    /// Finds everything that must be removed for an eye. Behind a house the hero is visible through a peephole, and nothing bulky is
    /// removed: a missing wall would show that houses are hollow. Inside a house its walls are not drawn, so the things on them are
    /// removed, too, and the walls between the houses of its `row`. Of the house `beside` the eye, the ledges around the eye are removed.
    public void Find(
        Vector3 eye,
        Vector3 hero,
        ReadOnlySpan<SceneryChunk> chunks,
        bool hasPeephole = false,
        SceneryCover? house = null,
        SceneryCover? beside = null,
        ReadOnlySpan<SceneryCover> row = default
    )
    {
        _gone.Clear();
        if (chunks.IsEmpty)
            return;
        _hidBefore.Clear();
        _hidBefore.AddRange(_hiding);
        _hiding.Clear();
        _tops.Clear();
        _piers.Clear();
        var way = new Bounds(Vector3.Min(eye, hero), Vector3.Max(eye, hero)).Grown(AtLens * Aside);
        var mayRead = MostRead;
        foreach (ref readonly var chunk in chunks)
        {
            if (house is null && !chunk.Bounds.Touches(way))
                continue;
            var known = Recall(chunk);
            mayRead -= ReadOn(chunk, known, mayRead);
            while (HasTime && ReadOn(chunk, known, MostRead) > 0) { }
            if (house is not null)
            {
                Strip(house, known, hero);
                if (house.Outside(eye) < 0 && eye.Y < house.High)
                    foreach (var next in row)
                        StripWalls(next, known, hero);
            }
            else if (beside is not null)
                StripLedges(beside, known, eye, hero);
            foreach (ref readonly var thing in CollectionsMarshal.AsSpan(known.Things))
                if (thing.Faces > 0 && thing.Box.Touches(way) && !KeepsPeephole(thing) && Goes(thing, known, eye, hero))
                    _hiding.Add(thing);
                else if (IsUpright(thing) && IsPierBefore(thing.Box, eye, hero))
                    _piers.Add(thing.Box);
        }
        foreach (var whole in _hiding)
        foreach (ref readonly var chunk in chunks)
            if (chunk.Bounds.Touches(whole.Box))
                LeaveOut(whole, Recall(chunk), hero);
        foreach (ref readonly var chunk in chunks)
            if (_tops.Count + _piers.Count > 0 && chunk.Bounds.Touches(way))
                Clear(Recall(chunk), hero);
        _gone.Sort();

        // A hut around the eye gets no peephole, because only its window would be left.
        bool KeepsPeephole(in Thing thing) => hasPeephole && thing.Area > Bulky && !thing.Box.Contains(eye);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Strip(SceneryCover house, Known known, Vector3 hero)
    {
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(known.Things))
            if (
                (thing.Mark > 0 || house.IsSlope || thing.Box.Max.Y > hero.Y - Shins)
                && (IsCeiling(thing) ? IsRoofOf(house, known.Faces[thing.FirstFace], hero) : house.Wears(thing.Box, hero))
                && !Carries(thing, known, hero)
            )
                _gone.Add((thing.FirstIndex, thing.Count));
    }

    /// Removes the walls of a house, but not those across an alley.
    private void StripWalls(SceneryCover house, Known known, Vector3 hero)
    {
        foreach (var (box, firstIndex) in known.Walls)
            if (house.Wears(box, hero) && house.Outside(box.Center) < Fixed)
                _gone.Add((firstIndex, 3));
    }

    private static bool IsCeiling(in Thing thing) => thing is { Mark: 0, Area: > 0 };

    /// Whether a ceiling belongs to the house's roof. One that reaches beyond its eaves rests on columns, and stays with them.
    private static bool IsRoofOf(SceneryCover house, in Face face, Vector3 hero)
    {
        var (corner, one, other) = face;
        return Wears(corner) && Wears(corner + one) && Wears(corner + other);

        bool Wears(Vector3 at) => house.Wears(new(at, at), hero);
    }

    private void StripLedges(SceneryCover house, Known known, Vector3 eye, Vector3 hero)
    {
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(known.Things))
            if (
                thing.Mark == 0
                && MathF.Abs(thing.Box.Center.Y - eye.Y) < SceneryCover.Ledge
                && house.Outside(thing.Box.Center) is > 0 and < SceneryCover.Ledge
                && !Carries(thing, known, hero)
            )
                _gone.Add((thing.FirstIndex, thing.Count));
    }

    /// Removes a thing with all its parts. It may be in several chunks, and its letters and knobs are stored as separate things.
    private void LeaveOut(in Thing whole, Known known, Vector3 hero)
    {
        var room = whole.Box.Grown(Fixed);
        foreach (ref readonly var part in CollectionsMarshal.AsSpan(known.Things))
        {
            // A foot or post is removed with the thing that it carries.
            var foot = part.Box.Min with
            {
                Y = MathF.Max(part.Box.Min.Y, room.Min.Y),
            };
            var belongs = part.Mark == whole.Mark ? room.Touches(part.Box) : room.Contains(foot) && room.Contains(part.Box.Max);
            if (!belongs || part.Mark == 0 || _gone.Contains((part.FirstIndex, part.Count)) || Carries(part, known, hero))
                continue;
            _gone.Add((part.FirstIndex, part.Count));
            if (part.Faces > 0)
                _tops.Add(part.Box);
        }
    }

    /// Removes things that stand on removed ones, such as a candle or a jar, which would otherwise hang in the air. Also removes all sides
    /// of a pier.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Clear(Known known, Vector3 hero)
    {
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(known.Things))
        foreach (ref readonly var whole in CollectionsMarshal.AsSpan(thing.Mark > 0 ? _tops : _piers))
            if (
                (thing.Mark > 0 ? StandsOn(whole, thing.Box) : IsUpright(thing) && whole.Grown(LeastPier / 2).Touches(thing.Box))
                && !_gone.Contains((thing.FirstIndex, thing.Count))
                && !Carries(thing, known, hero)
            )
                _gone.Add((thing.FirstIndex, thing.Count));

        static bool StandsOn(in Bounds top, in Bounds thing) =>
            MathF.Abs(thing.Min.Y - top.Max.Y) < Foot
            && top.Contains(thing.Min with { Y = top.Max.Y })
            && top.Contains(thing.Max with { Y = top.Max.Y });
    }

    /// Whether a thing is as upright as a pier. A jib or stay is as high, but slanted.
    private static bool IsUpright(in Thing thing) =>
        thing.Mark == 0 && thing.Box.Size is var size && size.Y > BeamLength && size.Flat.Length() < BroadestPier;

    /// Whether a side of a pier hides more of the hero than a shoulder, as seen from above. Removing a pier shows that the house behind is
    /// hollow, so smaller overlaps are ignored.
    private static bool IsPierBefore(in Bounds side, Vector3 eye, Vector3 hero)
    {
        var (way, at, breadth) = ((hero - eye).Flat, (side.Center - eye).Flat, side.Size.Flat.Length());
        var along = Vector3.Dot(at, way.Normalized);
        return breadth > LeastPier
            && side.Max.Y > hero.Y
            && along > 0
            && along < way.Length() - Beside
            && Vector3.Distance(at, way.Normalized * along) < (Shoulder + breadth) / 2;
    }

    private bool Goes(in Thing thing, Known known, Vector3 eye, Vector3 hero)
    {
        var faces = known.FacesOf(thing);
        var most = (thing.Area > Bulky ? BulkShare : PostShare) / (_hidBefore.Contains(thing) ? 2 : 1);
        var isAtLens = thing.Box.DistanceTo(eye) < AtLens && ShareAtLens(faces, eye, hero, IsUnder(faces, hero) ? 0 : Overhead) > most;
        var isCut = thing.Area < Slight && IsCut(faces, eye, hero, _hidBefore.Contains(thing) ? Hole : Hole * 0.8f);
        return (isAtLens || isCut || Hides(faces, eye, hero)) && !Carries(thing, known, hero);
    }

    /// The share of the picture's middle that near faces cover. Only faces between eye and hero count, or those that hang within `overhead`
    /// metres above the eye.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float ShareAtLens(ReadOnlySpan<Face> faces, Vector3 eye, Vector3 hero, float overhead)
    {
        var ahead = (hero - eye).Normalized;
        var right = Vector3.Cross(Vector3.Up, ahead).Normalized;
        var up = Vector3.Cross(ahead, right);
        var depth = MathF.Min(AtLens, Vector3.Distance(eye, hero) - WellBefore);
        ReadOnlySpan<Vector4> sides =
        [
            new(0, 0, -1, depth),
            new(1, 0, Aside, 0),
            new(-1, 0, Aside, 0),
            new(0, -1, Above, 0),
            new(0, 1, Below, 0),
        ];
        Span<Vector3> shape = stackalloc Vector3[16];
        Span<Vector3> cut = stackalloc Vector3[16];
        var area = 0f;
        foreach (var (corner, one, other) in faces)
        {
            var (normal, at) = (Vector3.Cross(one, other), corner - eye);
            var before = -Vector3.Dot(normal, at);
            if (before <= 0 || Vector3.Dot(normal, hero - corner) > 0 && before >= -normal.Y * overhead)
                continue;
            (shape[0], shape[1], shape[2]) = (Seen(at), Seen(at + one), Seen(at + other));
            var count = 3;
            foreach (var side in sides)
            {
                count = Cut(shape[..count], side, cut);
                cut[..count].CopyTo(shape);
            }
            for (var i = 2; i < count; i++)
                area += Vector3.Cross(Flat(shape[i - 1]) - Flat(shape[0]), Flat(shape[i]) - Flat(shape[0])).Length() / 2;
        }
        return area / (2 * Aside * (Above + Below));

        Vector3 Seen(Vector3 at) => new(Vector3.Dot(at, right), Vector3.Dot(at, up), Vector3.Dot(at, ahead));
        static Vector3 Flat(Vector3 at) => at / MathF.Max(at.Z, 0.001f);
    }

    /// Cuts off the part of a convex shape behind a plane. Returns the number of corners left.
    private static int Cut(ReadOnlySpan<Vector3> shape, Vector4 plane, Span<Vector3> into)
    {
        var count = 0;
        for (var i = 0; i < shape.Length; i++)
        {
            var (a, b) = (shape[i], shape[i + 1 < shape.Length ? i + 1 : 0]);
            var (here, next) = (Vector4.Dot(new(a, 1), plane), Vector4.Dot(new(b, 1), plane));
            if (here >= 0)
                into[count++] = a;
            if (here >= 0 != next >= 0)
                into[count++] = Vector3.Lerp(a, b, here / (here - next));
        }
        return count;
    }

    private static bool Hides(ReadOnlySpan<Face> faces, Vector3 eye, Vector3 hero)
    {
        var far = Vector3.Distance(eye, hero) - Beside;
        var aside = Vector3.Cross(Vector3.Up, hero - eye).Normalized * Shoulder;
        return IsHit(faces, eye, hero, far)
            || IsHit(faces, eye, hero + Vector3.Up * Head, far)
            || IsHit(faces, eye, hero + aside, MathF.Min(far, Lens))
            || IsHit(faces, eye, hero - aside, MathF.Min(far, Lens));
    }

    /// Whether an edge crosses the peephole of wayfree.glsl. The hero would be visible between bars, but the bars would end in mid-air.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static bool IsCut(ReadOnlySpan<Face> faces, Vector3 eye, Vector3 hero, float radius)
    {
        var way = hero + Vector3.Up * 0.2f - eye;
        var (ahead, far) = (way.Normalized, way.Length() - Beside);
        foreach (var (corner, one, other) in faces)
            if (Crosses(corner - eye, one) || Crosses(corner - eye, other))
                return true;
        return false;

        bool Crosses(Vector3 from, Vector3 edge)
        {
            var across = edge - ahead * Vector3.Dot(edge, ahead);
            var nearest = from + edge * (-Vector3.Dot(from, across) / MathF.Max(across.LengthSquared(), 1e-6f)).Clamped01;
            var along = Vector3.Dot(nearest, ahead);
            return along > 0 && along < far && Vector3.DistanceSquared(nearest, ahead * along) < radius * radius;
        }
    }

    private static bool IsUnder(ReadOnlySpan<Face> faces, Vector3 hero) => IsHit(faces, hero, hero + Vector3.Up, AtLens);

    /// Whether the hero stands on a thing, even if only with his toes. For beams, ceilings and small things only the box is known.
    private static bool Carries(Thing thing, Known known, Vector3 hero)
    {
        var faces = known.FacesOf(thing);
        if (!faces.IsEmpty)
            return IsHit(faces, hero, hero + Vector3.Down, Floor)
                || IsAtFeet(Vector3.UnitX)
                || IsAtFeet(-Vector3.UnitX)
                || IsAtFeet(Vector3.UnitZ)
                || IsAtFeet(-Vector3.UnitZ);
        var feet = new Bounds(hero - new Vector3(Foothold, Floor, Foothold), hero + new Vector3(Foothold, -Ankles, Foothold));
        return thing.Box.Touches(feet) && (thing.Box.Max.Y < feet.Max.Y || thing.Mark == 0 && !IsUpright(thing));

        bool IsAtFeet(Vector3 aside)
        {
            var ankle = hero + aside * Foothold + Vector3.Down * Ankles;
            return IsHit(known.FacesOf(thing), ankle, ankle + Vector3.Down, Floor - Ankles);
        }
    }

    /// Whether a ray hits a face from the side on which it is drawn (Möller–Trumbore).
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static bool IsHit(ReadOnlySpan<Face> faces, Vector3 from, Vector3 towards, float reach)
    {
        var way = (towards - from).Normalized;
        foreach (var (corner, one, other) in faces)
        {
            var across = Vector3.Cross(way, other);
            var facing = Vector3.Dot(one, across);
            var u = Vector3.Dot(from - corner, across);
            if (facing <= 0 || u < 0 || u > facing)
                continue;
            var up = Vector3.Cross(from - corner, one);
            var (v, distance) = (Vector3.Dot(way, up), Vector3.Dot(other, up) / facing);
            if (v >= 0 && u + v <= facing && distance > 0 && distance < reach)
                return true;
        }
        return false;
    }

    /// The data of a chunk. A new chunk reuses the lists of the one that has not been used for longest.
    private Known Recall(in SceneryChunk chunk)
    {
        if (_known.Count < Kept)
            _known.Insert(0, new());
        var at = _known.Count - 1;
        while (at > 0 && _known[at].FirstIndex != chunk.FirstIndex)
            at--;
        var known = _known[at];
        if (known.FirstIndex != chunk.FirstIndex)
        {
            known.Things.Clear();
            known.Faces.Clear();
            known.Walls.Clear();
            known.FirstIndex = known.Next = chunk.FirstIndex;
        }
        _known.RemoveAt(at);
        _known.Add(known);
        return known;
    }

    private int ReadWalls(in SceneryChunk chunk, Known into, int most)
    {
        var count = Math.Min(most, chunk.FirstIndex + chunk.Walls - into.Next);
        if (count == 0)
            return 0;
        read(chunk, into.Next, count, out var vertices, out var indices);
        for (var i = 0; i < count; i += 3)
        {
            var (a, b, c) = (vertices[indices[i]].Position, vertices[indices[i + 1]].Position, vertices[indices[i + 2]].Position);
            into.Walls.Add((Around(a, b, c), into.Next + i));
        }
        into.Next += count;
        return count;
    }

    private static Bounds Around(Vector3 a, Vector3 b, Vector3 c) =>
        new(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));

    /// Reads the next part of a chunk. Returns the number of indices read.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int ReadOn(in SceneryChunk chunk, Known into, int most)
    {
        if (into.Next < chunk.FirstIndex + chunk.Walls)
            return ReadWalls(chunk, into, most);
        into.Next = Math.Max(into.Next, chunk.FirstIndex + chunk.Walls + chunk.Sea);
        var count = Math.Min(most, chunk.FirstIndex + chunk.IndexCount - into.Next);
        if (count == 0)
            return 0;
        read(chunk, into.Next, count, out var vertices, out var indices);
        for (var i = 0; i < count; )
        {
            var (first, firstFace, mark, area) = (i, into.Faces.Count, MarkOf(vertices[indices[i]]), 0f);
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            for (; i < count && MarkOf(vertices[indices[i]]) == mark; i += 3)
            {
                var (a, b, c) = (vertices[indices[i]].Position, vertices[indices[i + 1]].Position, vertices[indices[i + 2]].Position);
                min = Vector3.MinNative(Vector3.MinNative(min, a), Vector3.MinNative(b, c));
                max = Vector3.MaxNative(Vector3.MaxNative(max, a), Vector3.MaxNative(b, c));
                if (mark is > 0 and <= byte.MaxValue && Vector3.Cross(b - a, c - a).Length() / 2 is > LeastArea and var size)
                {
                    into.Faces.Add(new(a, b - a, c - a));
                    area += size;
                }
                else if (mark == 0 && IsCeiling(a, b, c))
                {
                    into.Add(new(Around(a, b, c), 0, into.Next + i, 3, into.Faces.Count, 0, LeastCeiling));
                    into.Faces.Add(new(a, b - a, c - a));
                }
                else if (mark == 0 && IsBeam(a, b, c))
                    into.Add(new(Around(a, b, c), 0, into.Next + i, 3, into.Faces.Count, 0, 0));
                else if (mark == 0 && IsEdge(Around(a, b, c).Size))
                    into.Walls.Add((Around(a, b, c), into.Next + i));
            }
            if (mark != 0)
                into.Add(new(new(min, max), mark, into.Next + first, i - first, firstFace, into.Faces.Count - firstFace, area));
        }
        into.Next += count;
        return count;

        static bool IsEdge(Vector3 size) => size.Y > EdgeLength && size.Flat.Length() < EdgeBreadth;
        static bool IsBeam(Vector3 a, Vector3 b, Vector3 c) =>
            Around(a, b, c).Size.Length() is > BeamLength and var length && Vector3.Cross(b - a, c - a).Length() < length * BeamBreadth;
        static bool IsCeiling(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).Y < -2 * LeastCeiling;
        static uint MarkOf(in SceneryVertex vertex) => vertex.Color >> 24 | vertex.Surface >> 24 << 8;
    }
}
