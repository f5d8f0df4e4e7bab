/*
 * Fixes the subject to damage attributes, so that combinations accept only matching parts.
 */
namespace Korrin.Units.CoreUnit;

public interface IDamageAttributeCondition : ICondition<IReadOnlyList<DamageAttribute>>;
