/*
 * Counts a skill's charges as a fraction, so that 1.5 means one usable charge and half of the
 * next. TakeCharge spends one and starts the Charge routine, which adds a little each frame until
 * the count is full or the unit is gone. Skills without a cooldown are instant and spend nothing.
 */
namespace Korrin.Units.CoreUnit.Skills;

public abstract partial class AbstractActiveSkill<T>
{
    private readonly CoroutineContainer _charging = new();
    private float? _currentCharges;

    public virtual int MaxCharges => Data.MaxCharges + (int)StatsStorage.GetStat(StatsUtility.SKILL_MAX_CHARGES);

    /// Seconds for one charge, after the changes by passive skills and gadgets.
    public virtual float ChargeCooldown => StatsStorage.GetStat(StatsUtility.SKILL_CHARGE_COOLDOWN);
    public bool TreatChargesAsCooldown => Data.TreatChargesAsCooldown;
    public bool HasCharges => GetCurrentCharges() >= 1;
    public virtual bool IsReady => HasCharges;
    public bool HaveToSpendSkillEnergy => Data.HaveToSpendSkillEnergy;
    public bool IsEnoughSkillEnergy => !Data.HaveToSpendSkillEnergy || Unit.State.HaveEnoughSkillEnergy();

    protected bool IsChargingRunning => _charging.IsPlaying;
    protected bool IsInstantCharge => ChargeCooldown <= 0;

    /// <summary>
    /// The first read fills the count, so a new skill starts with all its charges.
    /// </summary>
    public float GetCurrentCharges() => _currentCharges ??= MaxCharges;

    public void GoOnCharging(float charges, float seconds)
    {
        if (IsInstantCharge)
            return;
        // One charge and 6 seconds at a cooldown of 4 give 2.5, capped at the maximum. Instant
        // skills have left above, so the divisor is positive.
        _currentCharges = MathF.Min(charges + seconds / ChargeCooldown, MaxCharges);
        StartCharging();
        Unit.Events.Fire(new ActiveSkillLaunchedSignal(this, SkillLaunchStatus.Update));
    }

    protected virtual void TakeCharge()
    {
        if (IsInstantCharge)
            return;
        SubtractCharge();
        StartCharging();
    }

    protected void SubtractCharge()
    {
        // A partial charge such as 0.9 cannot be spent; then no signal is sent either.
        if (!HasCharges)
            return;
        _currentCharges--;
        Unit.Events.Fire(new ActiveSkillLaunchedSignal(this, SkillLaunchStatus.Update));
    }

    protected void SetFullCharges() => _currentCharges = MaxCharges;

    protected void StartCharging()
    {
        // A running recharge goes on, so spending another charge does not lose progress.
        if (!IsChargingRunning)
            _charging.Start(Charge());
    }

    protected void StopCharging() => _charging.Stop();

    protected void SpendSkillEnergy()
    {
        if (Data.HaveToSpendSkillEnergy)
            Unit.State.SpendSkillEnergy();
    }

    private Routine Charge()
    {
        // GetCurrentCharges also replaces a null count, which the addition below could not change.
        while (GetCurrentCharges() < MaxCharges && Unit.IsExist)
        {
            // The cooldown is read each frame, so changed stats act at once. Should it drop to 0
            // meanwhile, one step fills everything and avoids the division.
            _currentCharges += IsInstantCharge ? MaxCharges : Clock.Delta / ChargeCooldown;
            yield return Wait.Frame;
        }
    }
}
