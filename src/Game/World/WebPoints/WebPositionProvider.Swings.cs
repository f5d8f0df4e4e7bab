namespace Korrin.World;

/// Swings hang ahead and above, a little to one side: on what a ray meets there, else on the edge of the nearest wall.
public sealed partial class WebPositionProvider
{
    private const string FloorTag = "Floor";
    /// Between a point on a wall and what may stand before it.
    private const float Clearance = 0.2f;

    private readonly Hit[] _swingCastHits = new Hit[4];

    public WebSwingPoint? GetPointForSwinging(IUnitBody player, WebSwingHand preferredHand)
    {
        var head = HeadOf(player);
        var ahead = GetSwingDirection();
        var elevation = float.Radians(config.SwingIdealWebHorizontalAngle);
        var ideal = head + (ahead * MathF.Cos(elevation) + Vector3.Up * MathF.Sin(elevation)) * config.SwingIdealWebLength;
        if (config.AlwaysUseIdealSwingingPoint) return new(preferredHand, ideal);

        var left = FindPoint(player, head, ideal, ahead, -1);
        var right = FindPoint(player, head, ideal, ahead, 1);
        if (config.IsIdealSwingingPointFallbackEnabled && WebSwingVolumeProvider?.Contains(ideal) == true)
        {
            left = InsteadOfNothing(left, head, ideal, ahead);
            right = InsteadOfNothing(right, head, ideal, ahead);
        }

        var hand = ChooseHand(left, right, preferredHand);
        var chosen = hand == WebSwingHand.Left ? left : right;
        if (!chosen.IsFound || Vector3.Distance(head, chosen.Position) < config.SwingMinimalWebLength) return null;
        return new(hand, chosen.Position);
    }

    /// Where the stick points, though not far from where the camera looks.
    private Vector3 GetSwingDirection()
    {
        var camera = cameraManager.PlayerCamera?.Forward ?? Vector2.Zero;
        if (!config.UseMovementJoystickDirection || _stickDirection.IsZero()) return camera.ToVector3();
        var most = config.JoystickDirectionMaxAngle;
        if (Vector2.Angle(_stickDirection, Vector2.UnitY) > most)
        {
            var (sin, cos) = MathF.SinCos(float.Radians(most));
            _stickDirection = new(_stickDirection.X < 0 ? -sin : sin, cos);
        }
        return CameraUtility.ConvertToCameraDirection(_stickDirection, camera).ToVector3().Normalized;
    }

    /// Side is -1 for the left, 1 for the right.
    private Candidate FindPoint(IUnitBody player, Vector3 head, Vector3 ideal, Vector3 ahead, int side)
    {
        var found = config.AlwaysFindWallClosestPoint ? default : FindPointForSwinging(head, ideal, ahead.Turned(side * config.SwingIdealWebVerticalAngle));
        return found.IsFound ? found : FindClosestPointOnWall(player, head, ideal, ahead.Turned(side * 90));
    }

    private Candidate FindPointForSwinging(Vector3 head, Vector3 ideal, Vector3 direction)
    {
        var best = default(Candidate);
        var step = config.SwingIdealWebLength / config.SwingRaysCount;
        for (var i = 1; i <= config.SwingRaysCount; i++)
        {
            var target = ideal + direction * (step * i);
            if (!Physics.Cast(new(head, target - head), 2 * config.SwingIdealWebLength, config.EnvironmentLayerMask, out var hit)) continue;
            var distance = Vector3.Distance(hit.Point, ideal);
            if (!best.IsFound || distance < best.Distance) best = new(true, hit.Point, distance);
        }
        return best;
    }

    private Candidate FindClosestPointOnWall(IUnitBody player, Vector3 head, Vector3 ideal, Vector3 direction)
    {
        var count = Physics.Sweep(Shape.Sphere(config.WallDetectionSphereCastRadius), new(head + player.Forward, direction),
            config.WallDetectionSphereCastDistance, config.EnvironmentLayerMask, _swingCastHits);
        foreach (var hit in _swingCastHits.AsSpan(0, count))
        {
            var wall = hit.Collider!;
            if (wall.SceneObject.Tag == FloorTag || wall.Shape.Kind == ShapeKind.Mesh) continue;
            var point = wall.ClosestPoint(ideal);
            if (point.Y > head.Y && IsInSight(head, point)) return new(true, point, Vector3.Distance(point, ideal));
        }
        return default;
    }

    /// A thread does not go through houses.
    private bool IsInSight(Vector3 head, Vector3 point) =>
        !Physics.Cast(new(head, point - head), Vector3.Distance(head, point) - Clearance, config.EnvironmentLayerMask, out _);

    private WebSwingHand ChooseHand(Candidate left, Candidate right, WebSwingHand preferred)
    {
        if (!left.IsFound || !right.IsFound) return left.IsFound ? WebSwingHand.Left : WebSwingHand.Right;
        var (wanted, other) = preferred == WebSwingHand.Left ? (left, right) : (right, left);
        return wanted.Distance - config.SwingTolerantHandDistance < other.Distance ? preferred
            : preferred == WebSwingHand.Left ? WebSwingHand.Right : WebSwingHand.Left;
    }

    private static Candidate InsteadOfNothing(Candidate found, Vector3 head, Vector3 ideal, Vector3 ahead) =>
        found.IsFound && Vector3.Dot(ahead, found.Position - head) >= 0 ? found : new(true, ideal, 0);

    /// Its distance is that to the ideal point.
    private readonly record struct Candidate(bool IsFound, Vector3 Position, float Distance);
}
