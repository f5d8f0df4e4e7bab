namespace Korrin.Units.CoreUnit.Skills;

/// The lifetime of a passive skill. Derived classes apply their change to the unit and undo it.
public abstract class AbstractPassiveSkill<T>(T model, IUnit unit) : IPassiveSkill
    where T : PassiveSkillModel
{
    public string Key { get; } = model.Key;
    public string Family { get; } = model.SkillFamily;
    public bool IsActive { get; private set; }
    public bool IsEnabled { get; set; }
    public bool IsLent { get; set; }
    public float Lifetime { get; private set; }

    public float? TimeLeft
    {
        get
        {
            EndInTime();
            return model.Duration < 0 ? null : MathF.Max(0, model.Duration - Lifetime);
        }
    }

    PassiveSkillModel IPassiveSkill.Model => model;
    protected T Model => model;
    protected IUnit Unit => unit;

    public void Activate()
    {
        if (!IsEnabled)
            return;
        Lifetime = 0;
        if (IsActive)
            return;
        IsActive = true;
        EnableOnUnit();
    }

    public void GoOn(float seconds)
    {
        Lifetime = seconds;
        EndInTime();
    }

    public void Deactivate()
    {
        IsActive = false;
        DisableOnUnit();
    }

    public void Tick(float step)
    {
        if (!IsEnabled)
            return;
        Lifetime += step;
        EndInTime();
        OnTick(step);
    }

    public virtual void HandleEvent(UnitEvent eventType) { }

    protected abstract void EnableOnUnit();
    protected abstract void DisableOnUnit();

    /// Called each frame while the skill is active, including the frame in which its time runs out.
    protected virtual void OnTick(float step) { }

    private void EndInTime()
    {
        if (IsActive && model.Duration >= 0 && Lifetime >= model.Duration)
            Deactivate();
    }
}
