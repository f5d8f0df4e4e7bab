namespace Korrin.World;

/// Finds where the thread is seen to attach. The swing itself does not use this point, so it may lie across the street. A thread that hangs
/// straight down from the next wall does not look as if it pulled the hero; one that comes at a slant from a corner does.
public sealed partial class WebPositionProvider
{
    /// Degrees from upright, as seen from behind.
    private const float BestSlant = 42;

    /// Bonuses in degrees for a corner and for the preferred hand.
    private const float CornerWorth = 14;
    private const float HandWorth = 12;

    /// Metres: the greatest length of a visible thread, from where it meets a wall to a corner of that wall, and from the wall to the end of
    /// the thread.
    private const float LongestHold = 55;
    private const float FarthestCorner = 16;
    private const float OffWall = 0.1f;

    /// Metres above the anchor of the swing at which walls are looked for.
    private static readonly float[] Rises = [0, 7, -7];

    private WebSwingPoint WithHold(WebSwingPoint point, Vector3 head, Vector3 ahead, WebSwingHand preferred)
    {
        var right = Vector3.Cross(Vector3.Up, ahead);
        var before = point.Position - right * Vector3.Dot(point.Position - head, right);
        var best = point with { Hold = point.Position };
        var worst = MissOf(point.Position, point.Hand);
        foreach (var hand in (ReadOnlySpan<WebSwingHand>)[WebSwingHand.Left, WebSwingHand.Right])
        foreach (var rise in Rises)
        {
            var aside = hand == WebSwingHand.Left ? -right : right;
            var from = before + Vector3.Up * rise;
            if (!Physics.Cast(new(from, aside), LongestHold, config.EnvironmentLayerMask, out var wall))
                continue;
            Try(wall.Point - aside * OffWall, hand, 0);
            if (wall.Collider!.Shape.Kind == ShapeKind.Mesh)
                continue;
            foreach (var way in (ReadOnlySpan<float>)[1, -1])
            {
                var corner = wall.Collider.ClosestPoint(wall.Point + ahead * (way * LongestHold));
                if (Vector3.Distance(corner, wall.Point) < FarthestCorner)
                    Try(corner - aside * OffWall, hand, CornerWorth);
            }
        }
        return best;

        void Try(Vector3 hold, WebSwingHand hand, float worth)
        {
            var miss = MissOf(hold, hand) - worth;
            var length = Vector3.Distance(head, hold);
            if (miss >= worst || length < config.SwingMinimalWebLength || length > LongestHold || Vector3.Dot(hold - head, ahead) < 0)
                return;
            if (Physics.Cast(new(head, hold - head), length - 2 * OffWall, config.EnvironmentLayerMask, out _))
                return;
            best = point with { Hand = hand, Hold = hold };
            worst = miss;
        }

        float MissOf(Vector3 hold, WebSwingHand hand)
        {
            var way = hold - head;
            var slant = float.Degrees(MathF.Atan2(MathF.Abs(Vector3.Dot(way, right)), MathF.Max(way.Y, 0.1f)));
            return MathF.Abs(slant - BestSlant) - (hand == preferred ? HandWorth : 0);
        }
    }
}
