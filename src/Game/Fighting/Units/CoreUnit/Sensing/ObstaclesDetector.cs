/*
 * Answers where walls, edges and ceilings lie around a unit by casting into the scene anew on each
 * call, from the body's current position and axes; no result is kept between calls. The wall, edge
 * and climbing queries choose an origin, a direction and a range and hand them to FindHit, which
 * adds the wall layers from Settings and draws the line when ShowDebug is set. HasRayHit and
 * HasSphereHit take the caller's layers instead and draw nothing themselves.
 */
namespace Korrin.Units.CoreUnit;

public sealed class ObstaclesDetector : UnitSceneComponent, IObstaclesDetector
{
    // The range of the casts, in body radii.
    private const float Reach = 6.5f;
    private const float ReachUnderBody = 6;
    private const float ClimbReach = 6;

    // The height in which a wall for hanging is searched for, in body heights.
    private const float HangingHeight = 1.8f;

    // The colours of the casts when they are drawn, by what each cast looks for.
    private static readonly Color Surface = new(0, 0, 1);
    private static readonly Color Edge = new(1, 0.92156863f, 0.015686275f);
    private static readonly Color Wall = new(0, 1, 0);
    private static readonly Color AboveAndBelow = new(1, 0, 0);
    private static readonly Color WallWhileClimbing = new(1, 0, 1);

    public bool ShowDebug { get; set; }
    public ObstaclesDetectorSettings Settings { get; init; } = new();

    private IUnitBody Body => Unit.Body;
    /// <summary>
    /// The body's own up, which tilts with it: while climbing it points away from the wall, so that
    /// casts along -Up meet the wall. Vector3.Up stays vertical.
    /// </summary>
    private Vector3 Up => Body.Transform.Up;

    public bool HasRayHit(Ray ray, float rayLength, Layers layerMask) => Physics.Cast(ray, rayLength, layerMask, out _);

    public bool HasRayHit(Ray ray, float rayLength, Layers layerMask, out Hit hit) => Physics.Cast(ray, rayLength, layerMask, out hit);

    public bool HasSphereHit(Ray ray, float radius, float rayLength, Layers layerMask) =>
        HasSphereHit(ray, radius, rayLength, layerMask, out _);

    public bool HasSphereHit(Ray ray, float radius, float rayLength, Layers layerMask, out Hit hit) =>
        Physics.Sweep(Shape.Sphere(radius), ray, rayLength, layerMask, out hit);

    public bool HasSurface(out Hit surfaceHit, Vector3 offset, Vector3 directionToSurface, float rayLength) =>
        FindHit(out surfaceHit, new(Body.Position + offset, directionToSurface), rayLength, Surface);

    /// <summary>
    /// normalToSurface serves as the cast direction, so it must point towards the wall.
    /// moveDirection is scaled by the edge distance: a unit vector starts the cast 0.6 m ahead with
    /// the default settings.
    /// </summary>
    public bool IsSurfaceOnWallDetected(out Hit surfaceHit, Vector3 moveDirection, Vector3 normalToSurface, Vector3 rayStartOffset) =>
        FindHit(
            out surfaceHit,
            new(Body.Position + moveDirection * Settings.DetectEgdeDistance + rayStartOffset, normalToSurface),
            Reach * Body.Radius,
            Edge
        );

    public bool HasWallForward(out Hit wallHit) => HasWallOnDirection(out wallHit, Body.Forward);

    public bool HasWallForwardForHanging(out Hit wallHit) =>
        HasWallOnDirection(out wallHit, Body.Forward, Vector3.Up * (HangingHeight * Body.Height));

    public bool HasWallOnDirection(out Hit wallHit, Vector3 direction) =>
        HasWallOnDirection(out wallHit, direction, Vector3.Up * Settings.WallMinimalHeight);

    public bool HasWallOnDirection(out Hit wallHit, Vector3 direction, Vector3 offset) =>
        FindHit(out wallHit, new(Body.Position + offset, direction), Body.Radius * Settings.WallRayLength, Wall);

    public bool HasWallUnderBody(out Hit wallHit, float forwardOffset) =>
        FindHit(out wallHit, new(Body.ColliderCenter + Body.Forward * forwardOffset, -Up), ReachUnderBody * Body.Radius, AboveAndBelow);

    public bool HasWallUpperBody(out Hit wallHit, float heightMultiplier, float forwardOffset) =>
        FindHit(out wallHit, new(Body.ColliderCenter + Body.Forward * forwardOffset, Up), Body.Height * heightMultiplier, AboveAndBelow);

    /// <summary>
    /// The edge distance counts in body radii here: 0.6 gives a range of 1.6 radii, or 0.8 m for a
    /// radius of 0.5.
    /// </summary>
    public bool HasWallForwardClimbing(out Hit roofHit) =>
        FindHit(out roofHit, new(Body.ColliderCenter, Body.Forward), Body.Radius * (Settings.DetectEgdeDistance + 1), WallWhileClimbing);

    public bool HasEdgeForwardWhileClimbing(out Hit edgeHit) => HasEdgeForwardWhileClimbing(out edgeHit, Settings.DetectEgdeDistance);

    /// <summary>
    /// Starts two radii off the body's position, so 4.5 of the 6.5 radii of Reach lie beyond it. No
    /// hit means that the wall does not continue at edgeDistance ahead.
    /// </summary>
    public bool HasEdgeForwardWhileClimbing(out Hit hit, float edgeDistance) =>
        FindHit(out hit, new(Body.Position + Up * (2 * Body.Radius) + Body.Forward * edgeDistance, -Up), Reach * Body.Radius, Surface);

    public bool HasSurfaceUnderEdge(out Hit surfaceHit, Vector3 currentWall) =>
        HasSurfaceUnderEdge(out surfaceHit, currentWall, Settings.DetectEgdeDistance);

    /// <summary>
    /// currentWall is a point, not a direction. The cast starts edgeDistance above it and ends one
    /// radius below it: with 0.6 and a radius of 0.5 it runs 1.1 m.
    /// </summary>
    public bool HasSurfaceUnderEdge(out Hit hit, Vector3 currentWall, float edgeDistance) =>
        FindHit(out hit, new(currentWall + Up * edgeDistance + Body.Forward * (2 * Body.Radius), -Up), Body.Radius + edgeDistance, Edge);

    public bool HasCeiling(Vector3 bodyCenter, float height) => HasRayHit(new(bodyCenter, Vector3.Up), height, Settings.WallsLayer);

    public Vector3 ClimbBonePosition(Limb ikGoal)
    {
        var bone = Unit.Animator.Bones.GetBone(UnitAnimatorUtility.GetBone(ikGoal))?.Position ?? Body.Position;
        var from = bone + Up * (2 * Body.Radius);
        // Reaches nine radii with the default settings, seven of them past the bone. Without a hit
        // the result is the raised start point, with no hand or foot offset.
        if (!FindHit(out var hit, new(from, -Up), Body.Radius * (Settings.WallRayLength + ClimbReach), Surface))
            return from;
        if (ShowDebug)
            Graphics.DrawLine(hit.Point, hit.Point + hit.Normal, AboveAndBelow);
        return hit.Point
            + Up * (ikGoal is Limb.LeftFoot or Limb.RightFoot ? Settings.FootsOnWallAttachOffset : Settings.HandsOnWallAttachOffset);
    }

    public (bool IsFound, Hit Wall) IsAvailableWallRunning()
    {
        if (HasWallForward(out var wall))
            return (true, wall);
        // During a jump off a wall run only a wall ahead counts, so a wall beside the unit is not
        // reported.
        if (Unit.State.WallRunningJumping)
            return default;
        var right = Body.Transform.Right;
        return HasWallOnDirection(out wall, -right) || HasWallOnDirection(out wall, right) ? (true, wall) : default;
    }

    private bool FindHit(out Hit hit, Ray ray, float rayLength, Color color)
    {
        if (ShowDebug)
            Graphics.DrawLine(ray.Origin, ray.Origin + ray.Direction.Normalized * rayLength, color);
        return HasRayHit(ray, rayLength, Settings.WallsLayer, out hit);
    }
}
