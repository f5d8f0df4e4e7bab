namespace Korrin.Units.CoreUnit;

/// Finds walls, edges and ceilings near a unit. Without a result the hit is empty.
public interface IObstaclesDetector
{
    bool HasRayHit(Ray ray, float rayLength, Layers layerMask);
    bool HasRayHit(Ray ray, float rayLength, Layers layerMask, out Hit hit);
    bool HasSphereHit(Ray ray, float radius, float rayLength, Layers layerMask);
    bool HasSphereHit(Ray ray, float radius, float rayLength, Layers layerMask, out Hit hit);
    bool HasSurface(out Hit surfaceHit, Vector3 offset, Vector3 directionToSurface, float rayLength);

    /// Finds the wall of the present wall run, a little ahead.
    bool IsSurfaceOnWallDetected(out Hit surfaceHit, Vector3 moveDirection, Vector3 normalToSurface, Vector3 rayStartOffset);
    bool HasWallForward(out Hit wallHit);

    /// Finds a wall ahead, above the head.
    bool HasWallForwardForHanging(out Hit wallHit);

    /// Finds a surface below the body. The cast starts `forwardOffset` metres ahead of the middle.
    bool HasWallUnderBody(out Hit wallHit, float forwardOffset);

    /// Finds a surface above the body, within this many body heights.
    bool HasWallUpperBody(out Hit wallHit, float heightMultiplier, float forwardOffset);
    bool HasWallForwardClimbing(out Hit roofHit);

    /// Finds out whether the wall continues ahead while climbing.
    bool HasEdgeForwardWhileClimbing(out Hit edgeHit);
    bool HasEdgeForwardWhileClimbing(out Hit hit, float edgeDistance);

    /// Finds something to climb on to beyond the end of the wall.
    bool HasSurfaceUnderEdge(out Hit surfaceHit, Vector3 currentWall);
    bool HasSurfaceUnderEdge(out Hit hit, Vector3 currentWall, float edgeDistance);

    /// Where a hand or foot rests on the wall.
    Vector3 ClimbBonePosition(Limb ikGoal);

    /// Finds a wall to run on: ahead first, then on the left, then on the right.
    (bool IsFound, Hit Wall) IsAvailableWallRunning();
    bool HasCeiling(Vector3 bodyCenter, float height);
}
