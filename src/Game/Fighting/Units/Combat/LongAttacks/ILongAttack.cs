namespace Korrin.Units.CoreUnit.Combat;

/// A blow that lasts: whoever it touches meanwhile is hit.
public interface ILongAttack
{
    event Action<List<IUnit>>? DamageSending;
    void SetColliderBoxEnabled(bool isEnabled);

    /// These teams, or everybody; nobody again within so many seconds.
    void StartCheckHit(DamageObject? damage, List<UnitTeam>? unitTypes, float maxTimeSinceLastHit);
    void StopCheckHit();
    void Attack(IUnit unit);
}
