namespace Korrin.Units.CoreUnit.Skills;

/// A press goes on with what runs, waits for its end, cuts into it, or starts something new: whatever the unit's sequences allow first.
public sealed class PlayerSkillTaskManager(
    IUnit unit,
    IActiveSkillsManager skillsManager,
    IReadOnlyList<ActiveSkillModel> baseSkills,
    ActiveSkillsUsageSequence? usageSequence
) : AbstractSkillTaskManager(unit, skillsManager, baseSkills)
{
    private static readonly object[] NoArguments = [];

    /// By the pressed family: the skill that waits, and the one that it waits for.
    private readonly Dictionary<string, (IActiveSkill Next, IActiveSkill Running)> _nextSkillsByFamily = [];

    /// The family whose button went down while the unit reeled from a blow.
    private string? _early;

    public override IActiveSkill? GetPreparedSkill(string familyName) =>
        usageSequence?.FindSequence(familyName) is { } sequence ? FindAvailable(sequence.Sequence, familyName, ButtonState.None) : null;

    public override void HandleEvent(string familyName, ButtonState state, float duration)
    {
        if (state == ButtonState.None || _nextSkillsByFamily.ContainsKey(familyName))
            return;
        if (!Unit.State.CanUseSkills || Unit.HasAnyAttribute(UnitAttributesUtility.DeadAttributes))
            return;

        var running = SkillsManager.GetRunningSkill(familyName);
        if (running is { CanBeInterrupted: true } && (state & ~running.UseTrigger) == 0)
            running.Interrupt();
        else if (IsTakenByRunningSkill(familyName, state, duration) || running is not null)
            return;

        var isEarly = _early == familyName && state == ButtonState.Hold;
        if (!Unit.CanUseSkill && !CanStartFamily(familyName))
        {
            _early = state == ButtonState.Press || isEarly ? familyName : null;
            return;
        }
        _early = null;
        // Held on until the unit stands again, it counts as pressed then.
        TryStart(familyName, isEarly ? ButtonState.Press : state, duration);
    }

    public override SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args)
    {
        var isUsed = skill.IsAvailable(skill.Family, buttonState);
        if (isUsed)
        {
            HearEndOf(skill);
            skill.Use(buttonState, args);
        }
        var status = isUsed && skill.Status != SkillStatus.Failed ? SkillLaunchStatus.Success : SkillLaunchStatus.Error;
        Unit.Events.Fire(new ActiveSkillLaunchedSignal(skill, status));
        return status;
    }

    /// Each skill that runs may take the press, whatever its family.
    private bool IsTakenByRunningSkill(string familyName, ButtonState state, float duration)
    {
        var skills = SkillsManager.AllSkills;
        for (var i = 0; i < skills.Count; i++)
        {
            var skill = skills[i];
            if (skill.Status != SkillStatus.Running)
                continue;
            if (
                TryContinue(familyName, state, skill)
                || TrySelectNextSkill(familyName, skill, state)
                || TryInterrupt(familyName, skill, state, duration)
            )
                return true;
        }
        return false;
    }

    private bool TryContinue(string familyName, ButtonState state, IActiveSkill runningSkill)
    {
        if (runningSkill.Family != familyName || !runningSkill.TryContinue(state))
            return false;
        Unit.Events.Fire(new ActiveSkillLaunchedSignal(runningSkill, SkillLaunchStatus.Success));
        return true;
    }

    private bool TrySelectNextSkill(string familyName, IActiveSkill runningSkill, ButtonState buttonState)
    {
        if (
            usageSequence is null
            || FindAvailable(usageSequence.GetNextSkillsInSequence(runningSkill.Key), familyName, buttonState) is not { } next
        )
            return false;
        _nextSkillsByFamily[familyName] = (next, runningSkill);
        HearEndOf(runningSkill);
        return true;
    }

    private bool TryInterrupt(string familyName, IActiveSkill runningSkill, ButtonState buttonState, float duration)
    {
        if (
            usageSequence is null
            || FindAvailable(usageSequence.GetSkillsForInterruption(runningSkill.Key), familyName, buttonState) is not { } next
        )
            return false;
        StartSkill(next, buttonState, [duration]);
        runningSkill.Interrupt();
        return true;
    }

    /// Starts the first skill that is available, and no other.
    private void TryStart(string familyName, ButtonState buttonState, float duration)
    {
        if (usageSequence?.FindSequence(familyName) is not { } sequence)
            return;
        var models = sequence.Sequence;
        for (var i = 0; i < models.Count; i++)
        {
            var skill = SkillsManager.Get(models[i]);
            if (!skill.IsAvailable(familyName, buttonState))
                continue;
            if (StartSkill(skill, buttonState, [duration]) == SkillLaunchStatus.Success)
                sequence.SkillExecuted(models[i]);
            return;
        }
    }

    private IActiveSkill? FindAvailable(IReadOnlyList<ActiveSkillModel> models, string familyName, ButtonState buttonState)
    {
        for (var i = 0; i < models.Count; i++)
            if (SkillsManager.Get(models[i]) is var skill && skill.IsAvailable(familyName, buttonState))
                return skill;
        return null;
    }

    /// Some skills may start while the unit is hurt.
    private bool CanStartFamily(string familyName)
    {
        var settings = Unit.Settings.SkillFamilyAvailabilitySet;
        for (var i = 0; i < settings.Count; i++)
            if (settings[i].CanLaunch(Unit, familyName))
                return true;
        return false;
    }

    private void HearEndOf(IActiveSkill skill)
    {
        skill.UnSubscribeOnSetStatus(StartNext);
        skill.SubscribeOnSetStatus(StartNext);
    }

    private void StartNext(IActiveSkill skill, SkillStatus status)
    {
        if (status is not (SkillStatus.Success or SkillStatus.Failed))
            return;
        skill.UnSubscribeOnSetStatus(StartNext);
        if (TakeNext(skill) is { } next && status == SkillStatus.Success)
            StartSkill(next, ButtonState.None, NoArguments);
    }

    /// Takes what waited for this skill: it waits no longer.
    private IActiveSkill? TakeNext(IActiveSkill ended)
    {
        IActiveSkill? next = null;
        foreach (var (family, waiting) in _nextSkillsByFamily)
        {
            if (waiting.Running != ended)
                continue;
            next ??= waiting.Next;
            _nextSkillsByFamily.Remove(family);
        }
        return next;
    }
}
