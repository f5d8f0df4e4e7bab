using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// Finds what stands still, hides the hero and is too large to be judged by its middle: an awning, a sign, a ship's screw.
/// Its triangles are left out, with all that is fixed to it. A corner tells its thing by the highest bytes of colour and surface.
public sealed class Hindrances(Hindrances.Reader read)
{
    /// Metres from the hero's middle to his head, his shoulders, and what he stands on.
    private const float Head = 0.6f;
    private const float Shoulder = 0.5f;
    private const float Floor = 1.5f;

    /// Metres before the hero within which a thing is beside him, and from the eye within which it is too large to hide even a shoulder.
    private const float Beside = 0.4f;
    private const float Lens = 2.2f;

    /// Metres by which what is fixed to a thing may stand out of its box.
    private const float Fixed = 0.3f;

    /// Square metres below which a triangle hides nothing.
    private const float LeastArea = 0.01f;

    /// The chunks whose things are kept: more than ever meet at one place.
    private const int Kept = 24;

    private readonly List<Known> _known = [];
    private readonly List<Thing> _hiding = [];
    private readonly List<(int First, int Count)> _gone = [];

    /// Lends the corners and triangles of a chunk, until it is asked again.
    public delegate void Reader(in SceneryChunk chunk, out ReadOnlySpan<SceneryVertex> vertices, out ReadOnlySpan<ushort> indices);

    /// A small thing has no faces here: it goes by itself, see scene.vert, or with a large one.
    private readonly record struct Thing(Bounds Box, uint Mark, int FirstIndex, int Count, int FirstFace, int Faces);

    private readonly record struct Face(Vector3 Corner, Vector3 One, Vector3 Other);

    private readonly record struct Known(int FirstIndex, List<Thing> Things, List<Face> Faces)
    {
        public ReadOnlySpan<Face> FacesOf(in Thing thing) => CollectionsMarshal.AsSpan(Faces).Slice(thing.FirstFace, thing.Faces);
    }

    /// The indices of the store that are not drawn, in their order.
    public ReadOnlySpan<(int First, int Count)> Gone => CollectionsMarshal.AsSpan(_gone);

    public void Find(Vector3 eye, Vector3 hero, ReadOnlySpan<SceneryChunk> chunks)
    {
        _gone.Clear();
        _hiding.Clear();
        var way = new Bounds(Vector3.Min(eye, hero), Vector3.Max(eye, hero)).Grown(Head);
        foreach (ref readonly var chunk in chunks)
        {
            if (!chunk.Bounds.Touches(way))
                continue;
            var known = Recall(chunk);
            foreach (ref readonly var thing in CollectionsMarshal.AsSpan(known.Things))
                if (thing.Faces > 0 && thing.Box.Touches(way) && Hides(known.FacesOf(thing), eye, hero))
                    _hiding.Add(thing);
        }
        foreach (var whole in _hiding)
        foreach (ref readonly var chunk in chunks)
            if (chunk.Bounds.Touches(whole.Box))
                LeaveOut(whole, Recall(chunk), hero);
        _gone.Sort();
    }

    /// A thing may lie in several chunks, and its letters and knobs are things of their own.
    private void LeaveOut(in Thing whole, Known known, Vector3 hero)
    {
        var room = whole.Box.Grown(Fixed);
        foreach (ref readonly var part in CollectionsMarshal.AsSpan(known.Things))
        {
            var belongs = part.Mark == whole.Mark ? room.Touches(part.Box) : room.Contains(part.Box.Min) && room.Contains(part.Box.Max);
            if (belongs && !_gone.Contains((part.FirstIndex, part.Count)) && !Carry(known.FacesOf(part), hero))
                _gone.Add((part.FirstIndex, part.Count));
        }
    }

    private static bool Hides(ReadOnlySpan<Face> faces, Vector3 eye, Vector3 hero)
    {
        var far = Vector3.Distance(eye, hero) - Beside;
        var aside = Vector3.Cross(Vector3.Up, hero - eye).Normalized * Shoulder;
        var isHidden =
            IsHit(faces, eye, hero, far)
            || IsHit(faces, eye, hero + Vector3.Up * Head, far)
            || IsHit(faces, eye, hero + aside, MathF.Min(far, Lens))
            || IsHit(faces, eye, hero - aside, MathF.Min(far, Lens));
        return isHidden && !Carry(faces, hero);
    }

    private static bool Carry(ReadOnlySpan<Face> faces, Vector3 hero) => IsHit(faces, hero, hero + Vector3.Down, Floor);

    /// Whether a ray meets a face from the side on which it is drawn. After Möller and Trumbore.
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

    /// The chunk that was not asked for longest gives its lists to a new one.
    private Known Recall(in SceneryChunk chunk)
    {
        if (_known.Count < Kept)
            _known.Insert(0, new(-1, [], []));
        var at = _known.Count - 1;
        while (at > 0 && _known[at].FirstIndex != chunk.FirstIndex)
            at--;
        var known = _known[at];
        if (known.FirstIndex != chunk.FirstIndex)
            Read(chunk, known = known with { FirstIndex = chunk.FirstIndex });
        _known.RemoveAt(at);
        _known.Add(known);
        return known;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Read(in SceneryChunk chunk, Known into)
    {
        into.Things.Clear();
        into.Faces.Clear();
        read(chunk, out var vertices, out var indices);
        for (var i = chunk.Walls + chunk.Sea; i < indices.Length; )
        {
            var (first, firstFace, mark) = (i, into.Faces.Count, MarkOf(vertices[indices[i]]));
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            for (; i < indices.Length && MarkOf(vertices[indices[i]]) == mark; i += 3)
            {
                var (a, b, c) = (vertices[indices[i]].Position, vertices[indices[i + 1]].Position, vertices[indices[i + 2]].Position);
                min = Vector3.MinNative(Vector3.MinNative(min, a), Vector3.MinNative(b, c));
                max = Vector3.MaxNative(Vector3.MaxNative(max, a), Vector3.MaxNative(b, c));
                if (mark is > 0 and <= byte.MaxValue && Vector3.Cross(b - a, c - a).Length() > 2 * LeastArea)
                    into.Faces.Add(new(a, b - a, c - a));
            }
            if (mark != 0)
                into.Things.Add(new(new(min, max), mark, chunk.FirstIndex + first, i - first, firstFace, into.Faces.Count - firstFace));
        }

        static uint MarkOf(in SceneryVertex vertex) => vertex.Color >> 24 | vertex.Surface >> 24 << 8;
    }
}
