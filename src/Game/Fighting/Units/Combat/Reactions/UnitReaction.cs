namespace Korrin.Units.CoreUnit.Combat;

/// The life of a reaction; each kind says what it does in it.
public abstract class UnitReaction<T>(IUnit unit) : IUnitReaction
    where T : UnitReactionData
{
    private readonly CoroutineContainer _steps = new();
    private Action? _complete;

    public event Action<SkillStatus>? SetState;

    public SkillStatus Status { get; private set; }
    public virtual bool HasDeathValidator => false;

    protected IUnit Unit => unit;

    /// The data of the current run, or of the last.
    protected T Data { get; private set; } = null!;
    protected bool HasData => Data is not null;
    protected IUnitAttributesState Attributes => unit.State.Attributes;
    protected LastHitData LastHit => unit.Stats.LastHit;

    public void Begin(UnitReactionData reactionData)
    {
        Data = (T)reactionData;
        if (Status == SkillStatus.Running)
            Interrupt();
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
        Show(SkillStatus.Failed);
    }

    public void HideProcess() => Show(SkillStatus.Inactive);

    public override string ToString() => $"Reaction: {GetType().Name} State: {Status}";

    protected abstract void Start();

    protected virtual void PreStart() { }

    /// The reaction is over, and others do not know yet: here the next one may begin.
    protected virtual void OnComplete() { }

    protected virtual void OnInterrupt() { }

    protected virtual void StopRoutine() => _steps.Stop();

    protected void Complete()
    {
        OnComplete();
        RemoveTemporaryAttributes();
        StopRoutine();
        Show(SkillStatus.Success);
    }

    /// Plays the steps. If they end without completing they interrupt it, so that an error or a unit that is gone leaves nobody stuck.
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
