namespace Korrin.ProvingGround;

/// A skill that is one routine.
public sealed class LabSkillModel : ActiveSkillModel
{
    private readonly Func<IUnit, object[], Routine> _run;

    public LabSkillModel(string family, Func<IUnit, object[], Routine> run) => (SkillFamily, _run) = (family, run);

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => new LabSkill(unit, SkillFamily, _run);
}

internal sealed class LabSkill(IUnit unit, string family, Func<IUnit, object[], Routine> run) : IActiveSkill
{
    private readonly CoroutineContainer _lane = new();

    private event Action<IActiveSkill, SkillStatus>? StatusSet;

    public IUnit Owner => unit;
    public string Key => family;
    public string TypeName => family;
    public string Family => family;
    public SkillStatus Status
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            StatusSet?.Invoke(this, value);
        }
    }
    public bool AllowRun => false;
    public ISkillTarget? SkillTarget => null;

    public bool IsAvailable(string family, ButtonState buttonState) => Status != SkillStatus.Running;

    public void Use(ButtonState buttonState, object[] args)
    {
        Status = SkillStatus.Running;
        _lane.Start(Run(args));
    }

    public void Interrupt()
    {
        if (Status != SkillStatus.Running) return;
        Status = SkillStatus.Failed;
        _lane.Stop();
    }

    public bool TryInterrupt(int priority)
    {
        Interrupt();
        return true;
    }

    public void SubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action) => StatusSet += action;
    public void UnSubscribeOnSetStatus(Action<IActiveSkill, SkillStatus> action) => StatusSet -= action;

    public void Reset()
    {
        Interrupt();
        Status = SkillStatus.Inactive;
    }

    private Routine Run(object[] args)
    {
        // By hand, so that a skill without a wait is over within the call.
        var steps = run(unit, args);
        while (steps.MoveNext()) yield return steps.Current;
        Status = SkillStatus.Success;
    }
}
