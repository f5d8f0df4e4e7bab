namespace Korrin.Units.CoreUnit;

public static class MovementUtility
{
    /// Metres from the wall from which only a ceiling can be overhead and no eaves.
    private const float BeyondEaves = 4;

    /// Metres between two searches for a ceiling.
    private const float StepOutwards = 0.5f;

    /// Moves the body to the place to which the animation has moved the skin.
    public static void ApplyRootMotion(IUnitAnimator? unitAnimator, IUnitBody unitBody)
    {
        if (unitAnimator is not { Driver.ApplyRootMotion: true, SkinTransform: { } skin } || skin.LocalPosition.IsZero())
            return;
        var offset = skin.LocalPosition;
        skin.LocalPosition = Vector3.Zero;
        var turned = Quaternion.Between(Vector3.Forward, unitBody.Forward) * offset;
        unitBody.Move(turned with { Y = offset.Y });
    }

    /// Whether units can run or stand on the surface. Some colliders are only obstacles.
    public static bool IsWalkable(in Hit hit) =>
        hit.Collider?.SceneObject.Tag is not (UnitUtils.UnWalkableTag or UnitUtils.InvisibleBarrierTag);

    /// Whether a wall ends at a ceiling, at most so many metres above the place beside it. Between eaves and the neighbouring roof there is a
    /// gap, under a ceiling there is none.
    public static bool IsBelowCeiling(Vector3 place, in Hit wall, float height)
    {
        var outwards = wall.Normal.Flat.Normalized;
        for (var aside = 0f; aside <= BeyondEaves; aside += StepOutwards)
            if (!Physics.Cast(new Ray(place + outwards * aside, Vector3.Up), height, Ground.Solid, out _))
                return false;
        return true;
    }

    public static void AddMovingAttribute(this IUnitState unitState) => unitState.Attributes.TryApply(UnitAttributesUtility.Moving);

    public static void RemoveMovingAttribute(this IUnitState unitState) => unitState.Attributes.TryRemove(UnitAttributesUtility.Moving);

    public static void LookAtTarget(this IUnitMovement movement, Transform? target, bool ignoreState)
    {
        if (target.IsAlive)
            movement.LookAtTarget(target.Position, ignoreState);
    }
}
