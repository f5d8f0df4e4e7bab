/*
 * A skill that does nothing, so that callers of ActiveSkillsManager.Get with a model need no null
 * check. Its answers are constants: the status is Failed, so it never counts as running, and the
 * methods that act have empty bodies. ActiveSkillsManager shares one instance among all units, so
 * nothing that belongs to one unit may be stored in it.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Stands in for a missing skill: never available, and finished at once.
public sealed class EmptySkill(int breakPriority = 0) : IActiveSkill
{
    private readonly SkillStatsStorage _stats = new();

    /// <summary>
    /// Only reported; TryInterrupt returns false whatever the priority, as there is no run to end.
    /// </summary>
    public int BreakPriority => breakPriority;
    public string Key => "";
    public string Family => "";
    public string TypeName => "";
    public bool IsEnabled { get; set; }
    public SkillStatus Status => SkillStatus.Failed;
    public ButtonState UseTrigger => ButtonState.None;
    public bool AllowRun => false;
    public bool HasCharges => true;
    /// <summary>
    /// True although the skill can never start: the refusal comes from IsAvailable, not from the
    /// charges.
    /// </summary>
    public bool IsReady => HasCharges;
    public int MaxCharges => 1;
    public float ChargeCooldown => 0;
    public bool TreatChargesAsCooldown => true;
    public bool IsEnoughSkillEnergy => true;
    public bool HaveToSpendSkillEnergy => false;
    public bool RunsAlone => false;
    public bool CanBeInterrupted => false;
    public Vector2 UsageRange => default;

    /// An empty skill has no owner.
    public IUnit Owner => null!;
    public ISkillTarget? SkillTarget => null;
    public ISkillStats StatsStorage => _stats;
    public IReadOnlyList<IUnit> FoundTargets => [];

    public float GetCurrentCharges() => 1;

    public bool IsAvailable(string family, ButtonState buttonState) => false;

    public bool IsUsed() => false;

    public bool TryContinue(ButtonState btnState) => false;

    public bool TryInterrupt(int priority) => false;

    public DamageObject ConstructDamage(DamageObject baseDamage) => new();

    /// <summary>
    /// A skill passed as `insteadOf` is not interrupted and runs on.
    /// </summary>
    public void Use(ButtonState buttonState, object[] args, IActiveSkill? insteadOf = null) { }

    public void SetParameters(object[] args) { }

    public void Interrupt() { }

    public void BrainTargetChanged() { }

    public void Reset() { }

    public void GoOnCharging(float charges, float seconds) { }

    /// <summary>
    /// The action is dropped, because the status never changes and there would be nothing to tell.
    /// </summary>
    public void SubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action) { }

    public void UnSubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action) { }
}
