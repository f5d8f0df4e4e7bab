namespace Korrin.Units.CoreUnit.Combat;

/// A blow that lasts: whoever it touches meanwhile is hit.
public interface ILongAttack
{
    event Action<List<IUnit>>? DamageSending;
    void SetColliderBoxEnabled(bool isEnabled);

    /// Arms the blow for these teams, or for everybody; it hits nobody again within so many seconds.
    void StartCheckHit(DamageObject? damage, List<UnitTeam>? unitTypes, float maxTimeSinceLastHit);
    void StopCheckHit();
    void Attack(IUnit unit);
}
