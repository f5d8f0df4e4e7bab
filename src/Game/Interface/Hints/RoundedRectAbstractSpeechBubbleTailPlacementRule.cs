namespace Korrin.UI;

/// Places the tail on a rounded rectangle. The tail keeps away from the ends of the edges and prefers the bottom edge.
public sealed class RoundedRectAbstractSpeechBubbleTailPlacementRule : AbstractSpeechBubbleTailPlacementRule
{
    private const float OnEdge = 0.001f;

    public float CornerRadius { get; init; } = 18;
    public float CornerSafetyPadding { get; init; } = 10;
    public bool PrioritizeBottomSide { get; init; } = true;

    /// How far to the side a target may be so that the tail still hangs from the bottom edge, as a part of its direction.
    public float BottomSidePriorityHorizontalThreshold { get; init; } = 0.75f;

    public override SpeechBubbleTailPlacementResult Evaluate(Vector2 localTargetDelta, Vector2 bodySize)
    {
        var attach = Attach(localTargetDelta, bodySize / 2);
        return new(attach, GetDirection(localTargetDelta, attach));
    }

    private Vector2 Attach(Vector2 delta, Vector2 half)
    {
        if (half.X <= Epsilon || half.Y <= Epsilon || MathF.Abs(delta.X) < Epsilon && MathF.Abs(delta.Y) < Epsilon)
            return new(0, -half.Y);
        var radius = Math.Clamp(CornerRadius, 0, MathF.Min(half.X, half.Y));
        if (radius <= Epsilon)
            return delta * MathF.Min(Reach(half.X, delta.X), Reach(half.Y, delta.Y));

        var safe = Vector2.Max(Vector2.Zero, half - new Vector2(radius + CornerSafetyPadding));
        var way = Vector2.Normalize(delta);
        if (PrioritizeBottomSide && safe.X > Epsilon && way.Y < 0 && MathF.Abs(way.X) <= BottomSidePriorityHorizontalThreshold)
            return new(Math.Clamp(delta.X, -safe.X, safe.X), -half.Y);
        return OnOutline(delta, half, radius, safe);
    }

    private static float Reach(float half, float delta) => MathF.Abs(delta) <= Epsilon ? float.MaxValue : half / MathF.Abs(delta);

    /// The point is worked out for the upper right corner, then turned back.
    private Vector2 OnOutline(Vector2 delta, Vector2 half, float radius, Vector2 safe)
    {
        var way = Vector2.Abs(delta);
        var inner = half - new Vector2(radius);
        Span<Vector2> hits = [default, default, default];
        var count = 0;
        if (way.Y > Epsilon && way.X * half.Y / way.Y <= inner.X)
            hits[count++] = new(way.X * half.Y / way.Y, half.Y);
        if (way.X > Epsilon && way.Y * half.X / way.X <= inner.Y)
            hits[count++] = new(half.X, way.Y * half.X / way.X);
        if (TryGetCorner(way, inner, radius, out var corner))
            hits[count++] = corner;

        var best = count > 0 ? hits[0] : Vector2.Zero;
        for (var i = 1; i < count; i++)
            if (Vector2.DistanceSquared(hits[i], way) < Vector2.DistanceSquared(best, way))
                best = hits[i];
        if (MathF.Abs(best.Y - half.Y) <= OnEdge)
            best.X = MathF.Min(best.X, safe.X);
        if (MathF.Abs(best.X - half.X) <= OnEdge)
            best.Y = MathF.Min(best.Y, safe.Y);
        return new(delta.X < 0 ? -best.X : best.X, delta.Y < 0 ? -best.Y : best.Y);
    }

    private bool TryGetCorner(Vector2 way, Vector2 center, float radius, out Vector2 hit)
    {
        hit = default;
        var a = way.LengthSquared();
        var b = -2 * Vector2.Dot(way, center);
        var c = center.LengthSquared() - radius * radius;
        var root = b * b - 4 * a * c;
        if (a <= Epsilon || root < 0)
            return false;
        var near = (-b - MathF.Sqrt(root)) / (2 * a);
        var far = (-b + MathF.Sqrt(root)) / (2 * a);
        var reach = near > 0 ? near : far;
        if (reach <= 0)
            return false;
        var at = way * reach - center;
        var padding = Math.Clamp(CornerSafetyPadding / radius, 0, MathF.PI / 4);
        var (sin, cos) = MathF.SinCos(Math.Clamp(MathF.Atan2(at.Y, at.X), padding, MathF.PI / 2 - padding));
        hit = center + new Vector2(cos, sin) * radius;
        return true;
    }
}
