namespace Korrin.Units.CoreUnit;

public static class MovementUtility
{
    /// Takes the body to where the animation has taken the skin.
    public static void ApplyRootMotion(IUnitAnimator? unitAnimator, IUnitBody unitBody)
    {
        if (unitAnimator is not { Driver.ApplyRootMotion: true, SkinTransform: { } skin } || skin.LocalPosition.IsZero())
            return;
        var offset = skin.LocalPosition;
        skin.LocalPosition = Vector3.Zero;
        var turned = Quaternion.Between(Vector3.Forward, unitBody.Forward) * offset;
        unitBody.Move(turned with { Y = offset.Y });
    }

    /// Whether feet hold on a wall: some only stand in the way.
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
