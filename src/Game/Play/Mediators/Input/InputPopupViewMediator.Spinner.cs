namespace Korrin.UI.ViewMediators;

/// Some skills share one button: the wheel chooses which of them has it.
public sealed partial class InputPopupViewMediator
{
    private const string SharedAction = "Special";
    private const string TurnAction = "TurnWheel";

    /// The skill that was pressed with the shared button. It stays the same until the release, even if the wheel turns.
    private string? _pressedSpinnerSkillFamily;
    private string? _selectedSpinnerSkillFamily;
    private string? _selectedSpinnerSkillFamilyBeforeFlight;
    private string? _pendingSelectedSpinnerSkillFamily;
    private bool _isPlayerFloatInAir;

    private IReadOnlyList<string> SpinnerFamilies => configProviderService.Get<InputSpinnerSkillsConfig>()?.SkillFamilies ?? [];

    private List<IActiveSkill> GetAvailableSpinnerSkills() =>
        [
            .. SpinnerFamilies
                .Select(family => ActiveSkills.FirstOrDefault(skill => skill.Family == family))
                .Where(skill => skill is { IsEnabled: true })
                .Select(skill => skill!),
        ];

    private bool ShouldSkipConfiguredSpinnerSkill(string family) =>
        family != _selectedSpinnerSkillFamily && family != _singleActionButtonSkillFamily && SpinnerFamilies.Contains(family);

    private void SyncSpinnerMembers(SkillsResources resources)
    {
        var members = _inputViewModel.SpinnerMembers;
        var skills = GetAvailableSpinnerSkills();
        var previous = _selectedSpinnerSkillFamily;
        var isChanged = false;
        EnsureSelectedSpinnerSkillFamily(skills);
        if (previous != _selectedSpinnerSkillFamily)
        {
            isChanged = true;
            if (!string.IsNullOrEmpty(previous))
                inputManager.Release(previous);
        }
        for (var i = members.Count - 1; i >= 0; i--)
        {
            if (skills.Exists(skill => skill.Family == members[i].SkillFamily))
                continue;
            members.RemoveAt(i);
            isChanged = true;
        }

        foreach (var skill in skills)
        {
            if (resources.GetResource(skill.Family) is not { } resource)
                continue;
            var known = members.FirstOrDefault(member => member.SkillFamily == skill.Family);
            var member = known ?? new() { SkillFamily = skill.Family };
            member.Icon.Value = assetDatabase.GetSprite(resource.Icon);
            member.IsSelected.Value = skill.Family == _selectedSpinnerSkillFamily;
            if (known is not null)
                continue;
            member.TrySelect.AddListener(HandleSpinnerSkillSelected);
            members.Add(member);
            isChanged = true;
        }

        isChanged |= members.Reorder([
            .. skills
                .Select(skill => members.FirstOrDefault(member => member.SkillFamily == skill.Family))
                .Where(member => member is not null)
                .Select(member => member!),
        ]);
        UpdateSpinnerSelectorVisibility();
        if (isChanged && members.FirstOrDefault(member => member.IsSelected.Value) is { } chosen)
            _inputViewModel.ScrollToSpinnerMember.Execute(chosen);
    }

    /// Selects a skill: the requested one, else the one from before the flight, else the present one, else the first.
    private void EnsureSelectedSpinnerSkillFamily(List<IActiveSkill> skills)
    {
        if (IsThere(_pendingSelectedSpinnerSkillFamily))
        {
            _selectedSpinnerSkillFamily = _pendingSelectedSpinnerSkillFamily;
            _pendingSelectedSpinnerSkillFamily = null;
        }
        else if (!_isPlayerFloatInAir && IsThere(_selectedSpinnerSkillFamilyBeforeFlight))
        {
            _selectedSpinnerSkillFamily = _selectedSpinnerSkillFamilyBeforeFlight;
            _selectedSpinnerSkillFamilyBeforeFlight = null;
        }
        else if (!IsThere(_selectedSpinnerSkillFamily))
            _selectedSpinnerSkillFamily = skills.FirstOrDefault()?.Family;

        bool IsThere(string? family) => family is not null && skills.Exists(skill => skill.Family == family);
    }

    /// Hides the wheel while the hero is mounted, because its key then dismounts.
    private void UpdateSpinnerSelectorVisibility() =>
        _inputViewModel.IsSpinnerSelectorOn.Value =
            !_inputViewModel.IsAllButtonsRemainHidden
            && _player?.HasAttribute(UnitAttributesUtility.Mounted) != true
            && _singleActionButtonSkillFamily is null
            && _inputViewModel.SpinnerMembers.Count > 1
            && _inputViewModel.Skills.Count(model => model.IsVisible.Value) > 1;

    private void HandleSpinnerSkillSelected(InputSkillSpinnerViewModel member)
    {
        if (member.SkillFamily == _selectedSpinnerSkillFamily)
            return;
        foreach (var family in SpinnerFamilies)
            inputManager.Release(family);
        _selectedSpinnerSkillFamily = member.SkillFamily;
        RefreshActiveSkillsButtons();
        PlaySpinnerHaptic();
    }

    /// Lets two keys replace the touches on the wheel: one turns it, the other uses the selected skill.
    private void HandleSpinnerKeys(string action, ButtonState state, float duration)
    {
        if (action == TurnAction && state == ButtonState.Press)
            SelectNextSpinnerSkill();
        if (action != SharedAction)
            return;
        if (state == ButtonState.Press)
            _pressedSpinnerSkillFamily = _selectedSpinnerSkillFamily;
        if (_pressedSpinnerSkillFamily is { } family)
            inputManager.States.SetState(family, state, duration);
        if (state == ButtonState.Release)
            _pressedSpinnerSkillFamily = null;
    }

    private void SelectNextSpinnerSkill()
    {
        var members = _inputViewModel.SpinnerMembers.ToList();
        if (!_inputViewModel.IsSpinnerSelectorOn.Value)
            return;
        var next = members[(members.FindIndex(member => member.IsSelected.Value) + 1) % members.Count];
        _inputViewModel.ScrollToSpinnerMember.Execute(next);
        HandleSpinnerSkillSelected(next);
    }

    private void HandleFloatInAirChanged(bool isFloatInAir)
    {
        if (isFloatInAir && !_isPlayerFloatInAir && _selectedSpinnerSkillFamily is { } chosen)
            _selectedSpinnerSkillFamilyBeforeFlight = chosen;
        _isPlayerFloatInAir = isFloatInAir;
    }

    /// Selects a skill that was just learnt.
    private void HandleCharacterSkillObtained(CharacterSkillObtainedSignal signal)
    {
        if ((_player ?? playerProvider.Unit) is not { } player)
            return;
        if (
            SkillsDictionary?.GetDecoder(player.Stats.Preset)?.Decoder?.GetActiveSkills(signal.SkillId, 1) is not [var learnt, ..]
            || !SpinnerFamilies.Contains(learnt.SkillFamily)
        )
            return;
        if (_inputViewModel.SpinnerMembers.FirstOrDefault(member => member.SkillFamily == learnt.SkillFamily) is { } known)
        {
            _inputViewModel.ScrollToSpinnerMember.Execute(known);
            HandleSpinnerSkillSelected(known);
        }
        else
            _selectedSpinnerSkillFamily = _pendingSelectedSpinnerSkillFamily = learnt.SkillFamily;
    }
}
