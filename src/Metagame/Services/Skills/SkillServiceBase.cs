/*
 * Holds the rules for learning skills that heroes and gadgets share; the owner type selects
 * configuration and tree. The configuration maps a skill to its owner, the tree says whether that
 * owner may learn it, and the price model checks and takes the price. `Obtain` repeats the whole
 * check of `CanObtain`, so callers need not ask first, but must expect an exception on refusal.
 */
namespace Korrin.Common.Metagame.Services;

/// Learns skills, for their price or for free.
public interface ISkillServiceBase<TOwnerId>
    where TOwnerId : class
{
    bool IsObtained(SkillId skillId);
    bool CanObtain(SkillId skillId, bool isForFree);
    bool HasObtainedParentSkills(SkillId skillId);
    void Obtain(SkillId skillId, bool isForFree);
    IReadOnlyList<SkillSlot> GetChildSkills(SkillId skillId);
    void RemoveAllTemporary();
    IReadOnlyList<Skill> GetUnlockedSkills(TOwnerId ownerId);
    IReadOnlyList<SkillSlot> GetRootSkills(TOwnerId ownerId);
}

public abstract class SkillServiceBase<TOwnerId>(
    ISkillProvider skillProvider,
    IGameStateStorage gameStateStorage,
    IPriceModel priceModel,
    IContentService contentService,
    ISkillSetProvider skillSetProvider,
    ISkillConfigurationBase<TOwnerId> configuration,
    ISkillTreeModelBase<TOwnerId> skillTree
) : ISkillServiceBase<TOwnerId>
    where TOwnerId : class
{
    private Inventory Inventory => new(gameStateStorage.Get().Inventory);

    /// <summary>
    /// A skill that is not found counts as not obtained.
    /// </summary>
    public bool IsObtained(SkillId skillId) => skillProvider.Find(skillId) is { IsObtained: true };

    public bool CanObtain(SkillId skillId, bool isForFree)
    {
        // A skill without a configured owner is refused here and not passed to the tree.
        if (!configuration.TryGetOwnerId(skillId, out var owner) || !skillTree.CanObtainSkill(owner, skillId))
            return false;
        // The price is looked at only when it is to be paid, so a free skill needs no funds.
        return isForFree || priceModel.CanPayPrice(Inventory, skillProvider.Get(skillId).LevelUpPrice);
    }

    /// <summary>
    /// Asks the tree the same question as `CanObtain`, but leaves the price out.
    /// </summary>
    public bool HasObtainedParentSkills(SkillId skillId) => skillTree.CanObtainSkill(configuration.GetOwnerId(skillId), skillId);

    public void Obtain(SkillId skillId, bool isForFree)
    {
        if (!CanObtain(skillId, isForFree))
        {
            // The owner is looked up again only for the message, in the form that tolerates a
            // missing one, since that may be the reason for the refusal.
            configuration.TryGetOwnerId(skillId, out var owner);
            throw new InvalidOperationException($"Can't obtain skill {skillId} for owner {owner}");
        }
        if (!isForFree)
            priceModel.PayPrice(Inventory, skillProvider.Get(skillId).LevelUpPrice);
        // Comes after the payment, so the save made while applying content covers both the price
        // and the skill.
        contentService.TryApplyContent(new SkillContent(skillId, 1));
    }

    public IReadOnlyList<SkillSlot> GetChildSkills(SkillId skillId) => skillTree.GetChildSkills(configuration.GetOwnerId(skillId), skillId);

    public void RemoveAllTemporary()
    {
        skillSetProvider.Get().RemoveAllTemporarySkills();
        gameStateStorage.Save();
    }

    public IReadOnlyList<Skill> GetUnlockedSkills(TOwnerId ownerId) => skillTree.GetUnlockedSkills(ownerId);

    public IReadOnlyList<SkillSlot> GetRootSkills(TOwnerId ownerId) => skillTree.GetRootSkills(ownerId);
}
