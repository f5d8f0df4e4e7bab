using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.World;

/// A unit that carries a container. When it is hit or splashed with water, it puts the container down and runs away.
public sealed class SpawnableUnitsLootboxBehaviour
{
    /// The least distance in metres between the player and a container that is put down.
    private const float Beside = 1.6f;

    private readonly BaseLootBoxObject _lootBox;
    private readonly IPlayerProvider _playerProvider;
    private readonly Vector3 _position;
    private readonly float _wakeDistance;

    /// The container is inactive until it is put down. Without a wake distance the carrier never defends it.
    public SpawnableUnitsLootboxBehaviour(IUnit unit, BaseLootBoxObject lootBox, float wakeDistance, IPlayerProvider playerProvider)
    {
        _playerProvider = playerProvider;
        Unit = unit;
        _lootBox = lootBox;
        _position = lootBox.Transform.Position;
        _wakeDistance = wakeDistance;
        unit.Movement.StopMove();
        // Health has no meaning here: the first hit makes the carrier drop the container.
        unit.State.Attributes.TryApply(InvisibleHealthBar);
        unit.Events.Subscribe<TakeDamageSignal>(PutDown);
        unit.State.Attributes.OnAttributesChanged += HandleAttributes;
    }

    /// The carrier; null after the container was put down.
    public IUnit? Unit { get; private set; }

    public void CheckEnableByDistance(Vector3 distantPosition)
    {
        if (_wakeDistance <= 0 || Unit is not { EnemyController: { } mind } unit)
            return;
        mind.EnableAI = Vector3.DistanceSquared(distantPosition, _position) < _wakeDistance.Sqr();
        if (!mind.EnableAI)
            unit.State.Attributes.TryRemove(HasAgro); // else the player would stay in battle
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
        _lootBox.Transform.Place = new(FindPlace(unit), unit.Body.Transform.Rotation);
        unit.Animator.Effects.ShowDustEffectLand();
        ClearUnit();
        _lootBox.SceneObject.IsActive = true;
    }

    /// The carrier's own place, or a little behind it: after an attack the player may stand in the same place.
    private Vector3 FindPlace(IUnit unit)
    {
        var place = unit.Body.Position;
        if (_playerProvider.Unit is not { IsExist: true, Body: var player })
            return place;
        var way = (place - player.Position).Flat;
        return way.Length() >= Beside
            ? place
            : Ground.At(place + (way.IsZero() ? player.Forward.Flat : way).Normalized * (Beside - way.Length()), 1, 2);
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
