/*
 * Finds a gadget by way of the hero it belongs to. A skill id is first turned into its gadget's
 * id; a skill without a gadget, or a hero the player does not have, gives null.
 */
namespace Korrin.Common.Metagame.Services;

/// Finds gadgets of the player's heroes.
public interface IGadgetProvider
{
    Gadget? Find(GadgetId gadgetId);
    Gadget? Find(SkillId skillId);
}

public sealed class GadgetProvider(ICharacterProvider characterProvider, IGadgetSkillConfiguration gadgetSkillConfiguration)
    : IGadgetProvider
{
    public Gadget? Find(GadgetId gadgetId) => characterProvider.Find(gadgetId)?.GadgetSet.FindGadget(gadgetId);

    public Gadget? Find(SkillId skillId) => gadgetSkillConfiguration.TryGetOwnerId(skillId, out var gadget) ? Find(gadget) : null;
}
