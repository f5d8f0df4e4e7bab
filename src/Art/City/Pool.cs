namespace Art.City;

/// Shallow water in the city. Heroes wade through it, and passers-by avoid it. Its level is a height in the world.
public sealed record Pool(Vector2[] Shore, float Level)
{
    /// Metres above and below the water's level within which a place can be in it.
    const float Apart = 1.5f;

    readonly Vector2 _middle = Outline.Middle(Shore);
    readonly float _radius = Shore.Max(corner => Vector2.Distance(corner, Outline.Middle(Shore)));

    /// Whether a place is in the water, or within so many metres of its shore.
    public bool Reaches(Vector3 at, float margin = 0)
    {
        var p = new Vector2(at.X, at.Z);
        if (MathF.Abs(at.Y - Level) > Apart || Vector2.Distance(p, _middle) > _radius + margin)
            return false;
        var isInside = false;
        for (var i = 0; i < Shore.Length; i++)
        {
            var (a, b) = (Shore[i], Shore[(i + 1) % Shore.Length]);
            var nearest = Vector2.Lerp(a, b, Math.Clamp(Vector2.Dot(p - a, b - a) / Vector2.DistanceSquared(a, b), 0, 1));
            if (Vector2.Distance(p, nearest) < margin)
                return true;
            isInside ^= a.Y > p.Y != b.Y > p.Y && p.X < float.Lerp(a.X, b.X, (p.Y - a.Y) / (b.Y - a.Y));
        }
        return isInside;
    }
}
