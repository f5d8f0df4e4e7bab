/*
 * Lets a hit be delivered without knowing what receives it.
 */
namespace Korrin.Units.CoreUnit.Combat;

public interface IDamagable
{
    void TakeHit(DamageObject damageObject);
}
