namespace Korrin.Units.CoreUnit.Skills;

/// The base of all skills: conditions to start, beginning and end, charges, energy, targets and hits. A skill does its work in
/// SkillSequence and has succeeded when the sequence ends. A skill that fails or is cancelled interrupts itself.
public abstract partial class AbstractActiveSkill<T> : IActiveSkill
    where T : ActiveSkillModel
{
    private readonly CoroutineContainer _sequence = new();
    private Routine? _steps;
    private IUnitAnimator? _heardAnimator;

    protected AbstractActiveSkill(IUnit unit, T data, IConfigProviderService configProviderService)
    {
        Unit = unit;
        UnitBody = unit.Body;
        Data = data;
        ConfigProvider = configProviderService;
        TypeName = GetType().Name;
        StateMachine = new(unit);
        StatsStorage.AddFirstModificator(
            new([new StatOperationModel(StatsUtility.SKILL_CHARGE_COOLDOWN, data.ChargeCooldown, StatOperation.Plus)])
        );
    }

    private event Action<IActiveSkill, SkillStatus>? OnSetStatus;

    public string Key => Data.Key;
    public string Family => Data.SkillFamily;
    public string TypeName { get; }
    public IUnit Owner => Unit;
    public ISkillStats StatsStorage { get; } = new SkillStatsStorage();
    public bool IsEnabled { get; set; }
    public ButtonState UseTrigger => Data.UseButtonTrigger;
    public bool AllowRun => Data.AllowRun;
    public virtual bool RunsAlone => false;
    public virtual Vector2 UsageRange => Data.UsageRange;
    public bool CanBeInterrupted { get; protected set; }
    public ISkillTarget? SkillTarget { get; protected set; }

    public SkillStatus Status { get; private set; }

    protected T Data { get; }
    protected IUnit Unit { get; }
    protected IUnitBody UnitBody { get; }
    protected IConfigProviderService ConfigProvider { get; }
    protected SkillStateMachine StateMachine { get; }
    protected int BreakPriority => Data.BreakPriority;
    protected bool IsRunning => Status == SkillStatus.Running;

    public virtual bool IsUsed() => IsRunning;

    public virtual bool TryContinue(ButtonState btnState) => false;

    public void SetParameters(object[] args) => InitializeParameters(args);

    public void SubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action) => OnSetStatus += action;

    public void UnSubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action) => OnSetStatus -= action;

    public virtual bool IsAvailable(string family, ButtonState buttonState)
    {
        if (!IsStartedBy(family, buttonState) || !IsReady || !IsEnoughSkillEnergy)
            return false;
        if (Data.HasCustomTargetSearch)
            return true;
        var searcher = UnitSearcher;
        return searcher is { AvailableWithoutTargets: true, CanSearch: true } || TrySearchTargets();
    }

    public void Use(ButtonState buttonState, object[] args, IActiveSkill? insteadOf = null)
    {
        AssertUtils.IsValidArg(!IsRunning, nameof(Status));
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.JustSpawned);
        InitializeParameters(args);
        _equipmentDamageScale = GetEquippedDamageScale();
        if (Unit.State.IsClimbing && !KeepsToWall)
            Unit.LetGoOfWall();
        OnBeforeUse(buttonState);
        if (!HasGivenTarget(args))
            TrySearchTargets();
        insteadOf?.Interrupt();
        StopSkillSequence();
        Unit.Animator.HandleAction();
        SetStatus(SkillStatus.Running);
        if (!Data.TakeChargeOnComplete)
            TakeCharge();
        if (AllowRun)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.ForceMoving);
        else
            Unit.Movement.StopMove();
        SpendSkillEnergy();
        Begin(buttonState);
        if (Unit.IsPlayer())
            Unit.Events.Fire(new SkillStartSignal(this));
    }

    public void Interrupt() => End(SkillStatus.Failed);

    public bool TryInterrupt(int priority)
    {
        if (!IsRunning || priority < BreakPriority)
            return false;
        Interrupt();
        return true;
    }

    public virtual void BrainTargetChanged() => Interrupt();

    public virtual void Reset()
    {
        Interrupt();
        SetFullCharges();
        StopCharging();
        // A listener may have started the skill anew when it was interrupted.
        if (!IsRunning)
            SetStatus(SkillStatus.Inactive);
        Unit.Events.Fire(new ActiveSkillLaunchedSignal(this, SkillLaunchStatus.Reset));
    }

    /// Whether a climbing unit stays on the wall when it uses the skill. For most skills it lets go, because they need a free hand.
    protected virtual bool KeepsToWall => false;

    /// Starts the skill's work, normally its sequence.
    protected virtual void OnUse(ButtonState buttonState) => StartSkillSequence();

    /// What the skill does, from the first step to the last.
    protected abstract Routine SkillSequence();

    protected virtual void OnBeforeUse(ButtonState buttonState) { }

    protected virtual void AnimatorEventsListener(string eventName) { }

    protected virtual void TargetUnitDead() { }

    /// A unit as the first argument is the only target.
    protected virtual void InitializeParameters(object[] args)
    {
        if (HasGivenTarget(args))
            FoundTargets = [(IUnit)args[0]];
    }

    protected virtual void OnSkillComplete()
    {
        StateMachine.Exit();
        FinalizeSkill();
    }

    protected virtual void OnInterrupt()
    {
        StateMachine.Interrupt();
        FinalizeSkill();
    }

    /// Undoes the skill's changes, however it ended.
    protected virtual void FinalizeSkill()
    {
        UnregisterAnimatorEvents();
        if (!Unit.IsExist)
            return;
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_LEFT_WEAPON_TRAILS);
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_RIGHT_WEAPON_TRAILS);
    }

    protected void SkillComplete() => End(SkillStatus.Success);

    protected void StartSkillSequence() => RunSkillSequence(SkillSequence());

    protected void RunSkillSequence(Routine sequence) => _sequence.Start(ToTheEnd(sequence));

    protected virtual void StopSkillSequence() => _sequence.Stop();

    protected virtual void RegisterAnimatorEvents()
    {
        UnregisterAnimatorEvents();
        _heardAnimator = Unit.Animator;
        _heardAnimator.AnimationEvent += AnimatorEventsListener;
    }

    protected virtual void UnregisterAnimatorEvents()
    {
        _heardAnimator?.AnimationEvent -= AnimatorEventsListener;
        _heardAnimator = null;
    }

    /// Plays an animation and ends with it.
    protected Routine StartTrigger(AnimatorTriggerInfo trigger) => Unit.StartTrigger(trigger);

    /// Whether a press starts this skill: the skill is free, and family and button state match.
    protected bool IsStartedBy(string family, ButtonState buttonState) =>
        IsEnabled && !IsRunning && Family == family && CanTriggerUse(buttonState);

    protected bool CanTriggerUse(ButtonState buttonState) => (buttonState & ~Data.UseButtonTrigger) == 0;

    /// A skill that cannot begin must not leave the unit stuck.
    private void Begin(ButtonState buttonState)
    {
        try
        {
            if (IsRunning)
                OnUse(buttonState);
        }
        catch (Exception error)
        {
            Log.Error(error, this);
            Interrupt();
        }
    }

    /// Undoes everything before anyone hears of the end, because a listener may at once start the next skill, or this one anew.
    private void End(SkillStatus result)
    {
        if (!IsRunning)
            return;
        Status = result;
        try
        {
            StopSkillSequence();
            Unit.ResetSkinLookDirection();
            if (Data.TakeChargeOnComplete)
                TakeCharge();
            EndThreatAndForcedMovement();
            if (result == SkillStatus.Success)
                OnSkillComplete();
            else
                OnInterrupt();
            FoundTargets = [];
        }
        finally
        {
            TellStatus(result);
        }
    }

    private void SetStatus(SkillStatus status)
    {
        Status = status;
        TellStatus(status);
    }

    private void TellStatus(SkillStatus status)
    {
        MarkUnit(status);
        OnSetStatus?.Invoke(this, status);
    }

    /// A sequence that throws must not leave the unit stuck. If the last step has restarted the skill, the new run goes on.
    private Routine ToTheEnd(Routine sequence)
    {
        using var steps = _steps = sequence;
        while (true)
        {
            try
            {
                if (!steps.MoveNext())
                    break;
            }
            catch (Exception error)
            {
                Log.Error(error, this);
                if (_steps == steps)
                    Interrupt();
                yield break;
            }
            yield return steps.Current;
        }
        if (_steps == steps)
            SkillComplete();
    }

    private void MarkUnit(SkillStatus status)
    {
        if (status == SkillStatus.Running)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.UsingSkill);
        if (status is not (SkillStatus.Failed or SkillStatus.Success))
            return;
        if (Unit.CombatManager?.ActiveSkills is not { HasRunningSkill: true })
            Unit.State.Attributes.TryRemove(UnitAttributesUtility.UsingSkill);
        if (Unit.Health is { Normalize: <= 0 })
            Unit.DeathHandler.RequestDeath(false);
    }

    private void EndThreatAndForcedMovement()
    {
        if (AllowRun && Unit.CombatManager?.ActiveSkills is not { HasRunningAllowRunSkill: true })
            Unit.State.Attributes.TryRemove(UnitAttributesUtility.ForceMoving);
        Unit.State.ResetThreat();
    }

    private static bool HasGivenTarget(object[]? args) => args is [IUnit, ..];
}
