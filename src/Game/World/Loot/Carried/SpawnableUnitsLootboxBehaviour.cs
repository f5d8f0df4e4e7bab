using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.World;

/// Somebody who stands there with a box. Struck or splashed they leave it and run.
public sealed class SpawnableUnitsLootboxBehaviour
{
    private readonly BaseLootBoxObject _lootBox;
    private readonly Vector3 _position;
    private readonly float _wakeDistance;

    /// The box sleeps until it is put down. A carrier with no distance to wake at never defends it.
    public SpawnableUnitsLootboxBehaviour(IUnit unit, BaseLootBoxObject lootBox, float wakeDistance)
    {
        Unit = unit;
        _lootBox = lootBox;
        _position = lootBox.Transform.Position;
        _wakeDistance = wakeDistance;
        unit.Movement.StopMove();
        unit.Events.Subscribe<TakeDamageSignal>(PutDown);
        unit.State.Attributes.OnAttributesChanged += HandleAttributes;
    }

    /// The carrier; none once the box is on its own.
    public IUnit? Unit { get; private set; }

    public void CheckEnableByDistance(Vector3 distantPosition)
    {
        if (_wakeDistance > 0)
            Unit?.EnemyController?.EnableAI = Vector3.DistanceSquared(distantPosition, _position) < _wakeDistance.Sqr();
    }

    public void Clear()
    {
        ClearUnit();
        if (_lootBox.IsAlive)
            _lootBox.SceneObject.Destroy();
    }

    private void HandleAttributes()
    {
        if (Unit?.HasAttribute(Watered) == true)
            PutDown();
    }

    private void PutDown()
    {
        if (Unit is not { IsExist: true } unit)
            return;
        _lootBox.Transform.Place = new(unit.Body.Position, unit.Body.Transform.Rotation);
        unit.Animator.Effects.ShowDustEffectLand();
        ClearUnit();
        _lootBox.SceneObject.IsActive = true;
    }

    private void ClearUnit()
    {
        if (Unit is not { } unit)
            return;
        Unit = null;
        unit.State.Attributes.OnAttributesChanged -= HandleAttributes;
        unit.Events.Unsubscribe<TakeDamageSignal>(PutDown);
        if (unit.IsExist)
            unit.DestroyUnit();
    }
}
