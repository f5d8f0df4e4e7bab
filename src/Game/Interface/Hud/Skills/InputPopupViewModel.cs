using R3;

namespace Korrin.UI;

/// How the skill buttons are arranged.
public enum SkillsViewVariantName
{
    LargeButtons,
    SingleActionButton,
}

/// The player's controls on the screen. The view writes the touches here once a frame, and reads from here what to show.
public sealed class InputPopupViewModel : PopupViewModelBase
{
    public VehicleInputViewModel VehicleInput { get; } = new();

    /// The area where a finger turns the camera; set by the view.
    public SceneObject? RotationArea { get; set; }
    public INotifyCommand<bool> SetHeroSenseButtonVisibility { get; } = new NotifyCommand<bool>();
    public ReactiveProperty<bool> IsHeroSenseButtonActive { get; } = new();

    /// False while the hero sense recharges after its use.
    public ReactiveProperty<bool> IsHeroSenseReady { get; } = new(true);
    public ReactiveProperty<bool> IsHeroSenseButtonAnimationPlayed { get; } = new();
    public IActionCommand NodHeroSenseButton { get; } = new ActionCommand();
    public IActionCommand OnHeroSenseButtonClick { get; } = new ActionCommand();
    public ReactiveProperty<bool> IsPerformanceTrackingDataEnabled { get; } = new();
    public ReactiveProperty<string?> PerformanceTrackingData { get; } = new();

    /// The stick's place while no finger touches it.
    public ReactiveProperty<Vector2> JoystickPosition { get; } = new();
    public ReactiveProperty<bool> IsOnVehicle { get; } = new();
    public ReactiveProperty<bool> IsMounted { get; } = new();
    public IActionCommand GetOff { get; } = new ActionCommand();
    public ReactiveProperty<bool> IsHeightControlEnabled { get; } = new();

    /// Height for flying heroes: (0, 1) up, (0, -1) down.
    public ReactiveProperty<Vector2> HeightControlValue { get; } = new();
    public ReactiveProperty<Vector2> Direction { get; } = new();

    /// How far a finger has turned the camera since the last frame.
    public ReactiveProperty<Vector2> Rotation { get; } = new();
    public ReactiveProperty<bool> IsScreenTouched { get; } = new();
    public ReactiveProperty<bool> IsMovementJoystickTouched { get; } = new();
    public ReactiveProperty<SkillsViewVariantName> CurrentSkillsViewVariantName { get; } = new();
    public ReactiveList<SkillInputViewModel> Skills { get; } = new();
    public ReactiveList<InputSkillSpinnerViewModel> SpinnerMembers { get; } = new();
    public ReactiveProperty<bool> IsSpinnerSelectorOn { get; } = new();
    public INotifyCommand<InputSkillSpinnerViewModel> ScrollToSpinnerMember { get; } = new NotifyCommand<InputSkillSpinnerViewModel>();
    public IActionCommand Clear { get; } = new ActionCommand();
    public IActionCommand SetAllButtonsEnabled { get; } = new ActionCommand();
    public IActionCommand SetAllButtonsDisabled { get; } = new ActionCommand();
    public IActionCommand SetJoystickEnabled { get; } = new ActionCommand();
    public IActionCommand SetJoystickDisabled { get; } = new ActionCommand();
    public IActionCommand HideAllButtons { get; } = new ActionCommand();
    public IActionCommand ShowAllButtons { get; } = new ActionCommand();

    /// Ends every touch that is being followed.
    public IActionCommand ReleaseInput { get; } = new ActionCommand();
    public IActionCommand PlayHaptic { get; } = new ActionCommand();
    public IActionCommand RefreshButtonsVisibility { get; } = new ActionCommand();

    /// Executed when another skill has come to the middle of the wheel.
    public IActionCommand OnUpdateView { get; } = new ActionCommand();
    public INotifyCommand<IReadOnlyList<string>> SetButtonsEnabled { get; } = new NotifyCommand<IReadOnlyList<string>>();
    public INotifyCommand<string> EnableSingleActionButton { get; } = new NotifyCommand<string>();
    public IActionCommand DisableSingleActionButton { get; } = new ActionCommand();
    public INotifyCommand<string> SetSingleActionButtonSkillFamily { get; } = new NotifyCommand<string>();
    public bool IsAllButtonsRemainHidden { get; set; }

    /// From 0 to 1.
    public INotifyCommand<float> SetCurrentEnergyOnSkillButton { get; } = new NotifyCommand<float>();
    public INotifyCommand<bool> SetActiveEnergyRestoreAdsButton { get; } = new NotifyCommand<bool>();
    public IActionCommand RestoreEnergySkillButton { get; } = new ActionCommand();

    /// The positions of each family's button and badge, as targets for icons that fly there.
    public Dictionary<string, Vector3> SkillButtonWorldPositions { get; } = [];
    public Dictionary<string, Vector3> ImprovementPanelWorldPositions { get; } = [];
    public Vector3 SpinnerCenterWorldPosition { get; set; }

    public void SetSingleActionButton(bool isOn, string skillFamily)
    {
        if (isOn)
            EnableSingleActionButton.Execute(skillFamily);
        else
            DisableSingleActionButton.Execute();
    }
}
