using System.Runtime.CompilerServices;

namespace Art.City;

/// Finds what is small among all that stands still: a stool, a tuba, a lantern. Shapes that were built one after the other and touch are one thing.
/// Each corner is told where its thing is, so that before the hero it can go as a whole: see scene.vert.
/// What is larger, or a board, gets only a number, by which `Hindrances` tell it from its neighbours.
public static class SmallThings
{
    /// Metres: the most that a thing measures, and the gap between its shapes.
    const float Largest = 2.35f;
    const float Touch = 0.08f;

    /// The most metres of a thing that gets a number. What is larger still is part of a house.
    const float LargestNumbered = 9;

    /// What is longer than so many metres, and so many times its breadth, is a board or a window: it lies along the way more often than across.
    const float Board = 0.8f;
    const float Slender = 3;

    /// Places are told in so many steps a metre, and begin anew after so many.
    const float Steps = 4;
    const int Round = 16;

    /// Metres in which half its width and half its height are told.
    const float WidthStep = 0.3f;
    const float HeightStep = 0.4f;

    /// What stands still has no tint and no wind moves it: the highest bytes of colour and surface are free.
    const uint LowerBytes = 0xffffff;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Mark(Draft draft)
    {
        var vertices = draft.Vertices.AsSpan(0, draft.VertexCount);
        var starts = draft.Shapes;
        var first = 0;
        Bounds? thing = null;
        Bounds? large = null;
        var number = 0u;
        for (var i = 0; i < starts.Count; i++)
        {
            var (from, to) = (starts[i], i + 1 < starts.Count ? starts[i + 1] : vertices.Length);
            if (from == to)
                continue;
            var shape = Measure(vertices[from..to]);
            var more = Join(large, shape, LargestNumbered);
            if (more is null)
                number = number % byte.MaxValue + 1;
            large = more ?? Within(shape, LargestNumbered);
            foreach (ref var vertex in vertices[from..to])
                vertex.Color = vertex.Color & LowerBytes | (large is null ? 0 : number << 24);
            if (Join(thing, shape, Largest) is { } both)
            {
                thing = both;
                continue;
            }
            if (thing is { } whole)
                Tell(vertices[first..from], whole);
            (first, thing) = (from, Within(shape, Largest));
        }
        if (thing is { } last)
            Tell(vertices[first..], last);
    }

    /// The box around a shape, if it is neither ground nor a wall with windows.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Bounds? Measure(Span<SceneryVertex> shape)
    {
        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        var isLoose = true;
        foreach (ref var vertex in shape)
        {
            var kind = (Kind)(byte)vertex.Surface;
            if (kind < Kind.FirstFacade)
                vertex.Surface &= LowerBytes;
            isLoose &= kind is Kind.Plain or Kind.Glow or Kind.Leaf or Kind.Metal or Kind.CarGlass or Kind.Paper;
            min = Vector3.MinNative(min, vertex.Position);
            max = Vector3.MaxNative(max, vertex.Position);
        }
        return isLoose ? new(min, max) : null;
    }

    static Bounds? Within(Bounds? box, float most) => box is { } known && Vector3.LessThanAll(known.Size, new(most)) ? box : null;

    static Bounds? Join(Bounds? thing, Bounds? shape, float most) =>
        thing is { } known && shape is { } next && known.Grown(Touch).Touches(next) ? Within(known.With(next), most) : null;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Tell(Span<SceneryVertex> thing, in Bounds box)
    {
        var radius = MathF.Max(box.Size.X, box.Size.Z) / 2;
        if (radius * 2 > Board && IsSlender(thing, box.Center))
            return;
        var middle = Vector3.Round(box.Center * Steps);
        var place = (uint)((int)middle.X & Round - 1 | ((int)middle.Z & Round - 1) << 4);
        var size = (int)(radius / WidthStep) | (int)(box.Size.Y / 2 / HeightStep) << 2;
        var more = (uint)((int)middle.Y & Round - 1 | size + 1 << 4);
        foreach (ref var vertex in thing)
        {
            vertex.Color = vertex.Color & LowerBytes | place << 24;
            vertex.Surface |= more << 24;
        }
    }

    /// Compares how far the corners spread over the ground along their two main axes.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static bool IsSlender(ReadOnlySpan<SceneryVertex> thing, Vector3 middle)
    {
        var spread = Vector3.Zero;
        foreach (ref readonly var vertex in thing)
        {
            var off = vertex.Position - middle;
            spread += new Vector3(off.X * off.X, off.Z * off.Z, off.X * off.Z);
        }
        var both = spread.X + spread.Y;
        var apart = new Vector2(spread.X - spread.Y, 2 * spread.Z).Length();
        return both + apart > (both - apart) * Slender * Slender;
    }
}
