/*
 * Drives the recharge display of the skill buttons with coroutines. A launch signal finds the
 * button's model by the skill's family and starts a routine in the lane of that model. The routine
 * copies the skill's state into the model frame by frame, until the skill is ready or the
 * improvement no longer runs. Skills and improvements have separate lanes, so one button can show
 * both at the same time.
 */
namespace Korrin.UI.ViewMediators;

/// How a skill's button shows the recharging.
public sealed partial class InputPopupViewMediator
{
    /// <summary>
    /// Keyed by object identity, so models that compare equal would still have separate lanes.
    /// </summary>
    private readonly Dictionary<SkillInputViewModel, CoroutineContainer> _skillChargingRoutines = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<SkillInputViewModel, CoroutineContainer> _improvementChargingRoutines = new(
        ReferenceEqualityComparer.Instance
    );

    /// <summary>
    /// Creates the lane on first use; later starts for the same model get the same container.
    /// </summary>
    private static CoroutineContainer LaneOf(Dictionary<SkillInputViewModel, CoroutineContainer> lanes, SkillInputViewModel model) =>
        lanes.TryGetValue(model, out var lane) ? lane : lanes[model] = new();

    private void HandleActiveSkillLaunchResponse(ActiveSkillLaunchedSignal signal)
    {
        if (FindSkillInputModel(signal.Skill.Family) is not { } model)
            return;
        // A badge leaves the button's own recharge display alone and lights the improvement
        // instead. If the button has no improvement model, nothing is shown.
        if (!IsBadge(signal.Skill))
            StartActiveSkillCharging(model, signal.Skill);
        else if (model.ImprovementModel.Value is not null)
            StartSkillImprovementCharging(model, (ISkillImprovement)signal.Skill);
    }

    private void HandlePassiveSkillLaunchResponse(PassiveSkillLaunchResponseSignal signal)
    {
        // A launch that failed with Error starts no cooldown, and a family without a button is
        // skipped.
        if (signal.LaunchStatus != SkillLaunchStatus.Error && FindSkillInputModel(signal.Skill.Family) is { } model)
            StartPassiveSkillCharging(model, signal.Skill, true);
    }

    private void StartActiveSkillCharging(SkillInputViewModel model, IHasChargesSkill skill)
    {
        if (skill.ChargeCooldown <= 0)
            return;
        model.SetStartData.Execute(skill.GetCurrentCharges(), skill.MaxCharges);
        // CoolDown keeps the button inactive until the first charge is back. Charge lets it be
        // active from one charge on and runs until the maximum is reached.
        LaneOf(_skillChargingRoutines, model).Start(skill.TreatChargesAsCooldown ? CoolDown(model, skill) : Charge(model, skill));
    }

    private void StartPassiveSkillCharging(SkillInputViewModel model, IChargesPassiveSkill skill, bool isEnabled)
    {
        // Without a cooldown there is nothing to show, and CoolDownPassively divides by this
        // value.
        if (skill.ChargeCooldown <= 0)
            return;
        model.SetStartData.Execute(skill.GetCurrentCharges(), skill.GetCurrentCharges());
        LaneOf(_skillChargingRoutines, model).Start(CoolDownPassively(model, skill, isEnabled));
    }

    /// <summary>
    /// Needs ImprovementModel to be set; HandleActiveSkillLaunchResponse checks this before the
    /// call.
    /// </summary>
    private void StartSkillImprovementCharging(SkillInputViewModel model, ISkillImprovement improvement) =>
        LaneOf(_improvementChargingRoutines, model).Start(ShowWhileRunning(model.ImprovementModel.Value!, improvement));

    /// <summary>
    /// Removes the lanes as well as stopping them, so that the dictionaries do not hold on to a
    /// model no longer displayed.
    /// </summary>
    private void StopDisplays(SkillInputViewModel model)
    {
        if (_skillChargingRoutines.Remove(model, out var charging))
            charging.Stop();
        if (_improvementChargingRoutines.Remove(model, out var improving))
            improving.Stop();
    }

    private void StopAllDisplays()
    {
        foreach (var lane in _skillChargingRoutines.Values)
            lane.Stop();
        foreach (var lane in _improvementChargingRoutines.Values)
            lane.Stop();
        _skillChargingRoutines.Clear();
        _improvementChargingRoutines.Clear();
    }

    private static Routine Charge(SkillInputViewModel model, IHasChargesSkill skill)
    {
        model.IsActiveCooldown.Value = true;
        // The charges are read again inside the loop, so the last pass still writes the full
        // value. At 0.5 of 2 charges the button is inactive and the share is 0.25; at 1 of 2 it
        // becomes active at 0.5, and the charging goes on.
        for (var charges = skill.GetCurrentCharges(); charges < skill.MaxCharges; )
        {
            charges = skill.GetCurrentCharges();
            model.IsActive.Value = charges >= 1;
            model.SetCharges.Execute(charges / skill.MaxCharges, skill.MaxCharges);
            yield return Wait.Frame;
        }
        Finish(model);
    }

    private static Routine CoolDown(SkillInputViewModel model, IHasChargesSkill skill)
    {
        model.IsActive.Value = false;
        model.IsActiveCooldown.Value = true;
        // Only the first charge matters here, so the charge value itself is the progress: 0.25
        // charges are passed on as 0.25.
        for (var charges = skill.GetCurrentCharges(); charges < 1; )
        {
            charges = skill.GetCurrentCharges();
            model.SetCooldown.Execute(charges, skill.ChargeCooldown);
            yield return Wait.Frame;
        }
        Finish(model);
    }

    private static Routine CoolDownPassively(SkillInputViewModel model, IChargesPassiveSkill skill, bool isEnabled)
    {
        model.IsActive.Value = false;
        model.IsActiveCooldown.Value = true;
        // Ends without Finish, so the button stays inactive and in cooldown.
        if (!isEnabled)
            yield break;
        // Unlike the charges above, this value is a time that counts up to the cooldown: a time of
        // 2 with a cooldown of 8 gives 0.25.
        for (var time = skill.GetCurrentCooldown(); time < skill.ChargeCooldown; )
        {
            time = skill.GetCurrentCooldown();
            model.SetCooldown.Execute(time / skill.ChargeCooldown, skill.ChargeCooldown);
            yield return Wait.Frame;
        }
        model.SetStartData.Execute(skill.GetCurrentCharges(), skill.GetCurrentCooldown());
        Finish(model);
    }

    /// <summary>
    /// Reached only when a routine runs to its end. A routine stopped earlier leaves the flags as
    /// they were.
    /// </summary>
    private static void Finish(SkillInputViewModel model)
    {
        model.IsActive.Value = true;
        model.IsActiveCooldown.Value = false;
    }

    /// <summary>
    /// Lights the badge and checks the status once a frame. If the improvement is not running at
    /// the start, the badge goes on and off again without a frame in between.
    /// </summary>
    private static Routine ShowWhileRunning(SkillImprovementViewModel badge, ISkillImprovement improvement)
    {
        badge.IsActive.Value = true;
        while (improvement.Status == SkillStatus.Running)
            yield return Wait.Frame;
        badge.IsActive.Value = false;
    }
}
