using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// The distance between two solids; negative when they overlap. The normal points from the other solid to the first, and the point lies on
/// the other.
internal readonly record struct Gap(float Distance, Vector3 Point, Vector3 Normal)
{
    /// Metres below which two solids count as touching.
    public const float Touching = 1e-4f;
    public const int TrianglesAtOnce = 64;

    /// The least cosine at which a line counts as upright. At a body's length its end is then off by less than a hair.
    private const float Upright = 0.9999995f;

    /// The gap between two solids. Neither may be a mesh, but single triangles may be used. The depth of an overlap is slow to work out:
    /// with `asksDepth` false it is 0.
    public static Gap Between(in Solid one, in Solid other, bool asksDepth = true)
    {
        var core =
            other.Count == 3
                ? one.IsLine
                    ? ToTriangle(one, other)
                    : General(one, other, asksDepth)
                : one.IsPoint && other.Points is null
                    ? ToBox(one.Center, other)
                    : other.IsPoint && one.Points is null
                        ? ToBox(other.Center, one).Turned(other.Center)
                        : one.IsLine && other.IsLine
                            ? BetweenLines(one, other)
                            : one.IsLine && StandsAlong(one, other, out var nearest)
                                ? ToBox(nearest, other)
                                : other.IsLine && StandsAlong(other, one, out nearest)
                                    ? ToBox(nearest, one).Turned(nearest)
                                    : General(one, other, asksDepth);
        return new(core.Distance - one.Radius - other.Radius, core.Point + core.Normal * other.Radius, core.Normal);
    }

    /// Whether two solids are within this distance, which is 0 or more. One of them may be a mesh.
    public static bool IsWithin(float distance, in Solid one, in Solid other) => IsWithin(distance, one, other, asksDepth: false, out _);

    /// Whether two solids are within this distance, and the gap at their nearest points.
    public static bool IsWithin(float distance, in Solid one, in Solid other, out Gap gap) =>
        IsWithin(distance, one, other, asksDepth: true, out gap);

    private static bool IsWithin(float distance, in Solid one, in Solid other, bool asksDepth, out Gap gap)
    {
        if (one.Mesh is not null)
        {
            gap = default;
            if (other.Mesh is not null || !IsWithin(distance, other, one, asksDepth, out var seen))
                return false;
            gap = new(seen.Distance, seen.Point + seen.Normal * seen.Distance, -seen.Normal);
            return true;
        }
        if (other.Mesh is null)
        {
            gap = Between(one, other, asksDepth);
            return gap.Distance <= distance;
        }

        gap = new(float.PositiveInfinity, default, default);
        var back = Quaternion.Conjugate(other.Rotation);
        var box = (one with { Center = back * (one.Center - other.Center), Rotation = back * one.Rotation }).Bounds;
        var half = box.Size / 2 + new Vector3(distance);
        Span<int> found = stackalloc int[TrianglesAtOnce];
        var cursor = 0;
        while (other.Mesh.Find(box.Center, SolidTree.Slowness(default), half, 0, ref cursor, found) is > 0 and var count)
        {
            foreach (var index in found[..count])
            {
                var nearer = Between(one, other.Triangle(index), asksDepth);
                if (nearer.Distance < gap.Distance)
                    gap = nearer;
            }
        }
        return gap.Distance <= distance;
    }

    private Gap Turned(Vector3 point) => new(Distance, point, -Normal);

    private static Gap ToBox(Vector3 point, in Solid box)
    {
        var local = Quaternion.Conjugate(box.Rotation) * (point - box.Center);
        var nearest = Vector3.Clamp(local, -box.Half, box.Half);
        var way = local - nearest;
        var distance = way.Length();
        if (distance > Touching)
            return new(distance, box.Center + box.Rotation * nearest, box.Rotation * (way / distance));

        // A point inside the box or on its face is moved out through the nearest face.
        var depth = Vector3.Abs(local) - box.Half;
        var axis =
            depth.Y >= depth.X && depth.Y >= depth.Z ? 1
            : depth.X >= depth.Z ? 0
            : 2;
        var normal = Vector3.Zero;
        normal[axis] = local[axis] < 0 ? -1 : 1;
        nearest = local;
        nearest[axis] = normal[axis] * box.Half[axis];
        return new(depth[axis], box.Center + box.Rotation * nearest, box.Rotation * normal);
    }

    private static Gap BetweenLines(in Solid one, in Solid other)
    {
        var a = one.Rotation * new Vector3(0, one.Half.Y, 0);
        var b = other.Rotation * new Vector3(0, other.Half.Y, 0);
        var (s, t) = NearestOnLines(one.Center - a, a * 2, other.Center - b, b * 2);
        var point = other.Center + b * (t * 2 - 1);
        return Apart(one.Center + a * (s * 2 - 1), point, Vector3.Up);
    }

    /// Whether a line is parallel to the upright edges of a box and outside of the box. The gap can then be measured at a single point.
    /// This is the usual case for people among houses, cars and areas.
    private static bool StandsAlong(in Solid line, in Solid box, out Vector3 nearest)
    {
        nearest = line.Center;
        if (box.Points is not null)
            return false;
        var back = Quaternion.Conjugate(box.Rotation);
        var up = back * (line.Rotation * Vector3.UnitY);
        if (MathF.Abs(up.Y) < Upright)
            return false;
        var at = back * (line.Center - box.Center);
        var rise = Math.Clamp(Math.Clamp(at.Y, -box.Half.Y, box.Half.Y) - at.Y, -line.Half.Y, line.Half.Y);
        nearest += box.Rotation * new Vector3(0, rise, 0);
        return MathF.Abs(at.X) > box.Half.X + Touching
            || MathF.Abs(at.Z) > box.Half.Z + Touching
            || MathF.Abs(at.Y) - line.Half.Y > box.Half.Y + Touching;
    }

    /// The nearest points of two lines, as shares of the lines' lengths.
    private static (float, float) NearestOnLines(Vector3 from, Vector3 way, Vector3 otherFrom, Vector3 otherWay)
    {
        var between = from - otherFrom;
        float a = way.LengthSquared();
        float e = otherWay.LengthSquared();
        float f = Vector3.Dot(otherWay, between);
        if (a < 1e-12f)
            return (0, e < 1e-12f ? 0 : (f / e).Clamped01);
        var c = Vector3.Dot(way, between);
        if (e < 1e-12f)
            return ((-c / a).Clamped01, 0);

        var b = Vector3.Dot(way, otherWay);
        var spread = a * e - b * b;
        var s = spread > 1e-6f * a * e ? ((b * f - c * e) / spread).Clamped01 : 0.5f;
        var t = (b * s + f) / e;
        if (t is >= 0 and <= 1)
            return (s, t);
        t = t.Clamped01;
        return (((b * t - c) / a).Clamped01, t);
    }

    private static Gap Apart(Vector3 from, Vector3 point, Vector3 otherwise)
    {
        var way = from - point;
        var distance = way.Length();
        return distance > Touching ? new(distance, point, way / distance) : new(distance, point, otherwise);
    }

    /// The gap to a triangle. A triangle has a front: a solid that has sunk through it is pushed out there.
    private static Gap ToTriangle(in Solid line, in Solid triangle)
    {
        // All positions are relative to the first corner.
        var a = triangle.Center;
        var b = triangle.Rotation * (triangle.Points![triangle.First + 1] - triangle.Half);
        var c = triangle.Rotation * (triangle.Points[triangle.First + 2] - triangle.Half);
        var normal = Vector3.Cross(b, c);
        var size = normal.Length();
        if (size < 1e-10f)
            return General(line, triangle);
        normal /= size;

        var reach = line.Rotation * new Vector3(0, line.Half.Y, 0);
        var low = line.Center - a - reach;
        var high = line.Center - a + reach;
        var lowHeight = Vector3.Dot(low, normal);
        var highHeight = Vector3.Dot(high, normal);
        if (lowHeight > highHeight)
            (low, high, lowHeight, highHeight) = (high, low, highHeight, lowHeight);

        if (lowHeight < 0 && highHeight > 0)
        {
            var crossing = Vector3.Lerp(low, high, -lowHeight / (highHeight - lowHeight));
            if ((NearestOnTriangle(crossing, b, c) - crossing).LengthSquared() < Touching * Touching)
                return new(lowHeight, a + low - normal * lowHeight, normal);
        }

        var nearest = NearestOnTriangle(low, b, c);
        var best = (From: low, To: nearest, Squared: (low - nearest).LengthSquared());
        if (line.Half.Y > 0)
        {
            nearest = NearestOnTriangle(high, b, c);
            Take(high, nearest);
            Edge(Vector3.Zero, b);
            Edge(b, c - b);
            Edge(c, -c);
        }
        var gap = Apart(a + best.From, a + best.To, normal);
        return gap.Distance <= Touching ? gap with { Distance = Vector3.Dot(best.From - best.To, normal) } : gap;

        void Edge(Vector3 from, Vector3 way)
        {
            var (s, t) = NearestOnLines(low, high - low, from, way);
            Take(Vector3.Lerp(low, high, s), from + way * t);
        }

        void Take(Vector3 from, Vector3 to)
        {
            var squared = (from - to).LengthSquared();
            if (squared < best.Squared)
                best = (from, to, squared);
        }
    }

    /// The nearest point of a triangle whose first corner is zero.
    private static Vector3 NearestOnTriangle(Vector3 point, Vector3 b, Vector3 c)
    {
        float d1 = Vector3.Dot(b, point);
        float d2 = Vector3.Dot(c, point);
        if (d1 <= 0 && d2 <= 0)
            return Vector3.Zero;
        float d3 = Vector3.Dot(b, point - b);
        float d4 = Vector3.Dot(c, point - b);
        if (d3 >= 0 && d4 <= d3)
            return b;
        var alongC = d1 * d4 - d3 * d2;
        if (alongC <= 0 && d1 >= 0 && d3 <= 0)
            return b * (d1 / (d1 - d3));
        float d5 = Vector3.Dot(b, point - c);
        float d6 = Vector3.Dot(c, point - c);
        if (d6 >= 0 && d5 <= d6)
            return c;
        var alongB = d5 * d2 - d1 * d6;
        if (alongB <= 0 && d2 >= 0 && d6 <= 0)
            return c * (d2 / (d2 - d6));
        var alongA = d3 * d6 - d5 * d4;
        if (alongA <= 0 && d4 >= d3 && d5 >= d6)
            return b + (c - b) * ((d4 - d3) / (d4 - d3 + (d5 - d6)));
        var whole = 1 / (alongA + alongB + alongC);
        return b * (alongB * whole) + c * (alongC * whole);
    }

    private static Gap General(in Solid one, in Solid other, bool asksDepth = true)
    {
        // The solids are compared near the origin, where floats are more precise.
        JVector place = other.Center - one.Center;
        JVector from = default;
        JQuaternion turn = one.Rotation;
        JQuaternion otherTurn = other.Rotation;
        if (NarrowPhase.Distance(one, other, turn, otherTurn, from, place, out _, out var point, out var normal, out var distance))
            return new(distance, one.Center + point, -(Vector3)normal);
        if (!asksDepth)
            return default;
        if (NarrowPhase.Collision(one, other, turn, otherTurn, from, place, out _, out point, out normal, out var depth))
            return new(-depth, one.Center + point, -(Vector3)normal);
        return new(0, one.Center + point, Vector3.Up);
    }
}
