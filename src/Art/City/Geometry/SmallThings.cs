using System.Runtime.CompilerServices;

namespace Art.City;

/// Finds small things in the fixed scenery: a stool, a tuba, a lantern. Shapes that were built one after the other and touch each other
/// count as one thing. Each corner stores the place of its thing, so that the whole thing can be removed when it hides the hero: see
/// scene.vert. Larger things and boards get only a number, by which `Hindrances` distinguishes them from their neighbours.
public static class SmallThings
{
    /// Metres: the greatest size of a small thing, and the greatest gap between its shapes.
    const float Largest = 2.35f;
    const float Touch = 0.08f;

    /// The greatest size in metres of a thing that gets a number. Anything larger is part of a house.
    const float LargestNumbered = 9;

    /// A thing longer than `Board` metres and `Slender` times its breadth is a board or a window.
    const float Board = 0.8f;
    const float Slender = 3;

    /// Places are stored in so many steps a metre, and repeat after so many steps.
    const float Steps = 4;
    const int Round = 16;

    /// The steps in metres in which half the width and half the height are stored.
    const float WidthStep = 0.3f;
    const float HeightStep = 0.4f;

    /// Fixed scenery has no tint and does not move in the wind, so the highest bytes of colour and surface are free.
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

    /// The box around a shape; null for ground and for walls with windows.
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

    /// Whether a thing is slender, by the spread of its corners over the ground along their two main axes.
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
