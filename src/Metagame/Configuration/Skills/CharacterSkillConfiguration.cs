using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Configuration;

public interface ICharacterSkillConfiguration : ISkillConfigurationBase<CharacterId>
{
    IReadOnlyList<SkillId> GetAllUltimates(CharacterId ownerId);
}

public sealed class CharacterSkillConfiguration(IGameConfigProvider gameConfigProvider)
    : SkillConfigurationBase<CharacterId>(gameConfigProvider),
        ICharacterSkillConfiguration
{
    public override bool IsExists(SkillId skillId) => Config.FindCharacterSkillConfig(skillId) is not null;

    public override CharacterId GetOwnerId(SkillId skillId) => Config.GetCharacterId(skillId.NotEmpty());

    public override bool TryGetOwnerId(SkillId skillId, [NotNullWhen(true)] out CharacterId? ownerId) =>
        (ownerId = Config.FindCharacterId(skillId.NotEmpty())) is not null;

    public override IReadOnlyList<SkillId> GetAllSkills(CharacterId ownerId) => Config.GetCharacterSkillIds(ownerId.NotEmpty());

    public IReadOnlyList<SkillId> GetAllUltimates(CharacterId ownerId) => Config.GetCharacterUltimateSkillIds(ownerId.NotEmpty());

    protected override SkillConfig GetSkillConfig(SkillId skillId) => Config.GetCharacterSkillConfig(skillId);
}
