/*
 * Owns the passive skills of one unit and drives their activation, health events and time. Skills
 * added before Initialize wait for it; later ones are activated at once. IsEnabled says that the
 * unit has a skill and IsActive that it is working, so a skill that is enabled but inactive has
 * run out, and Tick retires it. Removed and suspended skills stay in the array, where their key
 * finds them again, until Clear empties it.
 */
using R3;

namespace Korrin.Units.CoreUnit.Skills;

/// Skills may be added or removed while others are being updated, so the array is replaced and never changed.
public sealed class PassiveSkillsManager(IUnit unit, Container container) : IPassiveSkillsManager, IDisposable
{
    private IPassiveSkill[] _skills = [];
    private IPassiveSkill[] _suspended = [];
    private IDisposable? _healthListener;
    private bool _initialized;

    public event Action<IPassiveSkill>? OnActivated;
    public event Action<IPassiveSkill>? OnDeactivated;

    public IReadOnlyList<IPassiveSkill> Skills => _skills;

    public void Initialize()
    {
        if (_initialized)
            return;
        // Set before the loop, which runs over the present array: a skill that another one adds
        // during its activation is activated by Add instead.
        _initialized = true;
        _healthListener = unit.State.Health.Subscribe(this, static (_, manager) => manager.HandleEvent(UnitEvent.HealthChanged));
        foreach (var skill in _skills)
            Activate(skill);
        HandleEvent(UnitEvent.HealthChanged);
    }

    public void Add(PassiveSkillModel skillModel, bool isLent = false)
    {
        // A known key reuses the existing skill, even a disabled one, and the model passed now is
        // then ignored.
        if (Find(skillModel) is not { } skill)
            _skills = [.. _skills, skill = skillModel.CreateSkill(unit, container)];
        skill.IsEnabled = true;
        skill.IsLent = isLent;
        if (_initialized)
            Activate(skill);
    }

    public void Remove(PassiveSkillModel skillModel)
    {
        if (Find(skillModel) is not { } skill)
            return;
        if (skill.IsActive)
        {
            skill.Deactivate();
            OnDeactivated?.Invoke(skill);
        }
        skill.IsEnabled = false;
    }

    public void Refresh()
    {
        foreach (var skill in _skills)
            if (skill.IsEnabled)
                Activate(skill);
    }

    public void Suspend()
    {
        foreach (var skill in _skills)
        {
            // A skill that ends may have removed others before their turn; it adds them again itself.
            if (skill is not { IsActive: true, IsEnabled: true })
                continue;
            // Appended, so that a second Suspend before Resume keeps the skills of the first.
            _suspended = [.. _suspended, skill];
            skill.Deactivate();
            skill.IsEnabled = false;
            OnDeactivated?.Invoke(skill);
        }
    }

    public void Resume()
    {
        // The list is taken and emptied first, so a Suspend during these activations begins a new
        // list that the loop does not touch.
        var suspended = _suspended;
        _suspended = [];
        foreach (var skill in suspended)
        {
            skill.IsEnabled = true;
            Activate(skill);
        }
    }

    public void Tick(float step)
    {
        // The length is read at each step, so a skill added by another's tick is still updated in
        // this frame.
        for (var i = 0; i < _skills.Length; i++)
            _skills[i].Tick(step);
        for (var i = _skills.Length - 1; i >= 0; i--)
        {
            // The index is checked again because a listener may call Clear during the loop. Remove
            // and Suspend reset IsEnabled themselves, so their skills are not reported twice.
            if (i >= _skills.Length || _skills[i] is not { IsActive: false, IsEnabled: true } skill)
                continue;
            skill.IsEnabled = false;
            OnDeactivated?.Invoke(skill);
        }
    }

    public void Clear()
    {
        var skills = _skills;
        // Emptied first, so that a skill which removes others as it ends finds none of them here.
        // OnDeactivated is not raised for these skills.
        _skills = _suspended = [];
        foreach (var skill in skills)
            if (skill.IsActive)
                skill.Deactivate();
        Dispose();
    }

    public void Dispose()
    {
        _healthListener?.Dispose();
        _healthListener = null;
    }

    private IPassiveSkill? Find(PassiveSkillModel model) => Array.Find(_skills, skill => skill.Key == model.Key);

    private void Activate(IPassiveSkill skill)
    {
        skill.Activate();
        OnActivated?.Invoke(skill);
    }

    private void HandleEvent(UnitEvent eventType)
    {
        for (var i = 0; i < _skills.Length; i++)
            _skills[i].HandleEvent(eventType);
    }
}
