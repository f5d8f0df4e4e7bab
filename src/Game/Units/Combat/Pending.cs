/*
 * Keeps and runs a unit's skills while hits on it have no effect. One object plays three roles:
 * ActiveSkills and SkillTaskManager both return it, so callers of either share the same skills and
 * flags. Skills enter through Add, start through Use or StartSkill and are broken off by
 * InterruptAll, which Clear and a change of target also call. Reactions are only collected in a
 * list, and OnBuildComplete fires when Build is called, not on Initialize.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Until units fight: has skills and hurts nobody.
public sealed class PendingCombat : UnitSceneComponent, ICombatManager, IActiveSkillsManager, ISkillTaskManager
{
    /// <summary>
    /// Holds the same skills as the list below, for lookup by model; Add and Remove must change
    /// both together.
    /// </summary>
    private readonly Dictionary<ActiveSkillModel, IActiveSkill> _skills = [];
    private readonly List<IActiveSkill> _all = [];

    public event Action? OnBuildComplete;

    public IActiveSkillsManager ActiveSkills => this;
    public ISkillTaskManager SkillTaskManager => this;
    public IUnitReactionManager? ReactionManager => null;
    public IReadOnlyList<IUnit> EnemyAround { get; set; } = [];
    public Layers HitLayers { get; set; }
    public bool RefusesSkills { get; set; }
    public List<UnitReactionData> Reactions { get; } = [];

    public IReadOnlyList<IActiveSkill> AllSkills => _all;
    /// <summary>
    /// Builds a new list at each read; RunningSkill finds a single one without that.
    /// </summary>
    public IReadOnlyList<IActiveSkill> RunningSkills => _all.FindAll(skill => skill.Status == SkillStatus.Running);
    public bool HasRunningSkill => RunningSkill is not null;
    public bool HasRunningAllowRunSkill => false;

    /// <summary>
    /// When several run at once, the one added earliest is the answer.
    /// </summary>
    public IActiveSkill? RunningSkill
    {
        get
        {
            for (var i = 0; i < _all.Count; i++)
                if (_all[i].Status == SkillStatus.Running) return _all[i];
            return null;
        }
    }

    public void Build() => OnBuildComplete?.Invoke();
    public void Initialize() { }
    public void TakeHit(DamageObject receivedDamage) { }
    public void StartReactions(UnitReactionData[] reactionsData) => Reactions.AddRange(reactionsData);
    public void Clear() => InterruptAll();

    public void InterruptAll()
    {
        // Counts by index, since a foreach would throw if an interrupted skill added or removed
        // another.
        for (var i = 0; i < _all.Count; i++) _all[i].Interrupt();
    }

    public IActiveSkill? Get(ActiveSkillModel skillModel) => _skills.GetValueOrDefault(skillModel);

    public IActiveSkill Add(ActiveSkillModel skillModel)
    {
        // One skill per model: adding a model again returns the skill that is there, with its
        // state.
        if (_skills.TryGetValue(skillModel, out var known)) return known;
        _all.Add(_skills[skillModel] = skillModel.CreateSkill(Unit, Scenes.Services));
        return _all[^1];
    }

    public void Remove(ActiveSkillModel skillModel, bool removeCompletely)
    {
        if (_skills.Remove(skillModel, out var skill)) _all.Remove(skill);
    }

    public void HandleEvent(string familyName, ButtonState state, float duration) { }

    public void OnTargetChanged() => InterruptAll();

    public IActiveSkill? Use(ActiveSkillModel skillModel)
    {
        // Null comes back when the model was never added, and nothing is started then.
        Get(skillModel)?.Use(ButtonState.None, []);
        return Get(skillModel);
    }

    public SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args)
    {
        if (RefusesSkills) return SkillLaunchStatus.Error;
        skill.Use(buttonState, args);
        // Success says that the skill was told to start, not that it is running.
        return SkillLaunchStatus.Success;
    }
}
