using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// A unit's health. The numbers themselves are in its state.
public sealed class HealthSystem : UnitSceneComponent
{
    /// From 0 to 1; 0 while the limit is not known.
    [JsonIgnore]
    public float Normalize
    {
        get => Unit.State.HealthNormalized;
        set => Unit.State.SetHealth((int)(Unit.State.HealthLimit.CurrentValue * value));
    }

    public void Init(int maxHp) => Unit.State.InitHealthLimit(maxHp);
    public void Restore() => Unit.State.SetHealth(Unit.State.HealthLimit.CurrentValue);

    /// What was really lost.
    public int Subtract(int damage)
    {
        var lost = Math.Min(damage, Unit.State.Health.CurrentValue);
        Unit.State.SpendHealth(lost);
        return lost;
    }
}
