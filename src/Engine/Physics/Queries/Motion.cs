namespace Engine.Physics;

/// A solid that moves along a line.
internal readonly struct Motion(in Solid solid, Vector3 direction, AtStart atStart = AtStart.Ignored)
{
    private const int MostSteps = 32;
    private const float Grazing = 1e-5f;

    private readonly Solid _solid = solid;

    public Vector3 Direction { get; } = direction;

    /// Whether it hits the other solid within the length, and where first.
    public bool Meets(in Solid other, float length, out Touch touch) =>
        other.Mesh is null ? MeetsConvex(other, length, out touch) : MeetsMesh(other, length, out touch);

    private bool MeetsConvex(in Solid other, float length, out Touch touch)
    {
        touch = default;
        var travelled = 0f;
        if (_solid.IsPoint && other.Points is null && !IsNearBox(other, length, out travelled))
            return false;

        // The distance to a convex solid is a convex function of the length moved, so Newton's steps never pass the first touch.
        var moving = _solid;
        for (var step = 0; ; step++)
        {
            moving.Center = _solid.Center + Direction * travelled;
            var gap = Gap.Between(moving, other);
            var approach = -Vector3.Dot(Direction, gap.Normal);
            if (travelled == 0 && gap.Distance < -Gap.Touching)
            {
                if (atStart == AtStart.Ignored || atStart == AtStart.Blocking && approach <= Grazing)
                    return false;
                touch = new(0, gap.Point, gap.Normal, IsInside: true);
                return true;
            }
            if (approach <= Grazing)
                return false;
            travelled += gap.Distance / approach;
            if (travelled > length)
                return false;
            if (gap.Distance > Gap.Touching && step < MostSteps)
                continue;
            touch = new(MathF.Max(0, travelled), gap.Point, gap.Normal);
            return true;
        }
    }

    /// Whether the movement hits the box around a rounded solid. This is a quick check, which also gives the length from which on they may
    /// touch.
    private bool IsNearBox(in Solid other, float length, out float entry)
    {
        var back = Quaternion.Conjugate(other.Rotation);
        var from = back * (_solid.Center - other.Center);
        var reach = other.Half + new Vector3(other.Radius + _solid.Radius);
        entry = SolidTree.Slab(-reach - from, reach - from, SolidTree.Slowness(back * Direction), length);
        return !float.IsPositiveInfinity(entry);
    }

    private bool MeetsMesh(in Solid other, float length, out Touch touch)
    {
        touch = default;
        var back = Quaternion.Conjugate(other.Rotation);
        var box = (_solid with { Center = back * (_solid.Center - other.Center), Rotation = back * _solid.Rotation }).Bounds;
        var slowness = SolidTree.Slowness(back * Direction);

        Span<int> found = stackalloc int[Gap.TrianglesAtOnce];
        var cursor = 0;
        var isHit = false;
        while (other.Mesh!.Find(box.Center, slowness, box.Size / 2, length, ref cursor, found) is > 0 and var count)
        {
            foreach (var index in found[..count])
            {
                if (Vector3.Dot(other.Rotation * other.Mesh.Normal(index), Direction) >= 0)
                    continue;
                if (!MeetsConvex(other.Triangle(index), length, out var nearer))
                    continue;
                touch = nearer;
                length = nearer.Distance;
                isHit = true;
                if (nearer.IsInside && atStart == AtStart.Met)
                    return true;
            }
        }
        return isHit;
    }
}
