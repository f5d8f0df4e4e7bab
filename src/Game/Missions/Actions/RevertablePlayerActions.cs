namespace Korrin.Missions;

/// Gives the hero skills that they do not have, until it is reverted.
public sealed record AddActiveSkillsRevertableActionConfig : AbstractRevertableActionConfig
{
    public IReadOnlyList<ActiveSkillModel> ActiveSkillModels { get; init; } = [];
    public override string Name => "Add Active Skills";
}

public sealed class AddActiveSkillsRevertableAction(AddActiveSkillsRevertableActionConfig config, IPlayerProvider playerProvider)
    : IRevertableAction
{
    private readonly List<ActiveSkillModel> _added = [];
    private IActiveSkillsManager? _skills;

    public void Invoke()
    {
        Revert();
        _skills = playerProvider.Unit!.CombatManager.ActiveSkills!;
        foreach (var model in config.ActiveSkillModels)
        {
            if (_skills.Has(model))
                continue;
            _added.Add(model);
            _skills.Add(model);
        }
    }

    public void Revert()
    {
        foreach (var model in _added)
            _skills!.Remove(model, removeCompletely: true);
        _added.Clear();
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
    : SwitchRevertableAction(config.DisableRootMotion)
{
    protected override void Switch(bool isOn)
    {
        if (playerProvider.Unit is not { } player)
            return;
        if (!isOn)
            player.Body.MoveToAnimator();
        player.Movement.DisableRootMotion = isOn;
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
    private PositionDefinition? _added;

    public void Invoke()
    {
        Revert();
        guidance.Register(_added = new(config.Type, positions.Get(config.PositionId).Position));
    }

    public void Revert()
    {
        if (_added is { } added)
            guidance.Unregister(added);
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
    : IRevertableAction
{
    private IUnit? _unit;

    public void Invoke()
    {
        Revert();
        _unit = playerProvider.Unit;
        foreach (var skill in config.PassiveSkills)
            _unit?.CombatManager.PassiveSkills?.Add(skill);
    }

    public void Revert()
    {
        if (_unit is { IsExist: true } unit)
            foreach (var skill in config.PassiveSkills)
                unit.CombatManager.PassiveSkills?.Remove(skill);
        _unit = null;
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
    private IUnit[] _units = [];

    public void Invoke()
    {
        Revert();
        _units = [.. companions.Companions.Where(unit => unit.Stats.Preset.Id == config.Companion.Id)];
        foreach (var unit in _units)
        foreach (var attribute in config.Attributes)
            unit.State.Attributes.TryApply(attribute);
    }

    public void Revert()
    {
        foreach (var unit in _units)
            if (unit.IsExist)
                foreach (var attribute in config.Attributes)
                    unit.State.Attributes.TryRemove(attribute);
        _units = [];
    }
}
