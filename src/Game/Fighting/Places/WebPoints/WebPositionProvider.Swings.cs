/*
 * Finds where the next swing thread attaches and which hand shoots it. GetPointForSwinging builds
 * an ideal point ahead of and above the head, then runs FindPoint for the left and for the right.
 * FindPoint tries a row of rays first and turns to a sweep for walls if the rays give nothing.
 * Both searches hand their hits to Consider, which keeps the valid point closest to the ideal as a
 * Candidate. ChooseHand then weighs the two sides by that distance. The direction depends on
 * _stickDirection, so stick input has to arrive before the search.
 */
namespace Korrin.World;

/// The anchor of a swing lies ahead and above, a little to one side: where a ray hits something, otherwise on the edge of the nearest wall.
public sealed partial class WebPositionProvider
{
    /// Degrees from straight ahead.
    private static readonly float[] WallSearchAngles = [90, 60, 30];

    /// <summary>
    /// Returns null only if neither side has a usable point.
    /// </summary>
    public WebSwingPoint? GetPointForSwinging(IUnitBody player, WebSwingHand preferredHand)
    {
        var head = HeadOf(player);
        var ahead = GetSwingDirection();
        var elevation = float.Radians(config.SwingIdealWebHorizontalAngle);
        // An angle of 45 degrees and a length of 10 put the ideal point about 7.07 ahead of the
        // head and 7.07 above it.
        var ideal = head + (ahead * MathF.Cos(elevation) + Vector3.Up * MathF.Sin(elevation)) * config.SwingIdealWebLength;
        // This shortcut also passes by WithHold, so Hold keeps its default, the position itself.
        if (config.AlwaysUseIdealSwingingPoint)
            return new(preferredHand, ideal);

        var left = FindPoint(player, head, ideal, ahead, -1);
        var right = FindPoint(player, head, ideal, ahead, 1);
        // Inside a swing volume both sides end up with a point, so the search cannot fail there.
        if (config.IsIdealSwingingPointFallbackEnabled && WebSwingVolumeProvider?.Contains(ideal) == true)
        {
            left = InsteadOfNothing(left, head, ideal, ahead);
            right = InsteadOfNothing(right, head, ideal, ahead);
        }

        var hand = ChooseHand(left, right, preferredHand);
        var chosen = hand == WebSwingHand.Left ? left : right;
        // ChooseHand answers Right when both sides are empty, so this one check covers that case
        // too.
        return chosen.IsFound ? WithHold(new(hand, chosen.Position), head, ahead, preferredHand) : null;
    }

    /// The direction of the stick, limited to an angle around the camera's direction.
    private Vector3 GetSwingDirection()
    {
        var camera = cameraManager.PlayerCamera?.Forward ?? Vector2.Zero;
        if (!config.UseMovementJoystickDirection || _stickDirection.IsZero())
            return camera.ToVector3();
        var most = config.JoystickDirectionMaxAngle;
        // Stick angles are measured from its forward axis, which stands for the camera's
        // direction.
        if (Vector2.Angle(_stickDirection, Vector2.UnitY) > most)
        {
            var (sin, cos) = MathF.SinCos(float.Radians(most));
            // The limited direction is written back and stays until the next stick input. With a
            // limit of 60 degrees, a stick at (-1, 0) becomes about (-0.87, 0.5); one pulled
            // straight back, with X = 0, turns to the right.
            _stickDirection = new(_stickDirection.X < 0 ? -sin : sin, cos);
        }
        return CameraUtility.ConvertToCameraDirection(_stickDirection, camera).ToVector3().Normalized;
    }

    /// Side is -1 for the left, 1 for the right.
    private Candidate FindPoint(IUnitBody player, Vector3 head, Vector3 ideal, Vector3 ahead, int side)
    {
        var found = config.AlwaysFindWallClosestPoint
            ? default
            : FindPointForSwinging(player, head, ideal, ahead.Turned(side * config.SwingIdealWebVerticalAngle));
        return found.IsFound ? found : FindClosestPointOnWall(player, head, ideal, ahead, side);
    }

    private Candidate FindPointForSwinging(IUnitBody player, Vector3 head, Vector3 ideal, Vector3 direction)
    {
        var best = default(Candidate);
        // The targets start one step beyond the ideal point and move outwards. A length of 20 with
        // 4 rays gives targets 5, 10, 15 and 20 past it.
        var step = config.SwingIdealWebLength / config.SwingRaysCount;
        for (var i = 1; i <= config.SwingRaysCount; i++)
        {
            var target = ideal + direction * (step * i);
            // With a unit direction the farthest target is at most twice the ideal length from the
            // head, so this range reaches each target.
            if (!Physics.Cast(new(head, target - head), 2 * config.SwingIdealWebLength, config.EnvironmentLayerMask, out var hit))
                continue;
            // A barrier uses up the ray: a wall behind it is not looked for.
            if (hit.Collider!.SceneObject.Tag == UnitUtils.InvisibleBarrierTag)
                continue;
            Consider(ref best, hit.Point, player, head, ideal);
        }
        return best;
    }

    /// The point nearest to the ideal one on the nearest walls of that side.
    private Candidate FindClosestPointOnWall(IUnitBody player, Vector3 head, Vector3 ideal, Vector3 ahead, int side)
    {
        var best = default(Candidate);
        // All angles are tried, because a later one may lead to a point closer to the ideal. On a
        // tie the earlier angle keeps its point.
        foreach (var angle in WallSearchAngles)
        {
            var path = new Ray(head + player.Forward, ahead.Turned(side * angle));
            if (
                !Physics.Sweep(
                    Shape.Sphere(config.WallDetectionSphereCastRadius),
                    path,
                    config.WallDetectionSphereCastDistance,
                    config.EnvironmentLayerMask,
                    out var hit
                )
            )
                continue;
            var wall = hit.Collider!;
            if (wall.SceneObject.Tag is UnitUtils.FloorTag or UnitUtils.InvisibleBarrierTag || wall.Shape.Kind == ShapeKind.Mesh)
                continue;
            var point = wall.ClosestPoint(ideal);
            // Only points above the head count. An obstacle on the way lies on the rising line to
            // the point, so the replacement is not below the head either.
            if (point.Y > head.Y)
                Consider(ref best, FirstOnTheWay(head, point), player, head, ideal);
        }
        return best;
    }

    /// The first obstacle between head and point, because a thread does not go through houses.
    private Vector3 FirstOnTheWay(Vector3 head, Vector3 point) =>
        Physics.Cast(new(head, point - head), Vector3.Distance(head, point), config.EnvironmentLayerMask, out var hit) ? hit.Point : point;

    /// <summary>
    /// A single found side wins outright. Otherwise the preferred hand may be worse by less than
    /// the tolerance: with a tolerance of 2, distances of 5 against 4 keep it (3 &lt; 4), while 7
    /// against 4 switch hands (5 &gt; 4).
    /// </summary>
    private WebSwingHand ChooseHand(Candidate left, Candidate right, WebSwingHand preferred)
    {
        if (!left.IsFound || !right.IsFound)
            return left.IsFound ? WebSwingHand.Left : WebSwingHand.Right;
        var (wanted, other) = preferred == WebSwingHand.Left ? (left, right) : (right, left);
        return wanted.Distance - config.SwingTolerantHandDistance < other.Distance ? preferred
            : preferred == WebSwingHand.Left ? WebSwingHand.Right
            : WebSwingHand.Left;
    }

    /// The point nearest to the ideal wins, if the thread is long enough and does not pull the hero back.
    private void Consider(ref Candidate best, Vector3 point, IUnitBody player, Vector3 head, Vector3 ideal)
    {
        // Only horizontal movement counts, so falling excludes nothing, and a hero who stands
        // still has a product of 0 and accepts points on every side.
        if (Vector3.Dot(player.Velocity.Flat, point - head) < 0)
            return;
        var distance = Vector3.Distance(point, ideal);
        if ((!best.IsFound || distance < best.Distance) && Vector3.Distance(head, point) >= config.SwingMinimalWebLength)
            best = new(true, point, distance);
    }

    /// <summary>
    /// Consider has tested points against the velocity; here they are tested against the wanted
    /// direction, which may differ when the stick points aside. The substitute has distance 0, so
    /// ChooseHand treats it as a perfect match, and it is not tested for minimal length.
    /// </summary>
    private static Candidate InsteadOfNothing(Candidate found, Vector3 head, Vector3 ideal, Vector3 ahead) =>
        found.IsFound && Vector3.Dot(ahead, found.Position - head) >= 0 ? found : new(true, ideal, 0);

    /// Distance: metres to the ideal point.
    private readonly record struct Candidate(bool IsFound, Vector3 Position, float Distance);
}
