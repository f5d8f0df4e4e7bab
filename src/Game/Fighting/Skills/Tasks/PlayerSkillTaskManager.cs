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
    private const float Patience = 2;

    private static readonly object[] NoArguments = [];

    /// For each pressed family the waiting skill, and the running skill that it waits for.
    private readonly Dictionary<string, (IActiveSkill Next, IActiveSkill Running)> _nextSkillsByFamily = [];

    /// The newest press, if the unit could not follow it yet.
    private EarlyPress? _early;

    /// The skill that the newest press has started, and the last hit before it. If a new hit breaks the skill off while the button is still
    /// held, the press counts once more.
    private (IActiveSkill Skill, DamageObject? Hit)? _pressed;

    public override IActiveSkill? GetPreparedSkill(string familyName) =>
        usageSequence?.FindSequence(familyName) is { } sequence ? FindAvailable(sequence.Sequence, familyName, ButtonState.None) : null;

    public override void HandleEvent(string familyName, ButtonState state, float duration)
    {
        var early = _early?.Family == familyName ? _early : null;
        if (state == ButtonState.Press)
            (_early, _pressed) = (null, null);
        else if (state is ButtonState.Tap or ButtonState.Release)
            early?.IsLetGo = true;
        if (state == ButtonState.None || _nextSkillsByFamily.ContainsKey(familyName))
            return;
        if (!Unit.State.CanUseSkills || Unit.HasAnyAttribute(UnitAttributesUtility.DeadAttributes))
        {
            if (state == ButtonState.Release)
                SkillsManager.HearRelease(familyName);
            return;
        }

        var running = SkillsManager.GetRunningSkill(familyName);
        if (running is { CanBeInterrupted: true } && (state & ~running.UseTrigger) == 0)
            running.Interrupt();
        else if (IsTakenByRunningSkill(familyName, state, duration) || running is not null)
            return;

        var isPressedAgain = state == ButtonState.Hold && IsBrokenOff(familyName);
        if (isPressedAgain)
            _pressed = null;
        if (!CanStart(familyName))
        {
            if (state == ButtonState.Press || isPressedAgain)
                StartSoon(_early = new(familyName)).Forget();
            else if (state == ButtonState.Hold)
                early?.Until = Clock.Now + Patience;
            return;
        }
        // A button that is held until the unit can act again counts as pressed then.
        if (state == ButtonState.Hold && (early is not null || isPressedAgain))
            (_early, state) = (null, ButtonState.Press);
        TryStart(familyName, state, duration);
    }

    public override SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args) =>
        StartSkill(skill, buttonState, args, null);

    private SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args, IActiveSkill? insteadOf)
    {
        var isUsed = skill.IsAvailable(skill.Family, buttonState);
        if (isUsed)
        {
            HearEndOf(skill);
            skill.Use(buttonState, args, insteadOf);
        }
        var status = isUsed && skill.Status != SkillStatus.Failed ? SkillLaunchStatus.Success : SkillLaunchStatus.Error;
        Unit.Events.Fire(new ActiveSkillLaunchedSignal(skill, status));
        return status;
    }

    /// Does what the press asked for as soon as the unit can, unless another press comes first or it takes too long.
    private async Task StartSoon(EarlyPress press)
    {
        while (!CanStart(press.Family))
        {
            await Wait.Frame;
            if (_early != press)
                return;
            if (
                Clock.Now > press.Until
                || !Unit.IsExist
                || Unit is not { IsActive: true, State: { DisableSkillInput: false, IsCinematicPlaying: false } }
            )
            {
                _early = null;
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
            if (buttonState == ButtonState.Press)
                _pressed = (skill, Unit.Stats.LastHit.Damage);
            if (StartSkill(skill, buttonState, [duration]) == SkillLaunchStatus.Success)
                sequence.SkillExecuted(models[i]);
            return;
        }
    }

    /// Whether a hit has ended what the newest press of this button began, and holding the button starts nothing of its own.
    private bool IsBrokenOff(string familyName) =>
        _pressed is { Skill: { Status: SkillStatus.Failed } skill, Hit: var before }
        && skill.Family == familyName
        && Unit.Stats.LastHit.Damage != before
        && usageSequence?.FindSequence(familyName) is { } sequence
        && FindAvailable(sequence.Sequence, familyName, ButtonState.Hold) is null;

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

    private sealed class EarlyPress(string family)
    {
        public string Family => family;

        /// The time until which the press waits.
        public double Until { get; set; } = Clock.Now + Patience;
        public bool IsLetGo { get; set; }
    }
}
