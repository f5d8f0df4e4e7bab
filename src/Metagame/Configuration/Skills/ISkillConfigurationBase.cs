namespace Korrin.Common.Metagame.Configuration;

public interface ISkillConfigurationBase
{
    /// The skills that may be learned after this one.
    IReadOnlyList<SkillId> GetChildSkills(SkillId skillId);
    int GetMaxLevel(SkillId skillId);

    /// The price that leads from the current level to the next; level 0 is before learning the skill.
    IPrice GetLevelUpPrice(SkillId skillId, int currentLevel);
    bool IsExists(SkillId skillId);
    LocalizationId GetLocalizedNameKey(SkillId skillId);
    LocalizationId GetLocalizedDescriptionKey(SkillId skillId);
    SpriteAssetId GetIconId(SkillId skillId);
    SpriteAssetId GetPreviewIconId(SkillId skillId);
    IReadOnlyList<SkillComboItemData> GetComboSequence(SkillId skillId);
}

/// Skills that belong to a hero or to a gadget.
public interface ISkillConfigurationBase<TOwnerId> : ISkillConfigurationBase
    where TOwnerId : class
{
    TOwnerId GetOwnerId(SkillId skillId);
    bool TryGetOwnerId(SkillId skillId, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out TOwnerId? ownerId);
    IReadOnlyList<SkillId> GetAllSkills(TOwnerId ownerId);
}
