namespace Korrin.Units.CoreUnit.Combat;

/// The base of all reactions. Derived classes define the effect on the unit.
public abstract class UnitReaction<T>(IUnit unit) : IUnitReaction
    where T : UnitReactionData
{
    private readonly CoroutineContainer _steps = new();
    private Action? _complete;

    public event Action<SkillStatus>? SetState;

    public SkillStatus Status { get; private set; }
    public virtual bool HasDeathValidator => false;
    public virtual bool LeavesFree => false;

    protected IUnit Unit => unit;

    /// The data of the current run, or of the last.
    protected T Data { get; private set; } = null!;
    protected bool HasData => Data is not null;
    protected IUnitAttributesState Attributes => unit.State.Attributes;
    protected LastHitData LastHit => unit.Stats.LastHit;

    public void Begin(UnitReactionData reactionData)
    {
        // The old run ends with its own data.
        if (Status == SkillStatus.Running)
            Interrupt();
        Data = (T)reactionData;
        StopRoutine();
        PreStart();
        Show(SkillStatus.Running);
        if (Data.TemporaryAttributes.Count > 0)
            Attributes.TryApply(Data.TemporaryAttributes);
        Start();
    }

    public void Interrupt()
    {
        StopRoutine();
        unit.ResetSkinLookDirection();
        RemoveTemporaryAttributes();
        OnInterrupt();
        OnEnd();
        Show(SkillStatus.Failed);
    }

    public void HideProcess() => Show(SkillStatus.Inactive);

    public override string ToString() => $"Reaction: {GetType().Name} State: {Status}";

    protected abstract void Start();

    protected virtual void PreStart() { }

    /// Undoes what the reaction has done to the unit. Called on every way out.
    protected virtual void OnEnd() { }

    /// Called after `OnEnd` when the reaction has ended, before the event is raised. The next reaction may be started here.
    protected virtual void OnComplete() { }

    /// Called before `OnEnd` when the reaction was interrupted.
    protected virtual void OnInterrupt() { }

    protected virtual void StopRoutine() => _steps.Stop();

    protected void Complete()
    {
        OnEnd();
        OnComplete();
        RemoveTemporaryAttributes();
        StopRoutine();
        Show(SkillStatus.Success);
    }

    /// Runs the steps. If they end without Complete, the reaction is interrupted. An exception or a destroyed unit therefore leaves no unit
    /// stuck.
    protected void Run(Routine steps) => _steps.Start([steps, GiveUp()]);

    protected void CompleteAfter(float seconds) => _steps.Start(CoroutineExtention.WaitAndStart(seconds, _complete ??= Complete));

    private Routine GiveUp()
    {
        if (Status == SkillStatus.Running)
            Interrupt();
        yield break;
    }

    private void RemoveTemporaryAttributes()
    {
        if (HasData && Data.TemporaryAttributes.Count > 0)
            Attributes.TryRemove(Data.TemporaryAttributes);
    }

    private void Show(SkillStatus status)
    {
        if (Status == status)
            return;
        Status = status;
        SetState?.Invoke(status);
    }
}
