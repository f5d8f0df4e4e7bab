/*
 * Binds the generic and/or conditions to damage attributes; without parts, the first passes and
 * the second fails.
 */
namespace Korrin.Units.CoreUnit;

public sealed class DamageAttributesAndCondition
    : AndCondition<IDamageAttributeCondition, IReadOnlyList<DamageAttribute>>,
        IDamageAttributeCondition;

public sealed class DamageAttributesOrCondition
    : OrCondition<IDamageAttributeCondition, IReadOnlyList<DamageAttribute>>,
        IDamageAttributeCondition;
