/*
 * Answers, for each owner, which skills follow which and which may be learnt now. The order comes
 * from a graph that TreeOf builds out of the configuration on first use and keeps by owner, while
 * the learnt state is asked of the skill provider anew for each answer. RemoveSkillTree drops the
 * kept graph, so the next question that needs it builds it again. The two sealed classes at the
 * end only fix the owner type to heroes or gadgets.
 */
namespace Korrin.Common.Metagame.Entities;

/// Which skill comes after which, and which may be learnt now.
public interface ISkillTreeModelBase<TOwnerId>
    where TOwnerId : class
{
    IReadOnlyList<Skill> GetAllSkills(TOwnerId ownerId);

    /// The skills whose predecessors are all learnt.
    IReadOnlyList<Skill> GetUnlockedSkills(TOwnerId ownerId);
    bool CanObtainSkill(TOwnerId ownerId, SkillId skillId);
    IReadOnlyList<SkillSlot> GetRootSkills(TOwnerId ownerId);
    IReadOnlyList<SkillSlot> GetChildSkills(TOwnerId ownerId, SkillId skillId);
    void RemoveSkillTree(TOwnerId ownerId);
}

public interface ICharacterSkillTreeModel : ISkillTreeModelBase<CharacterId>;

public interface IGadgetSkillTreeModel : ISkillTreeModelBase<GadgetId>;

public abstract class SkillTreeModelBase<TOwnerId>(ISkillConfigurationBase<TOwnerId> configuration, ISkillProvider skillProvider)
    : ISkillTreeModelBase<TOwnerId>
    where TOwnerId : class
{
    private readonly Dictionary<TOwnerId, DAGraph<Skill>> _trees = [];

    public IReadOnlyList<Skill> GetAllSkills(TOwnerId ownerId)
    {
        AssertUtils.NotNull(ownerId, nameof(ownerId));
        return [.. configuration.GetAllSkills(ownerId).Select(skillProvider.Get)];
    }

    /// <summary>
    /// Skills that are learnt already are included, because only the direct predecessors are
    /// tested. A root has none, so it counts as unlocked.
    /// </summary>
    public IReadOnlyList<Skill> GetUnlockedSkills(TOwnerId ownerId)
    {
        var tree = TreeOf(ownerId);
        return [.. GetAllSkills(ownerId).Where(skill => IsUnlocked(tree, skill))];
    }

    public bool CanObtainSkill(TOwnerId ownerId, SkillId skillId)
    {
        AssertUtils.NotNull(ownerId, nameof(ownerId));
        // A skill without a known owner, or one of another owner, gives false before any tree is
        // built.
        if (!configuration.TryGetOwnerId(skillId, out var owner) || !owner.Equals(ownerId))
            return false;
        var skill = skillProvider.Get(skillId);
        // Stricter than IsUnlocked, since the whole chain up to the roots must be learnt. In A ->
        // B -> C with B learnt but A not, C is listed as unlocked and still can't be obtained.
        return !skill.IsObtained && Ancestors(TreeOf(ownerId), skill).All(above => Current(above).IsObtained);
    }

    public IReadOnlyList<SkillSlot> GetRootSkills(TOwnerId ownerId) =>
        [.. TreeOf(ownerId).GetRootNodes().Select(root => new SkillSlot(Current(root), true))];

    public IReadOnlyList<SkillSlot> GetChildSkills(TOwnerId ownerId, SkillId skillId)
    {
        AssertUtils.NotNull(ownerId, nameof(ownerId));
        // The skill of another owner has no children here, and its node is not looked for in this
        // owner's tree.
        if (!configuration.GetOwnerId(skillId).Equals(ownerId))
            return [];
        var tree = TreeOf(ownerId);
        return
        [
            .. tree.GetOutgoingNodes(skillProvider.Get(skillId)).Select(child => new SkillSlot(Current(child), IsUnlocked(tree, child))),
        ];
    }

    /// <summary>
    /// Does nothing when no tree is kept for the owner.
    /// </summary>
    public void RemoveSkillTree(TOwnerId ownerId) => _trees.Remove(ownerId);

    /// An owner's tree. It is cached only when it was built without an error.
    private DAGraph<Skill> TreeOf(TOwnerId ownerId)
    {
        AssertUtils.NotNull(ownerId, nameof(ownerId));
        if (_trees.TryGetValue(ownerId, out var known))
            return known;
        var tree = new DAGraph<Skill>();
        foreach (var id in configuration.GetAllSkills(ownerId))
            tree.AddNode(skillProvider.Get(id), configuration.GetChildSkills(id).Select(skillProvider.Get));
        return _trees[ownerId] = tree;
    }

    private bool IsUnlocked(DAGraph<Skill> tree, Skill skill) => tree.GetIncomingNodes(skill).All(above => Current(above).IsObtained);

    /// <summary>
    /// Walks upwards lazily, so All can stop at the first skill that is not learnt. A skill reached
    /// by two paths comes twice, which does not change the answer. The recursion ends only because
    /// the graph has no cycles.
    /// </summary>
    private static IEnumerable<Skill> Ancestors(DAGraph<Skill> tree, Skill skill) =>
        tree.GetIncomingNodes(skill).SelectMany(above => Ancestors(tree, above).Prepend(above));

    /// Removed skills are made anew, so the tree's nodes may be outdated; only their order is used.
    private Skill Current(Skill node) => skillProvider.Get(node.Id);
}

public sealed class CharacterSkillTreeModel(ICharacterSkillConfiguration configuration, ISkillProvider skillProvider)
    : SkillTreeModelBase<CharacterId>(configuration, skillProvider),
        ICharacterSkillTreeModel;

public sealed class GadgetSkillTreeModel(IGadgetSkillConfiguration configuration, ISkillProvider skillProvider)
    : SkillTreeModelBase<GadgetId>(configuration, skillProvider),
        IGadgetSkillTreeModel;
