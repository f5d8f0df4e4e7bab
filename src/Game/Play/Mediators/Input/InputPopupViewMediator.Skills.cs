namespace Korrin.UI.ViewMediators;

/// One button for each family of skills.
public sealed partial class InputPopupViewMediator
{
    private const string NoFinishYet = "hud/NoFinishYet";
    private const string NoSwing = "hud/NoSwing";
    private const float ReadingSeconds = 3;

    /// Seconds before the same is said again: out of habit, the key is pressed at every corner.
    private const float NoSwingRest = 120;

    private static readonly IReadOnlyList<UnitAttribute> Riding = [UnitAttributesUtility.Mounted, UnitAttributesUtility.IsOnVehicle];

    /// The buttons of these families stand after all others, in this order, whichever was learnt first.
    private static readonly string[] LearntFamilies = ["Special", "WebZip", "Gadget"];

    private double _nextWordOnFinish;
    private double _nextWordOnSwing;
    private CancellationTokenSource _wordOnFinish = new();
    private string? _singleActionButtonSkillFamily;

    /// Skills whose keys are blocked while another skill has the only button.
    private readonly HashSet<string> _lockedFamilies = [];
    private bool _areButtonsKeptHidden;
    private int _nextButton;

    private SkillsResources? Resources =>
        _player is { } player ? SkillsDictionary?.GetDecoder(player.Stats.Preset)?.ActiveSkillsResources : null;
    private IReadOnlyList<IActiveSkill> ActiveSkills => _player?.CombatManager.ActiveSkills?.AllSkills ?? [];

    private void OnSkillButtonPressed(string action)
    {
        inputManager.Press(action);
        FindSkillInputModel(action)?.ImprovementModel.Value?.IsActive.Value = true;
    }

    private void OnSkillButtonReleased(string action)
    {
        inputManager.Release(action);
        if (FindSkillInputModel(action)?.ImprovementModel.Value is { } badge)
            badge.IsActive.Value =
                ActiveSkills.OfType<ISkillImprovement>().FirstOrDefault(skill => skill.Family == action) is { Status: SkillStatus.Running };
    }

    private SkillInputViewModel? FindSkillInputModel(string family)
    {
        foreach (var model in _inputViewModel.Skills)
            if (model.SkillFamilyValue == family)
                return model;
        return null;
    }

    /// Checks whether the next button's skill has a target. The search is expensive: one button is checked in every second frame.
    private void LookAfterNextButton()
    {
        if (Clock.Frame % 2 != 0 || spacing.SparesSearch)
            return;
        var models = _inputViewModel.Skills;
        if (models.Count == 0 || _player is not { IsExist: true, CombatManager: { SkillTaskManager: { } skills } combat })
            return;
        var model = models[_nextButton++ % models.Count];
        if (model.CooldownType.Value == SkillCooldownType.PassiveCooldown)
            return;
        var family = model.SkillFamilyValue!;
        model.IsUsable.Value = combat.ActiveSkills?.GetRunningSkill(family) is not null || skills.GetPreparedSkill(family) is not null;
    }

    private void RefreshActiveSkillsButtons()
    {
        if (_player is null || Resources is not { } resources)
            return;
        SyncSpinnerMembers(resources);
        SyncSkillInputViewModels(
            resources,
            [.. GetAvailableSkillButtons().Where(skill => resources.GetResource(skill.Family) is not null)]
        );
        foreach (var model in _inputViewModel.Skills)
            model.ImprovementModel.Value = null;
        foreach (var improvement in ActiveSkills.OfType<ISkillImprovement>())
            SetSkillImprovementViewModel(resources, improvement);
        if (ActiveSkills.Any(skill => skill.Family == FatalityFamilyName && !IsChoice(skill)))
            _wordOnFinish.TryCancel(); // the player has just done what the hint asks for
        RefreshButtonsVisibility();
        LockOtherKeys();
        _inputViewModel.SetHeroSenseButtonVisibility.Execute(
            !_inputViewModel.IsAllButtonsRemainHidden && ActiveSkills.Any(skill => skill is { Family: HeroSenseAction, IsEnabled: true })
        );
    }

    private void ForceRefreshActiveSkillButtons()
    {
        ClearSkillCollections();
        _inputViewModel.Clear.Execute();
        RefreshActiveSkillsButtons();
    }

    /// Skills that get a button. A disabled skill has one only if a state of the unit may enable it again. The hero sense has a button of
    /// its own.
    private IEnumerable<IHasChargesSkill> GetAvailableSkillButtons()
    {
        var rules = _player!.Stats.Preset.SkillsEnabledStateConfigSet;
        foreach (var skill in ActiveSkills)
            if (
                !IsBadge(skill)
                && skill.Family != HeroSenseAction
                && !ShouldSkipConfiguredSpinnerSkill(skill.Family)
                && (
                    skill.IsEnabled
                    || rules.Any(rule => rule.EnableSkillFamily.Contains(skill.Family) || rule.DisableSkillFamily.Contains(skill.Family))
                )
            )
                yield return skill;
        foreach (var skill in _player.CombatManager.PassiveSkills?.Skills ?? [])
            if (skill is IChargesPassiveSkill charged)
                yield return charged;
    }

    /// True for an improvement of another skill that the hero has. Without such a skill the improvement gets a button of its own.
    private bool IsBadge(IHasChargesSkill skill)
    {
        if (skill is not ISkillImprovement)
            return false;
        foreach (var other in ActiveSkills)
            if (other is not ISkillImprovement && other.Family == skill.Family)
                return true;
        return false;
    }

    private void SyncSkillInputViewModels(SkillsResources resources, List<IHasChargesSkill> skills)
    {
        var models = _inputViewModel.Skills;
        for (var i = models.Count - 1; i >= 0; i--)
            if (!skills.Exists(skill => skill.Family == models[i].SkillFamilyValue))
                RemoveSkillInputViewModel(models[i]);
        // Buttons take free places one after the other.
        foreach (var skill in skills.OrderBy(skill => Array.IndexOf(LearntFamilies, skill.Family)))
            SetSkillInputViewModel(resources, skill);
        models.Reorder([
            .. models
                .OrderBy(model => PlaceOf(resources, model.SkillFamilyValue!))
                .ThenBy(model => model.SkillFamilyValue, StringComparer.Ordinal),
        ]);
    }

    /// The picture of the first skill of this family that the hero has learnt.
    private SkillResource? FindPicture(SkillsResources resources, string family) =>
        resources.ResourcesList.FirstOrDefault(resource =>
            resource.Model.SkillFamily == family && ActiveSkills.Any(skill => skill.Key == resource.Model.Key)
        ) ?? resources.GetResource(family);

    private static int PlaceOf(SkillsResources resources, string family)
    {
        var list = resources.ResourcesList;
        for (var i = 0; i < list.Count; i++)
            if (list[i].Model.SkillFamily == family)
                return i;
        return int.MaxValue;
    }

    private void SetSkillInputViewModel(SkillsResources resources, IHasChargesSkill skill)
    {
        var known = FindSkillInputModel(skill.Family);
        var model = known ?? new();
        model.CooldownType.Value = GetCooldownType(skill);
        model.SkillFamily.Value = skill.Family;
        model.Icon.Value = assetDatabase.GetSprite(FindPicture(resources, skill.Family)!.Icon);
        model.IsVisible.Value = skill is IChargesPassiveSkill || skill.IsEnabled;
        model.IsActive.Value = HasEnergyFor(skill);
        EnsureSkillFlyEnergyViewModel(model);
        if (known is not null)
            return;
        model.Press.AddListener(OnSkillButtonPressed);
        model.Release.AddListener(OnSkillButtonReleased);
        // The button is added before its display starts: the view executes only commands that come after its binding.
        _inputViewModel.Skills.Add(model);
        if (skill is IChargesPassiveSkill passive)
            StartPassiveSkillCharging(model, passive, skill.IsEnabled);
        else
            StartActiveSkillCharging(model, skill);
    }

    private static SkillCooldownType GetCooldownType(IHasChargesSkill skill) =>
        skill switch
        {
            { Family: FatalityFamilyName } => SkillCooldownType.Ultimate,
            IChargesPassiveSkill { IsEnabled: true } => SkillCooldownType.PassiveCooldown,
            { TreatChargesAsCooldown: true } => SkillCooldownType.Cooldown,
            { ChargeCooldown: 0 } => SkillCooldownType.None,
            _ => SkillCooldownType.Charges,
        };

    private static bool SpendsEnergy(IHasChargesSkill skill) => skill.HaveToSpendSkillEnergy || skill.Family == FatalityFamilyName;

    /// False for the finishing move before the hero has learnt one: its button exists already, but stays empty.
    private bool IsLearnt(IActiveSkill skill) =>
        !IsChoice(skill) || ActiveSkills.Any(other => other.Family == skill.Family && !IsChoice(other));

    /// Explains how to get a finishing move when its empty button is pressed.
    private void ExplainEmptyFinish(string action, ButtonState state, float duration)
    {
        if (
            action != FatalityFamilyName
            || state != ButtonState.Press
            || !_isActive
            || Clock.Now < _nextWordOnFinish
            || ActiveSkills.FirstOrDefault(skill => skill.Family == action) is not { } finish
            || IsLearnt(finish)
        )
            return;
        _nextWordOnFinish = Clock.Now + 2 * ReadingSeconds;
        _wordOnFinish = new();
        notifications.ShowNotificationAsync(NoFinishYet, _wordOnFinish.Token, ReadingSeconds).Forget();
    }

    /// Tells a player whose hero has nothing on the key for swinging who does, if Zidavo could take over now.
    private void ExplainMissingSwing(string action, ButtonState state, float duration)
    {
        if (
            action != SwingFamilyName
            || state != ButtonState.Press
            || !_isActive
            || Clock.Now < _nextWordOnSwing
            || _player is not { State: { DisableSkillInput: false, IsCinematicPlaying: false, InBattle.CurrentValue: false } } hero
            || hero.HasAnyAttribute(Riding)
            || ActiveSkills.Any(skill => skill.Family == action)
            || !squad.Members.Any(member =>
                member is { IsSelected: false, HealthNormalized.Value: > 0 } && member.CharacterId == CharacterId.Zidavo
            )
        )
            return;
        _nextWordOnSwing = Clock.Now + NoSwingRest;
        notifications.ShowNotificationAsync(NoSwing, default, ReadingSeconds).Forget();
    }

    /// True for skills that only launch one of the finishing moves.
    private static bool IsChoice(IActiveSkill skill) => skill is FatalityLauncher or FatalitySkill;

    private bool HasEnergyFor(IHasChargesSkill skill) =>
        skill.IsEnoughSkillEnergy
        && (skill is not IActiveSkill active || IsLearnt(active))
        && (!SpendsEnergy(skill) || _player!.State.HaveEnoughSkillEnergy());

    private void RemoveSkillInputViewModel(SkillInputViewModel model)
    {
        StopDisplays(model);
        model.Press.RemoveListener(OnSkillButtonPressed);
        model.Release.RemoveListener(OnSkillButtonReleased);
        _inputViewModel.Skills.Remove(model);
    }

    private void ClearSkillCollections()
    {
        for (var i = _inputViewModel.Skills.Count - 1; i >= 0; i--)
            RemoveSkillInputViewModel(_inputViewModel.Skills[i]);
        for (var i = _inputViewModel.SpinnerMembers.Count - 1; i >= 0; i--)
            _inputViewModel.SpinnerMembers.RemoveAt(i);
    }

    private void SetSkillImprovementViewModel(SkillsResources resources, ISkillImprovement improvement)
    {
        if (
            resources.GetImprovementResource(improvement.Family) is not { } resource
            || FindSkillInputModel(improvement.Family) is not { } model
        )
            return;
        model.ImprovementModel.Value = new() { SkillFamily = improvement.Family, Icon = assetDatabase.GetSprite(resource.Icon) };
        StartSkillImprovementCharging(model, improvement);
    }

    /// Shows and hides buttons by the rules of the configuration. A button without a rule keeps its state, but appears again when the
    /// buttons are no longer kept hidden.
    private void RefreshButtonsVisibility()
    {
        var areHidden = _inputViewModel.IsAllButtonsRemainHidden;
        foreach (var model in _inputViewModel.Skills)
        {
            var family = model.SkillFamilyValue!;
            if (areHidden)
                Show(model, false);
            else if (!buttonVisibilityConfiguration.IsButtonCheckExcluded(family))
                Show(model, buttonVisibilityConfiguration.IsButtonVisible(0, family) && !ShouldSkipConfiguredSpinnerSkill(family));
            else if (_areButtonsKeptHidden)
                Show(model, ActiveSkills.FirstOrDefault(skill => skill.Family == family)?.IsEnabled ?? true);
        }
        _areButtonsKeptHidden = areHidden;
        UpdateSpinnerSelectorVisibility();
        UpdateFlyButtonsVisibilityByIndoor();

        static void Show(SkillInputViewModel model, bool isShown)
        {
            model.IsEnabled.OnNext(isShown);
            model.IsVisible.OnNext(isShown);
        }
    }

    private void ResetSkillsViewVariant()
    {
        _singleActionButtonSkillFamily = null;
        _inputViewModel.CurrentSkillsViewVariantName.Value = SkillsViewVariantName.LargeButtons;
    }

    private void EnableSingleActionButton(string family)
    {
        ClearSkillCollections();
        _inputViewModel.Clear.Execute();
        _singleActionButtonSkillFamily = family;
        _inputViewModel.CurrentSkillsViewVariantName.Value = SkillsViewVariantName.SingleActionButton;
        _inputViewModel.SetSingleActionButtonSkillFamily.Execute(family);
        RefreshActiveSkillsButtons();
    }

    private void DisableSingleActionButton()
    {
        ClearSkillCollections();
        _inputViewModel.Clear.Execute();
        ResetSkillsViewVariant();
        RefreshActiveSkillsButtons();
    }

    private void LockOtherKeys()
    {
        foreach (var family in _lockedFamilies)
            inputManager.States.GetActionState(family).IsBlocked = false;
        _lockedFamilies.Clear();
        if (_singleActionButtonSkillFamily is null)
            return;
        foreach (var skill in ActiveSkills)
            if (skill.Family != _singleActionButtonSkillFamily && skill.Family != HeroSenseAction && _lockedFamilies.Add(skill.Family))
                inputManager.States.GetActionState(skill.Family).IsBlocked = true;
    }

    /// Lights the skills for which there is enough energy. Every finishing move needs all of it.
    private void SkillEnergyChanged()
    {
        foreach (var skill in ActiveSkills)
        {
            if (!SpendsEnergy(skill) || FindSkillInputModel(skill.Family) is not { } model)
                continue;
            model.SetFillProgress.Execute(IsLearnt(skill) ? _player!.State.GetSkillEnergyProgress() : 0);
            model.IsVisible.Value = skill.IsEnabled && !_areButtonsKeptHidden;
            model.IsActive.Value = skill.IsEnabled && HasEnergyFor(skill);
        }
    }
}
