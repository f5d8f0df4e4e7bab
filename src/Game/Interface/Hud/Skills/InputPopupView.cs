/*
 * Joins the on-screen controls to their model in both directions. OnBind lets the model's values
 * and commands drive the widgets, while OnLateFrame copies the sticks, height buttons and button
 * positions back into the model. Skill buttons are handed to the current layout variant, so a
 * variant has to be chosen before skills or button commands arrive. The skill wheel is filled from
 * its own member lists, and UpdateSpinner alone decides whether it is visible, from the selector,
 * the vehicle, the hidden flag and the member count.
 */
namespace Korrin.UI;

/// The controls over the world: skill buttons with their keys, and for touch screens a stick, an area that turns the camera, and more.
public sealed class InputPopupView : PopupViewBase<InputPopupViewModel>
{
    private const int MinSpinnerItemsCount = 4;
    private const float DisabledAlpha = 0.5f;
    /// <summary>
    /// One member for each family. _spinnerMembers is built from this list and may repeat its
    /// entries to fill the wheel.
    /// </summary>
    private readonly List<InputSkillSpinnerViewModel> _spinnerSourceMembers = [];
    private readonly List<InputSkillSpinnerViewModel> _spinnerMembers = [];
    private readonly CoroutineContainer _spinnerScrollTo = new();
    /// <summary>
    /// Null until SwitchVariant has run for the first time; the commands that use it with "!" rely
    /// on that.
    /// </summary>
    private InputPopupSkillsViewVariant? _currentSkillsViewVariant;
    private bool _isSpinnerSelectorOn;
    /// <summary>
    /// Remembered so that mounting or a change in the wheel does not bring controls back while all
    /// buttons are hidden.
    /// </summary>
    private bool _areButtonsHidden;

    public required SceneObject NonVehicleInputGameObject { get; init; }
    public required Joystick Joystick { get; init; }
    public required RotationJoystick RotationJoystick { get; init; }
    public List<SkillsViewVariant> SkillsViewVariants { get; init; } = [];
    public required HeroSenseInputView HeroSense { get; init; }
    public required Label PerformanceTrackingData { get; init; }
    public required SceneObject HeightControlsRoot { get; init; }
    public required HoldPanel HeightControlUp { get; init; }
    public required HoldPanel HeightControlDown { get; init; }
    public required InputSkillLoopingSpinner SkillSpinner { get; init; }
    public required Button GetOffButton { get; init; }
    public VehicleInputView? Vehicle { get; init; }
    public IReadOnlyList<InputSkillSpinnerViewModel> SpinnerMembers => _spinnerMembers;

    /// <summary>
    /// The index counts the filled wheel, repeats included, so several views can share one model.
    /// It must be below SpinnerMembers.Count.
    /// </summary>
    public InputSkillSpinnerView CreateInputSkillSpinnerView(int itemIndex, Transform parent) =>
        (InputSkillSpinnerView)ComponentFactory!.Get(_spinnerMembers[itemIndex], parent, useDi: true);

    /// Touches end with the window: fingers may still be down.
    public override void Hide(Action? completeAction)
    {
        ReleaseInput();
        base.Hide(completeAction);
    }

    protected override void OnBind(InputPopupViewModel model)
    {
        SkillSpinner.SetInputPopupView(this);
        Obey(model.SetHeroSenseButtonVisibility, isVisible => HeroSense.IsVisible = isVisible);
        Follow(model.IsHeroSenseButtonActive, isActive => HeroSense.IsActive = isActive);
        Follow(model.IsHeroSenseReady, isReady => HeroSense.Button.IsInteractive = isReady);
        Follow(model.IsHeroSenseButtonAnimationPlayed, HeroSense.PlayAnimation);
        Obey(model.NodHeroSenseButton, HeroSense.Nod);
        Follow(model.IsPerformanceTrackingDataEnabled, isShown => PerformanceTrackingData.SceneObject.IsActive = isShown);
        Follow(model.PerformanceTrackingData, text => PerformanceTrackingData.Text = text ?? "");
        Follow(model.JoystickPosition, position => Joystick.InitialAnchoredPosition = position);
        Follow(
            model.IsOnVehicle,
            isOnVehicle =>
            {
                NonVehicleInputGameObject.IsActive = !isOnVehicle;
                Vehicle?.SceneObject.IsActive = isOnVehicle;
                UpdateSpinner();
            }
        );
        Follow(model.IsMounted, _ => UpdateGetOff());
        OnClick(GetOffButton, model.GetOff);
        Follow(model.IsHeightControlEnabled, isEnabled => HeightControlsRoot.IsActive = isEnabled);
        // Must stay ahead of Skills: members that are already in the list go to AddSkill, which
        // needs a current variant.
        Follow(model.CurrentSkillsViewVariantName, SwitchVariant);
        Follow(model.Skills, AddSkill, RemoveSkill);
        Follow(model.SpinnerMembers, AddSpinnerMember, RemoveSpinnerMember);
        Follow(
            model.IsSpinnerSelectorOn,
            isOn =>
            {
                _isSpinnerSelectorOn = isOn;
                UpdateSpinner();
            }
        );
        Obey(model.Clear, Clear);
        Obey(model.SetAllButtonsEnabled, () => SetAllEnabled(true));
        Obey(model.SetAllButtonsDisabled, () => SetAllEnabled(false));
        Obey(model.SetJoystickEnabled, () => SetJoystickEnabled(true));
        Obey(model.SetJoystickDisabled, () => SetJoystickEnabled(false));
        Obey(model.HideAllButtons, () => ShowAll(false));
        Obey(model.ShowAllButtons, () => ShowAll(true));
        Obey(model.ReleaseInput, ReleaseInput);
        Obey(model.SetButtonsEnabled, families => _currentSkillsViewVariant!.SetButtonsEnabled(families));
        Obey(model.SetSingleActionButtonSkillFamily, family => _currentSkillsViewVariant!.SetSingleActionButtonSkillFamily(family));
        Obey(model.ScrollToSpinnerMember, member => _spinnerScrollTo.Start(ScrollToSpinnerMember(member)));
        model.RotationArea = RotationJoystick.SceneObject;
        OnClick(HeroSense.Button, model.OnHeroSenseButtonClick);
        HeroSense.OnPlayHaptic += model.PlayHaptic.Execute;
        SkillSpinner.OnUpdateViewEvent += model.OnUpdateView.Execute;
        // These two are plain events, so they are detached by hand; a second binding would
        // otherwise leave the old model's commands attached.
        OnUnbinding(() =>
        {
            HeroSense.OnPlayHaptic -= model.PlayHaptic.Execute;
            SkillSpinner.OnUpdateViewEvent -= model.OnUpdateView.Execute;
        });
        Vehicle?.Bind(model.VehicleInput);
    }

    protected override void OnUnbind()
    {
        // A scroll may still be waiting for the wheel and must not move it after unbinding.
        _spinnerScrollTo.Stop();
        if (ViewModel!.IsSpinnerSelectorOn.Value)
            SkillSpinner.Reset(0);
        Vehicle?.Unbind();
    }

    /// Writes this frame's touches into the model.
    protected override void OnLateFrame()
    {
        if (ViewModel is not { } model)
            return;
        model.Direction.Value = Joystick.Direction;
        model.Rotation.Value = RotationJoystick.InputRotation;
        model.IsScreenTouched.Value = RotationJoystick.IsDrag;
        model.IsMovementJoystickTouched.Value = Joystick.IsTouched;
        // The turn has just been handed to the model; without this reset the same drag would turn
        // the camera again in the next frame.
        RotationJoystick.InputRotation = Vector2.Zero;
        // Up wins when both panels are held, giving (0, 1); with neither held the value returns to
        // (0, 0).
        model.HeightControlValue.Value = new(
            0,
            HeightControlUp.IsHold.Value ? 1
                : HeightControlDown.IsHold.Value ? -1
                : 0
        );
        _currentSkillsViewVariant?.UpdateTargetPositionsIfDirty(model.SkillButtonWorldPositions, model.ImprovementPanelWorldPositions);
        if (SkillSpinner.IsWorking && SkillSpinner.TryGetCenterWorldPosition(out var center))
            model.SpinnerCenterWorldPosition = center;
    }

    private void AddSkill(SkillInputViewModel model) => _currentSkillsViewVariant!.AddSkill(ComponentFactory!, model);

    private void RemoveSkill(SkillInputViewModel model) => _currentSkillsViewVariant!.RemoveSkill(ComponentFactory!, model);

    /// <summary>
    /// Throws when no variant has this name. Skills are not carried over: from here on, AddSkill
    /// and RemoveSkill work on the new layout only.
    /// </summary>
    private void SwitchVariant(SkillsViewVariantName name)
    {
        foreach (var variant in SkillsViewVariants)
            variant.View.SceneObject.IsActive = false;
        _currentSkillsViewVariant = SkillsViewVariants.First(variant => variant.Name == name).View;
        _currentSkillsViewVariant.SceneObject.IsActive = true;
    }

    private void Clear()
    {
        _currentSkillsViewVariant!.ClearSlots(ComponentFactory!);
        // ClearSlots leaves the prepared buttons visible, so they are hidden in a separate step.
        _currentSkillsViewVariant.HidePreparedButtons();
        HeroSense.IsVisible = false;
        _spinnerSourceMembers.Clear();
        _spinnerMembers.Clear();
        UpdateSpinner();
    }

    private void SetAllEnabled(bool areEnabled)
    {
        if (areEnabled)
            _currentSkillsViewVariant!.SetAllButtonsEnabled();
        else
            _currentSkillsViewVariant!.SetAllButtonsDisabled();
        SkillSpinner.IsOn = areEnabled;
        SetJoystickEnabled(areEnabled);
    }

    private void SetJoystickEnabled(bool isEnabled)
    {
        Joystick.IsEnabled = isEnabled;
        Joystick.Find<UiGroup>()?.Alpha = isEnabled ? 1 : DisabledAlpha;
    }

    private void ShowAll(bool areShown)
    {
        // Set first, because UpdateGetOff and UpdateSpinner below read it.
        _areButtonsHidden = !areShown;
        if (areShown)
            _currentSkillsViewVariant!.ShowAllButtons();
        else
            _currentSkillsViewVariant!.HideAllButtons();
        HeroSense.IsVisible = areShown;
        UpdateGetOff();
        UpdateSpinner();
        SetJoystickEnabled(areShown);
    }

    private void UpdateGetOff() => GetOffButton.SceneObject.IsActive = ViewModel!.IsMounted.Value && !_areButtonsHidden;

    private void ReleaseInput()
    {
        // A made-up release event, so that both sticks let go as if the finger had been lifted.
        var nobody = new PointerEvent(PointerKind.Up, 0, default);
        Joystick.OnPointerUp(nobody);
        RotationJoystick.OnPointerUp(nobody);
        SkillSpinner.CompleteInterruptedDrag();
        // Hide can come before any variant was chosen, hence the null check.
        _currentSkillsViewVariant?.ResetButtons();
    }

    private void AddSpinnerMember(InputSkillSpinnerViewModel member)
    {
        if (!_spinnerSourceMembers.Exists(known => known.SkillFamily == member.SkillFamily))
            _spinnerSourceMembers.Add(member);
        RebuildSpinner();
    }

    private void RemoveSpinnerMember(InputSkillSpinnerViewModel member)
    {
        // The family is removed as a whole, but RebuildSpinner reads the model again: if another
        // member of that family is still listed there, it takes the place.
        if (_spinnerSourceMembers.RemoveAll(known => known.SkillFamily == member.SkillFamily) > 0)
            RebuildSpinner();
    }

    /// Fills the wheel with one skill of each family, in the model's order, and repeats them until it is full.
    private void RebuildSpinner()
    {
        // With an empty model list the view's own list is kept as it is, so the last removal
        // really leaves the wheel empty.
        if (ViewModel is { SpinnerMembers.Count: > 0 } model)
        {
            _spinnerSourceMembers.Clear();
            foreach (var member in model.SpinnerMembers)
                if (!_spinnerSourceMembers.Exists(known => known.SkillFamily == member.SkillFamily))
                    _spinnerSourceMembers.Add(member);
        }
        _spinnerMembers.Clear();
        _spinnerMembers.AddRange(_spinnerSourceMembers);
        // The list already holds one full round, so the repeats start again at the first member:
        // A, B becomes A, B, A, B, and A, B, C becomes A, B, C, A. The check for an empty source
        // prevents a remainder by zero.
        for (var i = 0; _spinnerSourceMembers.Count > 0 && _spinnerMembers.Count < MinSpinnerItemsCount; i++)
            _spinnerMembers.Add(_spinnerSourceMembers[i % _spinnerSourceMembers.Count]);
        UpdateSpinner();
        SkillSpinner.ChangeItemsCountWithChecks(_spinnerMembers.Count);
    }

    private void UpdateSpinner()
    {
        // After a rebuild the count is either 0 or at least MinSpinnerItemsCount, so a single
        // skill, repeated four times, still shows the wheel and only an empty one is hidden by the
        // last condition.
        var isShown = _isSpinnerSelectorOn && !_areButtonsHidden && NonVehicleInputGameObject.IsActive && _spinnerMembers.Count > 1;
        SkillSpinner.IsOn = isShown;
        SkillSpinner.SceneObject.IsActive = isShown;
    }

    /// Waits two frames before scrolling, because a list that has just become active must be laid out first.
    private Routine ScrollToSpinnerMember(InputSkillSpinnerViewModel member)
    {
        // Waits as long as the wheel is off; OnUnbind ends the wait if it never starts.
        yield return Wait.Until(() => SkillSpinner.IsWorking);
        yield return Wait.Frame;
        yield return Wait.Frame;
        // Asked again, since the wheel may have been switched off during the two frames.
        if (SkillSpinner.IsWorking)
            SkillSpinner.TryScrollTo(SkillSpinner.GetPreferredIndex(member));
    }
}
