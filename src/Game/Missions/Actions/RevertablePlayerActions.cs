/*
 * Changes the player's hero, the action buttons, the guidance positions or the companions, and
 * undoes the change on revert. Each config record holds the settings and a display name, and the
 * action class after it does the work. Classes based on HeroRevertableAction supply Change and
 * Restore for the hero they are handed. The two that implement IRevertableAction themselves begin
 * Invoke with Revert, so that repeated calls do not pile up. What must be undone is either kept in
 * a field or derived from the config again.
 */
namespace Korrin.Missions;

/// Gives the hero skills that they do not have, until it is reverted.
public sealed record AddActiveSkillsRevertableActionConfig : AbstractRevertableActionConfig
{
    public IReadOnlyList<ActiveSkillModel> ActiveSkillModels { get; init; } = [];
    public override string Name => "Add Active Skills";
}

public sealed class AddActiveSkillsRevertableAction(AddActiveSkillsRevertableActionConfig config, IPlayerProvider playerProvider)
    : HeroRevertableAction(playerProvider)
{
    /// <summary>
    /// The skills that the last Change really added. Restore goes by this and not by the config, so
    /// skills the hero already had stay.
    /// </summary>
    private ActiveSkillModel[] _added = [];

    protected override void Change(IUnit hero)
    {
        var skills = hero.CombatManager.ActiveSkills!;
        // The filter must run to its end before the first Add. Evaluated later, it would find
        // every model present, and Restore would remove nothing. With A and B in the config and a
        // hero who has A, this holds just B.
        _added = [.. config.ActiveSkillModels.Where(model => !skills.Has(model))];
        foreach (var model in _added)
            skills.Add(model);
    }

    protected override void Restore(IUnit hero)
    {
        foreach (var model in _added)
            hero.CombatManager.ActiveSkills!.Remove(model, removeCompletely: true);
    }
}

/// Shows a single action button instead of all others.
public sealed record SingleActionButtonRevertableActionConfig : AbstractRevertableActionConfig
{
    public bool Enable { get; init; }
    public string SkillFamily { get; init; } = "";
    public override string Name => Enable ? $"Enable SingleActionButton ({SkillFamily})" : "Disable SingleActionButton";
}

public sealed class SingleActionButtonRevertableAction(SingleActionButtonRevertableActionConfig config, IWindowProvider windowProvider)
    : SwitchRevertableAction(config.Enable)
{
    /// <summary>
    /// The skill family goes along in both directions, also when the single button is switched off.
    /// </summary>
    protected override void Switch(bool isOn) =>
        windowProvider.GetPopup<InputPopupViewModel>(asSingle: true).SetSingleActionButton(isOn, config.SkillFamily);
}

/// Switches the root motion of the player's animations on or off.
public sealed record SetPlayerRootMotionRevertableActionConfig : AbstractRevertableActionConfig
{
    public bool DisableRootMotion { get; init; } = true;
    public override string Name => (DisableRootMotion ? "Disable" : "Enable") + " player root motion";
}

public sealed class SetPlayerRootMotionRevertableAction(SetPlayerRootMotionRevertableActionConfig config, IPlayerProvider playerProvider)
    : HeroRevertableAction(playerProvider)
{
    protected override void Change(IUnit hero) => Set(hero, config.DisableRootMotion);

    /// <summary>
    /// Sets the opposite of the config instead of a remembered value: with DisableRootMotion true,
    /// Change sets true and this sets false, whatever was there before.
    /// </summary>
    protected override void Restore(IUnit hero) => Set(hero, !config.DisableRootMotion);

    private static void Set(IUnit hero, bool isDisabled)
    {
        // When root motion comes back, the body is moved to the animator first, while the flag
        // still has its old value.
        if (!isDisabled)
            hero.Body.MoveToAnimator();
        hero.Movement.DisableRootMotion = isDisabled;
    }
}

/// Gives companions who guide the player a place to lead to.
public sealed record AddCompanionGuidancePositionRevertableActionConfig : AbstractRevertableActionConfig
{
    public PositionDefinitionType Type { get; init; }
    public required PositionId PositionId { get; init; }
    public override string Name => $"Add companion guidance position ({Type}) at {PositionId}";
}

public sealed class AddCompanionGuidancePositionRevertableAction(
    AddCompanionGuidancePositionRevertableActionConfig config,
    IPositionSetProvider positions,
    ICompanionGuidancePositionService guidance
) : IRevertableAction
{
    /// <summary>
    /// The definition that is registered now, or null. It is kept so that Unregister gets the same
    /// one that Register got.
    /// </summary>
    private PositionDefinition? _added;

    public void Invoke()
    {
        // Without this, a second Invoke would overwrite the field, and the first definition could
        // no longer be unregistered.
        Revert();
        guidance.Register(_added = new(config.Type, positions.Get(config.PositionId).Position));
    }

    public void Revert()
    {
        if (_added is { } added)
            guidance.Unregister(added);
        // Makes a further Revert do nothing until the next Invoke.
        _added = null;
    }
}

/// Gives the player passive skills until it is reverted.
public sealed record AddPassiveSkillsRevertableActionConfig : AbstractRevertableActionConfig
{
    public required IReadOnlyList<PassiveSkillModel> PassiveSkills { get; init; }
    public override string Name => "Add Passive Skills";
}

public sealed class AddPassiveSkillsRevertableAction(AddPassiveSkillsRevertableActionConfig config, IPlayerProvider playerProvider)
    : HeroRevertableAction(playerProvider)
{
    /// <summary>
    /// A hero whose PassiveSkills is null is passed over without an error, here and in Restore.
    /// Unlike with the active skills, nothing is remembered: both methods walk the same config
    /// list.
    /// </summary>
    protected override void Change(IUnit hero)
    {
        foreach (var skill in config.PassiveSkills)
            hero.CombatManager.PassiveSkills?.Add(skill, isLent: true);
    }

    protected override void Restore(IUnit hero)
    {
        foreach (var skill in config.PassiveSkills)
            hero.CombatManager.PassiveSkills?.Remove(skill);
    }
}

/// Gives attributes to all companions of one kind who are with the player at that moment.
public sealed record AddAttributeRevertableActionConfig : AbstractRevertableActionConfig
{
    public required UnitPreset Companion { get; init; }
    public required IReadOnlyList<UnitAttribute> Attributes { get; init; }
    public override string Name => $"Add attributes to {Companion.Id}";
}

public sealed class AddAttributeRevertableAction(AddAttributeRevertableActionConfig config, ICompanionsManager companions)
    : IRevertableAction
{
    /// <summary>
    /// The companions found by the last Invoke. Revert works on them and does not search again, so
    /// those who joined later are left alone.
    /// </summary>
    private IUnit[] _units = [];

    public void Invoke()
    {
        Revert();
        // Companions are matched by the id of their preset, so several units can match. If none
        // does, Invoke changes nothing.
        _units = [.. companions.Companions.Where(unit => unit.Stats.Preset.Id == config.Companion.Id)];
        foreach (var unit in _units)
        foreach (var attribute in config.Attributes)
            unit.State.Attributes.TryApply(attribute);
    }

    public void Revert()
    {
        // A companion may have ceased to exist since Invoke, so each one is checked before its
        // attributes are touched.
        foreach (var unit in _units)
            if (unit.IsExist)
                foreach (var attribute in config.Attributes)
                    unit.State.Attributes.TryRemove(attribute);
        _units = [];
    }
}
