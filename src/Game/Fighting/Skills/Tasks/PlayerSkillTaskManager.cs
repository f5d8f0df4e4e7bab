namespace Korrin.Units.CoreUnit.Skills;

/// A press continues the running skill, waits for its end, interrupts it or starts a new skill, depending on what the unit's sequences
/// allow first.
public sealed class PlayerSkillTaskManager(
    IUnit unit,
    IActiveSkillsManager skillsManager,
    IReadOnlyList<ActiveSkillModel> baseSkills,
    ActiveSkillsUsageSequence? usageSequence
) : AbstractSkillTaskManager(unit, skillsManager, baseSkills)
{
    /// Seconds that a press waits for a unit that cannot act because of a hit: long enough to get up from the ground.
    private const float PressWaitSeconds = 2;

    private static readonly object[] NoArguments = [];

    /// For each pressed family the waiting skill, and the running skill that it waits for.
    private readonly Dictionary<string, (IActiveSkill Next, IActiveSkill Running)> _nextSkillsByFamily = [];

    /// The newest press, if it waits or has started a skill.
    private Press? _press;

    public override IActiveSkill? GetPreparedSkill(string familyName) =>
        usageSequence?.FindSequence(familyName) is { } sequence ? FindAvailable(sequence.Sequence, familyName, ButtonState.None) : null;

    public override void HandleEvent(string familyName, ButtonState state, float duration)
    {
        // One key can press several buttons. Those without skills, such as a mount's, neither end a press nor wait.
        var isNewPress = state == ButtonState.Press && usageSequence?.FindSequence(familyName) is not null;
        if (isNewPress)
            _press = null;
        var press = _press?.Family == familyName ? _press : null;
        if (state is ButtonState.Tap or ButtonState.Release)
            press?.IsLetGo = true;
        if (state == ButtonState.None || _nextSkillsByFamily.ContainsKey(familyName))
            return;
        if (!Unit.State.CanUseSkills || Unit.HasAnyAttribute(UnitAttributesUtility.DeadAttributes))
        {
            if (state == ButtonState.Release)
                SkillsManager.HearRelease(familyName);
            else if (state == ButtonState.Press && Unit.HasAttribute(UnitAttributesUtility.Finishing))
                SkillsManager.GetRunningSkill(familyName)?.TryContinue(state); // the big finish itself still hears its button
            return;
        }

        var running = SkillsManager.GetRunningSkill(familyName);
        if (running is { CanBeInterrupted: true } && (state & ~running.UseTrigger) == 0)
            running.Interrupt();
        else if (IsTakenByRunningSkill(familyName, state, duration) || running is not null)
            return;

        if (state == ButtonState.Hold && press is { IsWaiting: true })
            press.Until = Clock.Now + PressWaitSeconds;
        else if (state == ButtonState.Hold && press is not null && IsBrokenOff(press))
            HandleEvent(familyName, ButtonState.Press, duration); // the button is still held, so it counts once more
        else if (CanStart(familyName))
            TryStart(familyName, state, duration);
        else if (isNewPress)
            StartSoon(_press = new(familyName)).Forget();
    }

    public override SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args) =>
        StartSkill(skill, buttonState, args, null);

    private SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args, IActiveSkill? insteadOf)
    {
        var isUsed = skill.IsAvailable(skill.Family, buttonState);
        if (isUsed)
        {
            HearEndOf(skill);
            if (buttonState == ButtonState.Press)
                _press = new(skill.Family) { Skill = skill, HitBefore = Unit.Stats.LastHit.Damage };
            skill.Use(buttonState, args, insteadOf);
        }
        var status = isUsed && skill.Status != SkillStatus.Failed ? SkillLaunchStatus.Success : SkillLaunchStatus.Error;
        Unit.Events.Fire(new ActiveSkillLaunchedSignal(skill, status));
        return status;
    }

    /// Does what the press asked for as soon as the unit can, unless another press comes first or it takes too long.
    private async Task StartSoon(Press press)
    {
        while (!CanStart(press.Family))
        {
            await Wait.Frame;
            if (_press != press)
                return;
            if (
                Clock.Now > press.Until
                || !Unit.IsExist
                || Unit is not { IsActive: true, State: { DisableSkillInput: false, IsCinematicPlaying: false } }
            )
            {
                _press = null;
                return;
            }
        }
        HandleEvent(press.Family, ButtonState.Press, 0);
        if (!press.IsLetGo)
            return;
        await Wait.Frame;
        HandleEvent(press.Family, ButtonState.Tap, 0);
        HandleEvent(press.Family, ButtonState.Release, 0);
    }

    /// Every running skill can use the press, whatever its family.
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
        StartSkill(next, buttonState, [duration], insteadOf: runningSkill);
        return true;
    }

    /// Starts only the first available skill.
    private void TryStart(string familyName, ButtonState buttonState, float duration)
    {
        if (usageSequence?.FindSequence(familyName) is not { } sequence)
            return;
        var models = sequence.Sequence;
        for (var i = 0; i < models.Count; i++)
        {
            var skill = SkillsManager.Get(models[i]);
            if (skill.RunsAlone && SkillsManager.HasRunningSkill || !skill.IsAvailable(familyName, buttonState))
                continue;
            if (StartSkill(skill, buttonState, [duration]) == SkillLaunchStatus.Success)
                sequence.SkillExecuted(models[i]);
            return;
        }
    }

    /// Whether a hit has ended what the press began, and holding the button starts nothing of its own.
    private bool IsBrokenOff(Press press) =>
        press.Skill is { Status: SkillStatus.Failed }
        && Unit.Stats.LastHit.Damage != press.HitBefore
        && usageSequence?.FindSequence(press.Family) is { } sequence
        && FindAvailable(sequence.Sequence, press.Family, ButtonState.Hold) is null;

    private IActiveSkill? FindAvailable(IReadOnlyList<ActiveSkillModel> models, string familyName, ButtonState buttonState)
    {
        for (var i = 0; i < models.Count; i++)
            if (SkillsManager.Get(models[i]) is var skill && skill.IsAvailable(familyName, buttonState))
                return skill;
        return null;
    }

    /// Some skills may start while the unit is hurt.
    private bool CanStart(string familyName)
    {
        if (Unit.CanUseSkill)
            return true;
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

    /// Returns the skill that waits for the ended one, and removes it from the waiting skills.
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

    /// A press waits until the unit can follow it, then it has started a skill, which a hit may break off.
    private sealed class Press(string family)
    {
        public string Family => family;

        /// The skill that it has started, and the last hit before.
        public IActiveSkill? Skill { get; init; }
        public DamageObject? HitBefore { get; init; }
        public bool IsWaiting => Skill is null;

        /// The time until which the press waits.
        public double Until { get; set; } = Clock.Now + PressWaitSeconds;
        public bool IsLetGo { get; set; }
    }
}
