namespace Korrin.Common.Metagame.Configuration.Data;

/// Finds skills and their owners by id. Hidden skills are not in it.
internal sealed class SkillIndex<TOwner>
    where TOwner : class
{
    private Dictionary<SkillId, SkillConfig> _skills = [];
    private Dictionary<SkillId, TOwner> _owners = [];
    private Dictionary<TOwner, List<SkillId>> _skillsOfOwners = [];
    private Dictionary<TOwner, List<SkillId>> _ultimatesOfOwners = [];

    /// Puts all skills and their owners into the index. One that comes twice is an error.
    public void Build(IEnumerable<(TOwner Owner, List<SkillConfig> Skills)> sets)
    {
        var visible = sets.Select(set => (set.Owner, Skills: set.Skills.Where(skill => !skill.IsHidden).ToList())).ToList();
        _skills = visible.SelectMany(set => set.Skills).ToDictionary(skill => skill.Id);
        _owners = visible
            .SelectMany(set => set.Skills, (set, skill) => (set.Owner, skill.Id))
            .ToDictionary(pair => pair.Id, pair => pair.Owner);
        _skillsOfOwners = visible.ToDictionary(set => set.Owner, set => set.Skills.ConvertAll(skill => skill.Id));
        _ultimatesOfOwners = visible.ToDictionary(
            set => set.Owner,
            set => set.Skills.Where(skill => skill.IsUltimate).Select(skill => skill.Id).ToList()
        );
    }

    public SkillConfig? FindSkill(SkillId? skillId) => _skills.Find(skillId);

    public TOwner? FindOwner(SkillId? skillId) => _owners.Find(skillId);

    public List<SkillId>? FindSkills(TOwner? owner) => _skillsOfOwners.Find(owner);

    public List<SkillId>? FindUltimates(TOwner? owner) => _ultimatesOfOwners.Find(owner);
}
