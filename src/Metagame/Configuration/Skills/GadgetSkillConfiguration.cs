/*
 * Supplies the gadget side of skill lookups: the getters inherited from SkillConfigurationBase
 * reach gadget skills through the GetSkillConfig override, while the other overrides link skills
 * to the gadgets that own them.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Configuration;

public interface IGadgetSkillConfiguration : ISkillConfigurationBase<GadgetId>;

public sealed class GadgetSkillConfiguration(IGameConfigProvider gameConfigProvider)
    : SkillConfigurationBase<GadgetId>(gameConfigProvider),
        IGadgetSkillConfiguration
{
    public override bool IsExists(SkillId skillId) => Config.FindGadgetSkillConfig(skillId) is not null;

    public override GadgetId GetOwnerId(SkillId skillId) => Config.GetGadgetId(skillId.NotEmpty());

    /// <summary>
    /// The lookup result is assigned and tested in one expression, so ownerId is non-null exactly
    /// when this returns true.
    /// </summary>
    public override bool TryGetOwnerId(SkillId skillId, [NotNullWhen(true)] out GadgetId? ownerId) =>
        (ownerId = Config.FindGadgetId(skillId.NotEmpty())) is not null;

    public override IReadOnlyList<SkillId> GetAllSkills(GadgetId ownerId) => Config.GetGadgetSkillIds(ownerId.NotEmpty());

    protected override SkillConfig GetSkillConfig(SkillId skillId) => Config.GetGadgetSkillConfig(skillId);
}
