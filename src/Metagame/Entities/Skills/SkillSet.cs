using System.Runtime.CompilerServices;

namespace Korrin.Common.Metagame.Entities;

/// The skills that the player has learnt or is lent. The same skill is always the same object.
public sealed class SkillSet
{
    /// The skills made so far. They live as long as the saved game that they belong to.
    private static readonly ConditionalWeakTable<SkillSetState, Dictionary<SkillId, Skill>> Known = [];

    private readonly SkillSetState _state;
    private readonly ISkillFactory _skillFactory;
    private readonly Dictionary<SkillId, Skill> _skills;

    public SkillSet(SkillSetState state, ISkillFactory skillFactory)
    {
        AssertUtils.NotNull(state, nameof(state));
        AssertUtils.NotNull(skillFactory, nameof(skillFactory));
        _state = state;
        _skillFactory = skillFactory;
        _skills = Known.GetOrCreateValue(state);
    }

    public Skill? FindSkill(SkillId skillId)
    {
        if (_skills.TryGetValue(skillId.NotEmpty(), out var known))
            return known;
        return StateOf(skillId) is { } state ? _skills[skillId] = _skillFactory.Create(state) : null;
    }

    public bool HasSkill(SkillId skillId) => FindSkill(skillId) is { IsObtained: true };

    public Skill FindOrCreateNotObtainedSkill(SkillId skillId) =>
        FindSkill(skillId) ?? (_skills[skillId] = _skillFactory.CreateNotObtained(skillId));

    /// Teaches a skill. A lent one becomes the player's own; the higher level counts. False when it was learnt already.
    public bool AddSkill(SkillId skillId, int level)
    {
        var wasObtained = HasSkill(skillId);
        var skill = Raise(skillId, level);
        _state.TemporarySkills.Remove(skill.State);
        if (!_state.Skills.Contains(skill.State))
            _state.Skills.Add(skill.State);
        return !wasObtained;
    }

    public bool AddTemporarySkill(SkillId skillId, int level)
    {
        if (HasSkill(skillId))
            return false;
        _state.TemporarySkills.Add(Raise(skillId, level).State);
        return true;
    }

    public bool RemoveSkill(SkillId skillId)
    {
        var wasKnown = _skills.Remove(skillId.NotEmpty());
        return _state.Skills.RemoveAll(skill => skill.Id == skillId) > 0 || wasKnown;
    }

    public void RemoveAllTemporarySkills()
    {
        foreach (var lent in _state.TemporarySkills)
            _skills.Remove(lent.Id);
        _state.TemporarySkills.Clear();
    }

    private Skill Raise(SkillId skillId, int level)
    {
        var skill = FindOrCreateNotObtainedSkill(skillId);
        skill.State.Level = Math.Max(skill.State.Level, level);
        return skill;
    }

    private SkillState? StateOf(SkillId skillId) =>
        _state.Skills.Find(skill => skill.Id == skillId) ?? _state.TemporarySkills.Find(skill => skill.Id == skillId);
}
