/*
 * Removes skills from the set, saves, then drops the hero's skill tree and announces the removed
 * ids. The signal comes last, when set and tree are both up to date.
 */
namespace Korrin.Common.Metagame.Services;

/// Takes skills away for good.
public interface ISkillsRemovalService
{
    IReadOnlyList<SkillId> RemovePermanentSkills(CharacterId characterId, IEnumerable<SkillId> skillIds);
}

public sealed class SkillsRemovalService(
    ICharacterSkillTreeModel characterSkillTreeModel,
    ISignalObserver signalObserver,
    IGameStateStorage gameStateStorage,
    ISkillSetProvider skillSetProvider
) : ISkillsRemovalService
{
    public IReadOnlyList<SkillId> RemovePermanentSkills(CharacterId characterId, IEnumerable<SkillId> skillIds)
    {
        var set = skillSetProvider.Get();
        // Copied first, because the ids are walked, signalled and returned, and a lazy sequence
        // might read the very set being changed.
        var removed = skillIds.ToList();
        foreach (var skill in removed)
            set.RemoveSkill(skill);
        gameStateStorage.Save();
        characterSkillTreeModel.RemoveSkillTree(characterId);
        signalObserver.Fire(new SkillsRemovedSignal(removed));
        return removed;
    }
}
