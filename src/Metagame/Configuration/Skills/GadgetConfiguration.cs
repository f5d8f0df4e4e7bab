namespace Korrin.Common.Metagame.Configuration;

public interface IGadgetConfiguration
{
    GadgetFamilyId GetFamily(GadgetId gadgetId);
    CharacterId GetCharacter(GadgetId gadgetId);
    IReadOnlyList<SkillId> GetDefaultSkills(GadgetId gadgetId);
    IReadOnlyList<GadgetId> GetCharacterGadgets(CharacterId characterId);
}

public sealed class GadgetConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IGadgetConfiguration
{
    public GadgetFamilyId GetFamily(GadgetId gadgetId) => Get(gadgetId).FamilyId;

    public CharacterId GetCharacter(GadgetId gadgetId) => Get(gadgetId).CharacterId;

    public IReadOnlyList<SkillId> GetDefaultSkills(GadgetId gadgetId) => Get(gadgetId).DefaultSkills;

    public IReadOnlyList<GadgetId> GetCharacterGadgets(CharacterId characterId) =>
        Config.GadgetSet.Where(gadget => gadget.CharacterId == characterId).Select(gadget => gadget.Id).ToList();

    private GadgetConfig Get(GadgetId gadgetId) => Config.GetGadgetConfig(gadgetId.NotEmpty());
}
