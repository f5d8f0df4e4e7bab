/*
 * Binds the generic and/or conditions to hits; a part can itself be a combination.
 */
namespace Korrin.Units.CoreUnit;

public sealed class CanPierceDamageAndCondition : AndCondition<ICanPierceDamageCondition, HitOnUnit>, ICanPierceDamageCondition;

public sealed class CanPierceDamageOrCondition : OrCondition<ICanPierceDamageCondition, HitOnUnit>, ICanPierceDamageCondition;
