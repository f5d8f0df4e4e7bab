namespace Korrin.Units.CoreUnit.Skills;

/// The beginning of a throw: holds the object in the hand until it is thrown, and removes it if the throw is cancelled.
internal sealed class ThrownFromHand<T>(IUnit unit, AbstractThrowSkillModel model, Action<T>? fill = null)
    where T : AbstractThrowableContainer
{
    private T? _held;

    public void Take()
    {
        if (_held is { IsAlive: true } || unit.Weapons is not { } weapons)
            return;
        var bones = unit.Animator.Bones;
        var bone = bones.GetBone(model.MeshSpawnBonePath) ?? bones.GetBone(model.SpawnProjectileBone);
        _held = weapons.InstanceEmptyPrefabInHand(bone, model.ThrowObject)?.Get<T>();
        if (_held is null)
            return;
        fill?.Invoke(_held);
        _held.Init(model, unit);
    }

    public void Throw(Vector3 point)
    {
        Take();
        _held?.Throw(point);
        _held = null;
    }

    /// Throws at the target; without one, ahead.
    public void ThrowAt(IUnit? target) => Throw(target is { IsExist: true } ? target.Body.Position : Ahead);

    public void PutAway()
    {
        if (_held is { IsAlive: true })
            unit.Weapons?.DestroyObject(_held.SceneObject);
        _held = null;
    }

    public Vector3 Ahead => unit.Body.Position + unit.Body.Forward * model.ThrowDistance;
}
