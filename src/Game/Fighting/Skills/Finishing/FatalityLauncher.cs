namespace Korrin.Units.CoreUnit.Skills;

/// Starts one of several finishing skills: the last one in the list that is available.
public sealed class FatalityLauncherModel : ActiveSkillModel
{
    public IReadOnlyList<ActiveSkillModel> Fatality { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new FatalityLauncher(unit, this, container.Get<IConfigProviderService>());
}

/// Is over when the finishing skill begins.
public sealed class FatalityLauncher(IUnit unit, FatalityLauncherModel model, IConfigProviderService configs)
    : AbstractActiveSkill<FatalityLauncherModel>(unit, model, configs)
{
    private IActiveSkill? _preparedFatality;

    /// Whether any of them is available without a button, because enemies press none.
    public override bool IsReady => FindLast(Family, ButtonState.None) is not null;

    public override bool IsAvailable(string family, ButtonState buttonState) => FindLast(family, buttonState) is not null;

    protected override void OnBeforeUse(ButtonState buttonState) => _preparedFatality = FindLast(Family, buttonState);

    protected override void OnUse(ButtonState buttonState)
    {
        SkillTarget = _preparedFatality?.SkillTarget;
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        yield return Wait.Frame;
    }

    protected override void OnSkillComplete() => _preparedFatality?.Use(ButtonState.None, []);

    protected override void OnInterrupt() { }

    private IActiveSkill? FindLast(string family, ButtonState buttonState)
    {
        for (var i = Data.Fatality.Count - 1; i >= 0; i--)
            if (Unit.CombatManager.ActiveSkills!.Get(Data.Fatality[i]) is var skill && skill.IsAvailable(family, buttonState))
                return skill;
        return null;
    }
}
