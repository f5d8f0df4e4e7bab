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

    public void GoOnCharging(float charges, float cooldown)
    {
        CurrentCharges = (int)charges;
        ChargesTaken();
        _filling.Start(Fill(cooldown));
        Tell();
    }

    /// The charges are not restored while the skill is off.
    protected override void DisableOnUnit() => _filling.Stop();

    protected virtual void SetFullCharges()
    {
        CurrentCharges = MaxCharges;
        _currentCooldown = ChargeCooldown;
        _filling.Stop();
    }

    /// Called when there are fewer charges than before.
    protected virtual void ChargesTaken() { }

    protected void TakeCharge()
    {
        if (CurrentCharges < 1)
            return;
        CurrentCharges--;
        ChargesTaken();
        _filling.Start(Fill(0));
        Tell();
    }

    private void Tell() => Unit.Events.Fire(new PassiveSkillLaunchResponseSignal(this, SkillLaunchStatus.Update));

    private Routine Fill(float cooldown)
    {
        for (_currentCooldown = cooldown; _currentCooldown < ChargeCooldown; _currentCooldown += Clock.Delta)
            yield return Wait.Frame;
        SetFullCharges();
    }
}
