/*
 * Two skills that show a vignette on the screen through commands of CharacterVignetteViewModel.
 * RurorVisionPassiveSkill uses the ordinary show and hide commands and watches the unit's
 * attributes to hide the vignette during cinematics. TemporaryVignettePassiveSkill uses a separate
 * pair of commands, one when enabled and one when disabled.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class RurorVisionPassiveSkillModel : PassiveSkillModel
{
    public CharacterVignetteId VignetteId { get; init; } = new();

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RurorVisionPassiveSkill>(this, unit);
}

/// Shows the hero's vignette on the screen, except in cinematics.
public sealed class RurorVisionPassiveSkill(RurorVisionPassiveSkillModel model, IUnit unit, IPopupProvider popupProvider)
    : AbstractPassiveSkill<RurorVisionPassiveSkillModel>(model, unit)
{
    private readonly CharacterVignetteViewModel _vignette = popupProvider.Get<CharacterVignetteViewModel>(asSingle: true);
    /// <summary>
    /// Remembers the last command sent, since the view model is not asked what it shows.
    /// </summary>
    private bool _isVignetteShown;

    protected override void EnableOnUnit()
    {
        Show(true);
        Unit.State.Attributes.OnAttributesChanged += HideInCinematics;
    }

    protected override void DisableOnUnit()
    {
        // Unsubscribed before hiding, so that no later attribute change shows the vignette again.
        Unit.State.Attributes.OnAttributesChanged -= HideInCinematics;
        Show(false);
    }

    private void HideInCinematics()
    {
        // Equal values mean that the screen is wrong: a cinematic with the vignette shown, or
        // neither. Otherwise nothing is sent, so unrelated attribute changes do not repeat a
        // command.
        if (Unit.State.IsCinematicPlaying == _isVignetteShown)
            Show(!_isVignetteShown);
    }

    private void Show(bool isShown)
    {
        _isVignetteShown = isShown;
        if (isShown)
            _vignette.ShowVignette.Execute(Model.VignetteId);
        else
            _vignette.HideVignette.Execute();
    }
}

public sealed class TemporaryVignettePassiveSkillModel : PassiveSkillModel
{
    public CharacterVignetteId VignetteId { get; init; } = new();

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<TemporaryVignettePassiveSkill>(this, unit);
}

/// Shows a vignette as long as the skill is active. Afterwards the previous vignette returns.
public sealed class TemporaryVignettePassiveSkill(TemporaryVignettePassiveSkillModel model, IUnit unit, IPopupProvider popupProvider)
    : AbstractPassiveSkill<TemporaryVignettePassiveSkillModel>(model, unit)
{
    private readonly CharacterVignetteViewModel _vignette = popupProvider.Get<CharacterVignetteViewModel>(asSingle: true);

    protected override void EnableOnUnit() => _vignette.ShowTemporaryVignette.Execute(Model.VignetteId);

    /// <summary>
    /// The command takes no id, and this skill does not remember the earlier vignette; bringing it
    /// back is left to the view model.
    /// </summary>
    protected override void DisableOnUnit() => _vignette.HideTemporaryVignette.Execute();
}
