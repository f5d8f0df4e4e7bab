namespace Korrin.Units.CoreUnit;

public interface IDamageAttributeCondition
{
    bool IsPassed(IReadOnlyList<DamageAttribute> attributes);
}
