/*
 * Groups active and passive skill models with optional counter reactions; unset lists are empty,
 * not null.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// The skills of a unit preset.
public sealed record SkillsList
{
    public IReadOnlyList<ActiveSkillModel> ActiveSkills { get; init; } = [];
    public IReadOnlyList<PassiveSkillModel> PassiveSkills { get; init; } = [];
    public UnitCounterReactionsConfig? CounterReactions { get; init; }
}
