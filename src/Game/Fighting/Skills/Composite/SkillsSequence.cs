/*
 * Runs the members of a list in order as one skill. IsAvailable decides whether the sequence may
 * start, InitializeParameters collects the unit's skills into _skillSequence and gives them the
 * arguments, and SkillSequence uses them one by one, waiting for each to complete.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Several skills of a unit, one after the other, on one button.
public sealed class SkillsSequenceModel : ActiveSkillModel
{
    public IReadOnlyList<SkillInSequence> Sequence { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new SkillsSequenceSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<ICameraManager>());
}

public sealed record SkillInSequence
{
    public required ActiveSkillModel Model { get; init; }
    public ISkillInSequenceRunCondition Condition { get; init; } = new SkillInSequenceRunTrueCondition();
}

/// Each skill has its own charges, energy and end. The first one that fails ends the sequence.
public sealed class SkillsSequenceSkill(IUnit unit, SkillsSequenceModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : AbstractActiveSkill<SkillsSequenceModel>(unit, model, configs)
{
    private readonly List<IActiveSkill> _skillSequence = [];

    public override bool IsAvailable(string family, ButtonState buttonState)
    {
        // Only the first member has to be available at the start. The others are asked when their
        // turn comes, since their state may have changed by then.
        if (Data.Sequence.Count == 0 || !Member(Data.Sequence[0]).IsAvailable(family, buttonState))
            return false;
        // The conditions of all members have to hold before the first one runs, and they are not
        // checked again during the sequence.
        foreach (var member in Data.Sequence)
            if (!member.Condition.Check(cameraManager.MainCamera, Unit, member.Model))
                return false;
        return true;
    }

    protected override void InitializeParameters(object[] args)
    {
        base.InitializeParameters(args);
        // Emptied first, so that a second call does not put each member in the list twice.
        // SkillSequence runs only what is collected here.
        _skillSequence.Clear();
        foreach (var member in Data.Sequence)
            _skillSequence.Add(Member(member));
        foreach (var skill in _skillSequence)
            skill.SetParameters(args);
    }

    protected override Routine SkillSequence()
    {
        foreach (var skill in _skillSequence)
        {
            if (skill.IsAvailable(Family, ButtonState.None))
            {
                skill.Use(ButtonState.None, []);
                yield return Wait.For(skill.WaitUntilCompleteSkill());
                // Only success leads on to the next member. If the second of three is unavailable
                // or does not succeed, the third never starts and the whole sequence is
                // interrupted.
                if (skill.Status == SkillStatus.Success)
                    continue;
            }
            Interrupt();
            yield break;
        }
    }

    /// Uses the unit's own skill, and adds it if it is missing.
    private IActiveSkill Member(SkillInSequence member) => Unit.CombatManager.ActiveSkills!.Add(member.Model);
}
