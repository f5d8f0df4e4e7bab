/*
 * Shares the skill getters between kinds of owner, hero or gadget. Each public getter passes its
 * id through Get, which applies NotEmpty and then calls the subclass's GetSkillConfig. A subclass
 * therefore supplies only the config lookup, the existence check and the owner links.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Configuration;

public abstract class SkillConfigurationBase<TOwnerId>(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ISkillConfigurationBase<TOwnerId>
    where TOwnerId : class
{
    public IReadOnlyList<SkillId> GetChildSkills(SkillId skillId) => Get(skillId).UnlockSkills;

    /// <summary>
    /// Takes the highest level whatever the order of entries: 1, 3, 2 gives 3. Max throws on an
    /// empty list, so a skill needs at least one level entry.
    /// </summary>
    public int GetMaxLevel(SkillId skillId) => Get(skillId).Levels.Max(entry => entry.Level);

    /// <summary>
    /// The price sits on the entry of the level being left: going from 2 to 3 reads entry 2.
    /// </summary>
    public IPrice GetLevelUpPrice(SkillId skillId, int currentLevel) => Get(skillId).GetLevelConfig(currentLevel).LevelUpPrice;

    public LocalizationId GetLocalizedNameKey(SkillId skillId) => Get(skillId).LocalizedNameKey;

    public LocalizationId GetLocalizedDescriptionKey(SkillId skillId) => Get(skillId).LocalizedDescriptionKey;

    public SpriteAssetId GetIconId(SkillId skillId) => Get(skillId).IconId;

    public SpriteAssetId GetPreviewIconId(SkillId skillId) => Get(skillId).PreviewIconId;

    public IReadOnlyList<SkillComboItemData> GetComboSequence(SkillId skillId) => Get(skillId).ComboSequence;

    public abstract bool IsExists(SkillId skillId);
    public abstract TOwnerId GetOwnerId(SkillId skillId);
    public abstract bool TryGetOwnerId(SkillId skillId, [NotNullWhen(true)] out TOwnerId? ownerId);
    public abstract IReadOnlyList<SkillId> GetAllSkills(TOwnerId ownerId);

    protected abstract SkillConfig GetSkillConfig(SkillId skillId);

    private SkillConfig Get(SkillId skillId) => GetSkillConfig(skillId.NotEmpty());
}
