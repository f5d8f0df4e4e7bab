namespace Korrin.UI.ViewMediators;

/// The energy for flying, on the buttons of the skills that fly.
public sealed partial class InputPopupViewMediator
{
    private static readonly RewardedPlacementName AdPlacementRestoreEnergy = RewardedPlacementName.LowEnergyRestore;

    private const string ShortOfBreath = "hud/ShortOfBreath";
    private const float ShortOfBreathSeconds = 4;

    private bool _isAdForRestoreEnergyReady;
    private bool _isShortOfBreath;
    private bool _isOutOfBreath;

    private bool HasFlyEnergy => characterFlyEnergyController.CurrentCharacterFlyEnergy > 0;

    private void EnsureSkillFlyEnergyViewModel(SkillInputViewModel model)
    {
        if (
            !gameFeaturesConfiguration.IsCharacterFlyEnergyEnabled
            || !characterFlyEnergyController.VerticalSkillFamilies.Contains(model.SkillFamilyValue!)
        )
            return;
        if (model.EnergyModel.Value is null)
        {
            var ring = new EnergyViewModel();
            ring.Press.AddListener(() => TryShowRewarded(ring));
            model.PressWhenDisabled.AddListener(_ =>
            {
                if (gameFeaturesConfiguration.ShowRewardedOnLowEnergyPress && _isAdForRestoreEnergyReady)
                    TryShowRewarded(ring);
            });
            model.ReleaseWhenDisabled.AddListener(ReleaseButtonWhenDisabled);
            model.EnergyModel.Value = ring;
            _isAdForRestoreEnergyReady = !HasFlyEnergy;
        }
        model.SetEnabled.Execute(HasFlyEnergy);
    }

    /// Shows the energy on the buttons. It runs every frame; mostly nothing has changed.
    private void SetCurrentEnergyOnSkillButton(float energy)
    {
        // The ad is offered only for a new press: a key that is still held must be released first.
        if (energy <= 0 && !_isOutOfBreath)
            _isAdForRestoreEnergyReady = characterFlyEnergyController.VerticalSkillFamilies.All(family =>
                inputManager.States.GetActionState(family).State == ButtonState.None
            );
        _isOutOfBreath = energy <= 0;
        foreach (var family in characterFlyEnergyController.VerticalSkillFamilies.InTurn())
        {
            if (FindSkillInputModel(family) is { } model)
            {
                model.SetEnergyActiveAndValue.Execute(energy > 0, energy > 0 ? energy : 1);
                model.SetEnabled.Execute(energy > 0);
            }
            inputManager.States.GetActionState(family).IsBlocked = energy <= 0 || _lockedFamilies.Contains(family);
            if (energy <= 0)
                inputManager.Release(family);
        }
    }

    /// Offers to refill the energy. The first time the energy runs low, a notice explains the ring.
    private void SetActiveEnergyRestoreAdsButton(bool isEnabled)
    {
        foreach (var family in characterFlyEnergyController.VerticalSkillFamilies.InTurn())
            FindSkillInputModel(family)?.SetActiveEnergyRestoreAdsButton.Execute(isEnabled);
        if (isEnabled && !_isShortOfBreath && HasFlyEnergy)
            notifications.ShowNotificationAsync(ShortOfBreath, default, ShortOfBreathSeconds).Forget();
        _isShortOfBreath = isEnabled;
    }

    private void ResetFlyEnergySkillButton()
    {
        SetCurrentEnergyOnSkillButton(1);
        UpdateFlyButtonsVisibilityByIndoor();
    }

    private void UpdateFlyButtonsVisibilityByIndoor()
    {
        if (_player is not { } player)
            return;
        var isIndoor = player.HasAttribute(UnitAttributesUtility.Indoor);
        foreach (var family in characterFlyEnergyController.VerticalSkillFamilies.InTurn())
            FindSkillInputModel(family)?.IsVisible.Value =
                !(isIndoor && IsForBrooms(family))
                && !_inputViewModel.IsAllButtonsRemainHidden
                && buttonVisibilityConfiguration.IsButtonVisible(0, family)
                && CanFlyWith(family);
    }

    /// Whether the button starts a flight on a broom, which is impossible indoors. Jumping and swinging are possible everywhere.
    private bool IsForBrooms(string family) => ActiveSkills.Any(skill => skill.Family == family && skill is WizardStartFlightSkill);

    private bool CanFlyWith(string family) =>
        ActiveSkills.FirstOrDefault(skill => skill.Family == family) is { IsEnabled: true } skill
        && (!skill.HaveToSpendSkillEnergy || skill.IsEnoughSkillEnergy);

    private void ReleaseButtonWhenDisabled(string family)
    {
        _isAdForRestoreEnergyReady = true;
        if (!gameFeaturesConfiguration.ShowRewardedOnLowEnergyPress)
            Analytics.EnergyBlockedButtonPressed();
    }

    /// Shows an ad, once for each press.
    private void TryShowRewarded(EnergyViewModel ring)
    {
        _isAdForRestoreEnergyReady = false;
        if (!ring.WatchAdButton.IsProcessing.Value)
        {
            rewardedAdProcessingUiWrapper.Dispose(false);
            rewardedAdProcessingUiWrapper.Initialize(
                ring.WatchAdButton,
                new() { Placement = AdPlacementRestoreEnergy, OnSuccess = OnAdsWatched }
            );
        }
        ring.WatchAdButton.Click.Execute();
    }

    private void OnAdsWatched(string adUnitId)
    {
        characterFlyEnergyController.RestoreEnergy();
        Analytics.EnergyRefilled("Ads");
    }
}
