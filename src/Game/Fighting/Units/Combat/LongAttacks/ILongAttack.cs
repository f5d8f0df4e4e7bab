namespace Korrin.Units.CoreUnit.Combat;

/// An attack that lasts for a while and hits every unit that it touches.
public interface ILongAttack
{
    event Action<List<IUnit>>? DamageSending;
    void SetColliderBoxEnabled(bool isEnabled);

    /// Starts hitting units of these teams, or of all teams if null. The same unit is hit again only after the given seconds.
    void StartCheckHit(DamageObject? damage, List<UnitTeam>? unitTypes, float maxTimeSinceLastHit);
    void StopCheckHit();
    void Attack(IUnit unit);
}
