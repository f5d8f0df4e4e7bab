/*
 * Keeps the skills of one unit in a list and controls which of them are enabled. Add and Remove do
 * so explicitly, while the rules of the unit's preset switch whole families when its attributes
 * change: RefreshSoon waits until the changes settle, then RefreshSkillsEnabledState hands each
 * family to SetFamily. Whether a skill runs is not stored here but read from its Status at each
 * query.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class ActiveSkillsManager : IActiveSkillsManager
{
    /// Frames from a change of attributes until skills are enabled or disabled by it, because attributes change in groups.
    private const int RefreshDelay = 10;

    public static readonly EmptySkill EmptySkill = new();

    private readonly IUnit _unit;
    private readonly Container _container;
    private readonly List<IActiveSkill> _allSkills = [];

    /// Skills that were removed explicitly. Attributes do not enable them again.
    private readonly HashSet<IActiveSkill> _takenAway = [];
    /// <summary>
    /// For each rule, by index, whether its attributes held when it was last applied. Null means
    /// not applied yet and equals neither true nor false, so the first refresh applies the rule.
    /// </summary>
    private bool?[] _cachedAttributeStates = [];
    private int _refreshFrame;
    /// <summary>
    /// True while a RefreshWhenQuiet is waiting, so that further changes only move its frame and
    /// start no second wait.
    /// </summary>
    private bool _isRefreshPending;

    public ActiveSkillsManager(IUnit unit, Container container)
    {
        _unit = unit;
        _container = container;
        unit.State.Attributes.OnAttributesChanged += RefreshSoon;
    }

    public event Action<IActiveSkill>? OnAddSkill;
    public event Action<IActiveSkill>? OnRemoveSkill;

    public IReadOnlyList<IActiveSkill> AllSkills => _allSkills;
    /// <summary>
    /// A new list at each call, so it does not change while skills start or end.
    /// </summary>
    public IReadOnlyList<IActiveSkill> RunningSkills => _allSkills.FindAll(IsRunning);
    public IActiveSkill? RunningSkill => _allSkills.Find(IsRunning);
    public bool HasRunningSkill => RunningSkill is not null;
    public bool HasRunningAllowRunSkill => _allSkills.Exists(static skill => IsRunning(skill) && skill.AllowRun);

    private IReadOnlyList<UnitSkillsEnabledStateConfig> Rules => _unit.Stats?.Preset?.SkillsEnabledStateConfigSet ?? [];

    public void Initialize() { }

    /// <summary>
    /// Interrupts while the skills are still listed, so that running ones can undo their effects on
    /// the unit. OnRemoveSkill is not raised.
    /// </summary>
    public void Clear()
    {
        InterruptAll();
        _allSkills.Clear();
        _takenAway.Clear();
        _cachedAttributeStates = [];
    }

    public void InterruptAll()
    {
        // Indexed, because an interrupted skill tells its listeners, and a foreach would throw if
        // one of them added or removed a skill.
        for (var i = 0; i < _allSkills.Count; i++)
            _allSkills[i].Interrupt();
    }

    public void OnTargetChanged()
    {
        for (var i = 0; i < _allSkills.Count; i++)
            if (IsRunning(_allSkills[i]))
                _allSkills[i].BrainTargetChanged();
    }

    public IActiveSkill Get(ActiveSkillModel skillModel) => Get(skillModel.Key) ?? EmptySkill;

    public IActiveSkill? Get(string skillKey)
    {
        for (var i = 0; i < _allSkills.Count; i++)
            if (_allSkills[i].Key == skillKey)
                return _allSkills[i];
        return null;
    }

    public IActiveSkill? GetRunningSkill(string family)
    {
        for (var i = 0; i < _allSkills.Count; i++)
            if (IsRunning(_allSkills[i]) && _allSkills[i].Family == family)
                return _allSkills[i];
        return null;
    }

    public bool HasRunningSkillInFamily(string family) => GetRunningSkill(family) is not null;

    public bool Has(ActiveSkillModel configSkillModel) => Get(configSkillModel.Key) is not null;

    public IActiveSkill Add(ActiveSkillModel skillModel)
    {
        var skill = Get(skillModel.Key);
        if (skill is null)
            _allSkills.Add(skill = skillModel.CreateSkill(_unit, _container));
        _takenAway.Remove(skill);
        Enable(skill);
        // Moves the skill ahead of the disabled ones directly before it: with A enabled and B and
        // C disabled, a new D goes from index 3 to 1, giving A, D, B, C.
        for (var i = _allSkills.IndexOf(skill); i > 0 && !_allSkills[i - 1].IsEnabled; i--)
            Swap(i, i - 1);
        // Forced, because the attributes may be unchanged since the last refresh while this skill
        // has not yet met the rules. They may disable it again at once.
        RefreshSkillsEnabledState(forceApply: true);
        return skill;
    }

    public void Remove(ActiveSkillModel skillModel, bool removeCompletely)
    {
        if (Get(skillModel.Key) is not { } skill)
            return;
        skill.Interrupt();
        skill.IsEnabled = false;
        _takenAway.Add(skill);
        for (var i = _allSkills.IndexOf(skill); i >= 0 && i < _allSkills.Count - 2 && _allSkills[i + 1].IsEnabled; i++)
            Swap(i, i + 1);
        if (removeCompletely)
        {
            _allSkills.Remove(skill);
            _takenAway.Remove(skill);
        }
        OnRemoveSkill?.Invoke(skill);
    }

    public void ForceRemove(ActiveSkillModel skillModel) => Remove(skillModel, removeCompletely: true);

    public IActiveSkill Use(ActiveSkillModel skillModel)
    {
        var skill = Get(skillModel);
        // Without arguments, a skill built on AbstractActiveSkill searches for its own targets. It
        // must not be running yet, which its Use asserts. For an unknown model this reaches
        // EmptySkill and does nothing.
        skill.Use(ButtonState.None, []);
        return skill;
    }

    private static bool IsRunning(IActiveSkill skill) => skill.Status == SkillStatus.Running;

    private void Swap(int one, int other) => (_allSkills[one], _allSkills[other]) = (_allSkills[other], _allSkills[one]);

    private void Enable(IActiveSkill skill)
    {
        if (skill.IsEnabled)
            return;
        skill.IsEnabled = true;
        OnAddSkill?.Invoke(skill);
    }

    private void Disable(IActiveSkill skill)
    {
        if (!skill.IsEnabled)
            return;
        skill.Interrupt();
        skill.IsEnabled = false;
        OnRemoveSkill?.Invoke(skill);
    }

    private void RefreshSoon()
    {
        if (Rules.Count == 0)
            return;
        // Each change moves the frame: changes at frames 100 and 106 lead to one refresh, not
        // before frame 116.
        _refreshFrame = Clock.Frame + RefreshDelay;
        if (!_isRefreshPending)
            RefreshWhenQuiet().Forget();
    }

    private async Task RefreshWhenQuiet()
    {
        _isRefreshPending = true;
        while (Clock.Frame < _refreshFrame)
            await Wait.Frame;
        // Cleared before the refresh, because interrupting a skill there can change attributes
        // again, and that change must start a new wait.
        _isRefreshPending = false;
        if (_unit.IsExist)
            RefreshSkillsEnabledState(forceApply: false);
    }

    /// Enables or disables whole families by the unit's attributes.
    private void RefreshSkillsEnabledState(bool forceApply)
    {
        var rules = Rules;
        if (_cachedAttributeStates.Length != rules.Count)
            _cachedAttributeStates = new bool?[rules.Count];
        // Rules are applied in order, so when several of them name the same family, the last one
        // applied decides.
        for (var i = 0; i < rules.Count; i++)
        {
            if (rules[i].CheckAnyAttribute.Count == 0)
                continue;
            var holds = _unit.HasAnyAttribute(rules[i].CheckAnyAttribute);
            if (!forceApply && _cachedAttributeStates[i] == holds)
                continue;
            _cachedAttributeStates[i] = holds;
            foreach (var family in rules[i].DisableSkillFamily)
                SetFamily(family, !holds);
            foreach (var family in rules[i].EnableSkillFamily)
                SetFamily(family, holds);
        }
    }

    private void SetFamily(string family, bool isEnabled)
    {
        for (var i = 0; i < _allSkills.Count; i++)
        {
            if (_allSkills[i].Family != family || _takenAway.Contains(_allSkills[i]))
                continue;
            if (isEnabled)
                Enable(_allSkills[i]);
            else
                Disable(_allSkills[i]);
        }
    }
}
