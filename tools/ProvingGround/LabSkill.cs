namespace Korrin.ProvingGround;

/// A skill that consists of one routine, and of what undoes its changes.
public sealed class LabSkillModel : ActiveSkillModel
{
    private readonly Func<IUnit, object[], Routine> _run;

    public LabSkillModel(string family, Func<IUnit, object[], Routine> run)
    {
        Key = family;
        SkillFamily = family;
        _run = run;
        UseButtonTrigger = ButtonState.Press | ButtonState.Tap | ButtonState.Hold | ButtonState.Release;
    }

    public Action<IUnit>? Undo { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new LabSkill(unit, this, container.Get<IConfigProviderService>(), _run);
}

internal sealed class LabSkill(IUnit unit, LabSkillModel model, IConfigProviderService configs, Func<IUnit, object[], Routine> run)
    : AbstractActiveSkill<LabSkillModel>(unit, model, configs)
{
    private object[] _arguments = [];

    protected override void InitializeParameters(object[] args)
    {
        base.InitializeParameters(args);
        _arguments = args;
    }

    protected override Routine SkillSequence() => run(Unit, _arguments);

    protected override void FinalizeSkill()
    {
        Data.Undo?.Invoke(Unit);
        base.FinalizeSkill();
    }
}
