/*
 * Builds Gadget objects by two routes: from an id for a gadget newly gained, which also teaches
 * skills, and from saved state for one already held.
 */
namespace Korrin.Common.Metagame.Entities;

public interface IGadgetFactory
{
    /// Makes a new gadget, whose first skills are learnt with it.
    Gadget Create(GadgetId gadgetId);
    Gadget Create(GadgetState gadgetState);
}

public sealed class GadgetFactory(IGadgetConfiguration gadgetConfiguration, ISkillSetProvider skillSetProvider) : IGadgetFactory
{
    public Gadget Create(GadgetId gadgetId)
    {
        var gadget = Create(new GadgetState { Id = gadgetId.NotEmpty() });
        var skills = skillSetProvider.Get();
        // Only this overload touches the skill set, so wrapping saved gadgets again and again
        // teaches nothing twice.
        foreach (var skill in gadget.DefaultSkills)
            skills.AddSkill(skill, 1);
        return gadget;
    }

    public Gadget Create(GadgetState gadgetState)
    {
        AssertUtils.NotNull(gadgetState, nameof(gadgetState));
        return new(gadgetState, gadgetConfiguration);
    }
}
