namespace Korrin.Units.CoreUnit.Skills;

/// A passive skill with charges. All of them are restored together, some time after the last one was taken.
public abstract class AbstractChargesPassiveSkill<T>(T model, IUnit unit) : AbstractPassiveSkill<T>(model, unit), IChargesPassiveSkill
    where T : ChargesPassiveSkillModel
{
    private readonly CoroutineContainer _filling = new();
    private float _currentCooldown = model.ChargeCooldown;

    public bool TreatChargesAsCooldown => true;
    public bool IsEnoughSkillEnergy => true;
    public bool HaveToSpendSkillEnergy => false;
    public virtual float ChargeCooldown => Model.ChargeCooldown;
    public virtual int MaxCharges => Model.MaxCharges;

    protected int CurrentCharges { get; private set; }

    public float GetCurrentCharges() => CurrentCharges;

    public float GetCurrentCooldown() => _currentCooldown;

    protected virtual void SetFullCharges()
    {
        CurrentCharges = MaxCharges;
        _currentCooldown = ChargeCooldown;
        _filling.Stop();
    }

    /// Takes a charge; false when there is none left.
    protected bool TakeCharge()
    {
        if (CurrentCharges < 1)
            return false;
        CurrentCharges--;
        _filling.Start(Fill());
        Unit.Events.Fire(new PassiveSkillLaunchResponseSignal(this, SkillLaunchStatus.Update));
        return true;
    }

    private Routine Fill()
    {
        for (_currentCooldown = 0; _currentCooldown < ChargeCooldown; _currentCooldown += Clock.Delta)
            yield return Wait.Frame;
        SetFullCharges();
    }
}
