/*
 * Joins a saved GadgetState with its configuration: only the id comes from the state, while family
 * and default skills are looked up again on every read.
 */
namespace Korrin.Common.Metagame.Entities;

/// A thing that a hero carries.
public sealed class Gadget(GadgetState state, IGadgetConfiguration gadgetConfiguration) : IHasState<GadgetState>
{
    public GadgetState State => state;
    public GadgetId Id => state.Id;
    public GadgetFamilyId FamilyId => gadgetConfiguration.GetFamily(Id);
    public IReadOnlyList<SkillId> DefaultSkills => gadgetConfiguration.GetDefaultSkills(Id);
    /// <summary>
    /// Throws when the configuration lists no default skills for this gadget.
    /// </summary>
    public SkillId FirstDefaultSkill => DefaultSkills.First();
}
