namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class GadgetConfig
{
    public GadgetId Id { get; set; } = null!;
    public GadgetFamilyId FamilyId { get; set; } = null!;

    /// The hero whose gadget it is.
    public CharacterId CharacterId { get; set; } = null!;
    public List<SkillId> DefaultSkills { get; set; } = [];
}

public sealed class GadgetSetConfig : ListConfigAsset<GadgetConfig>;
