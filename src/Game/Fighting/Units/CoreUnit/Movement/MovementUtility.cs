namespace Korrin.Units.CoreUnit;

public static class MovementUtility
{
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

    public static void AddMovingAttribute(this IUnitState unitState) => unitState.Attributes.TryApply(UnitAttributesUtility.Moving);

    public static void RemoveMovingAttribute(this IUnitState unitState) => unitState.Attributes.TryRemove(UnitAttributesUtility.Moving);

    public static void LookAtTarget(this IUnitMovement movement, Transform? target, bool ignoreState)
    {
        if (target.IsAlive)
            movement.LookAtTarget(target.Position, ignoreState);
    }
}
