/*
 * Connects the view model of a skill with its button, its key and the panel that shows its
 * readiness. OnPrepared maps each cooldown type to a panel; during binding SetCooldownType picks
 * the current one as _reloadBase, and later values for icon, progress and charges go to that panel
 * alone. Input takes the opposite way: Press and Release send commands to the view model, chosen
 * by whether the button is enabled. Enabled and ready are separate states, the first ruling the
 * commands and the second the look.
 */
using Newtonsoft.Json;

namespace Korrin.UI;

/// A skill of the hero: how ready it is, its key, and a button for pointers and touches.
public sealed class SkillInputView : ComponentViewBase<SkillInputViewModel>
{
    private const float WithoutEnergyAlpha = 0.2f;
    private readonly Dictionary<SkillCooldownType, ReloadBase> _reloadTypes = [];
    private AnimatedImage? _animatedImage;
    private InputAction? _action;
    private bool _isEnabled;
    /// <summary>
    /// The last IsActive value, without IsUsable, so that a change of IsUsable can be combined with
    /// it again.
    /// </summary>
    private bool _isActiveSkill;
    private bool _isHeld;
    /// <summary>
    /// False while OnBind runs, so that the values delivered during binding light the icon without
    /// a flash or sound.
    /// </summary>
    private bool _isSettled;
    private ReloadBase? _reloadBase;

    public SkillInputButton? InputButton { get; init; }
    public required UiGroup MainWrapperCanvasGroup { get; init; }
    public required DefaultPanel DefaultRoot { get; init; }
    public required CooldownPanel CooldownRoot { get; init; }
    public required ChargePanel ChargeRoot { get; init; }
    public required UltimatePanel UltimatePanel { get; init; }
    public required PassiveCooldownPanel PassiveCooldownPanel { get; init; }

    /// Shown while the skill is held, by key, pointer or finger.
    public SceneObject? ArrowedBackground { get; init; }
    public ImprovementPanel? ImprovementRoot { get; init; }
    public required EnergyPanel EnergyRoot { get; init; }
    public KeyPrompt? Prompt { get; init; }
    public SkillTutorialTargetObjectView? TutorialTarget { get; init; }
    public string SkillFamily { get; private set; } = "";
    /// <summary>
    /// Taken from DefaultRoot whichever panel is shown.
    /// </summary>
    public Vector3 WorldPosition => DefaultRoot.Transform.Position;
    public Vector3 ImprovementWorldPosition => ImprovementRoot?.WorldPosition ?? WorldPosition;

    [JsonIgnore]
    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            _isEnabled = value;
            _animatedImage?.IsEnabled = value;
        }
    }

    /// <summary>
    /// Called in every frame of a hold, because InputButton raises OnPress that often, so the
    /// command is repeated too.
    /// </summary>
    public void Press()
    {
        if (ViewModel is not { } model)
            return;
        if (_isEnabled)
            model.Press.Execute(SkillFamily);
        else
            model.PressWhenDisabled.Execute(SkillFamily);
        // Read after the command, so a button that the command has just disabled does not count as
        // held. A press on a disabled button never lights the background.
        _isHeld = _isEnabled;
    }

    public void Release()
    {
        // Cleared before the check of the view model, so that the background goes dark even on an
        // unbound button.
        _isHeld = false;
        if (ViewModel is not { } model)
            return;
        // Decided by the state at the moment of release: if the button was disabled during the
        // hold, ReleaseWhenDisabled is sent.
        if (_isEnabled)
            model.Release.Execute(SkillFamily);
        else
            model.ReleaseWhenDisabled.Execute(SkillFamily);
    }

    public void Reset() => Release();

    public void DisableImprovement()
    {
        ImprovementRoot?.Disable();
        EnergyRoot.Disable();
    }

    protected override void OnPrepared()
    {
        // SetCooldownType looks panels up without a fallback, so a new cooldown type needs an
        // entry here or binding throws.
        _reloadTypes[SkillCooldownType.None] = DefaultRoot;
        _reloadTypes[SkillCooldownType.Cooldown] = CooldownRoot;
        _reloadTypes[SkillCooldownType.Charges] = ChargeRoot;
        _reloadTypes[SkillCooldownType.Ultimate] = UltimatePanel;
        _reloadTypes[SkillCooldownType.PassiveCooldown] = PassiveCooldownPanel;
        ImprovementRoot?.Disable();
        EnergyRoot.Disable();
    }

    /// The kind of panel is bound first, because the icon and the readiness are set on that panel.
    protected override void OnBind(SkillInputViewModel model)
    {
        _isSettled = false;
        Follow(model.ImprovementModel, BindImprovement);
        Follow(model.CooldownType, SetCooldownType);
        Follow(model.SkillFamily, SetFamily);
        Follow(model.Icon, icon => _reloadBase?.SetSprite(icon));
        Follow(model.IsActive, isActive => SetIsActive(isActive, _isSettled));
        Follow(model.IsUsable, _ => SetIsActive(_isActiveSkill, _isSettled));
        Follow(model.IsActiveCooldown, isShown => _reloadBase?.IsActive = isShown);
        Follow(model.IsVisible, isVisible => SceneObject.IsActive = isVisible);
        Follow(model.IsEnabled, isEnabled => IsEnabled = isEnabled);
        Obey(model.SetCooldown, (progress, duration) => _reloadBase?.SetCooldown(progress, duration));
        Obey(model.SetCharges, (progress, most) => _reloadBase?.SetCharges(progress, most));
        Obey(model.SetFillProgress, progress => _reloadBase?.SetFillProgress(progress));
        Obey(model.SetStartData, (now, most) => _reloadBase?.SetStartData(now, most));
        Follow(model.EnergyModel, BindEnergy);
        Obey(model.SetEnabled, isEnabled => IsEnabled = isEnabled);
        Obey(model.SetEnergyActiveAndValue, SetEnergyActiveAndValue);
        Obey(model.SetActiveEnergyRestoreAdsButton, EnergyRoot.SetAdsButtonActive);
        _isSettled = true;
        if (InputButton is null)
            return;
        InputButton.OnPress += Press;
        InputButton.OnRelease += Release;
        // Without this, binding again would add the handlers a second time, and one touch would
        // send each command twice.
        OnUnbinding(() =>
        {
            InputButton.OnPress -= Press;
            InputButton.OnRelease -= Release;
        });
    }

    protected override void OnUnbind()
    {
        ImprovementRoot?.Unbind();
        EnergyRoot.Unbind();
    }

    protected override void OnStarted()
    {
        _animatedImage = Find<AnimatedImage>();
        // Looks like an assignment to itself, but the setter passes the value on to
        // _animatedImage, which was still null if IsEnabled was set earlier.
        IsEnabled = _isEnabled;
    }

    /// <summary>
    /// Applies the readiness again when the button is shown, but not as news, so it does not flash.
    /// </summary>
    protected override void OnEnabled() => SetIsActive(ViewModel?.IsActive.Value ?? _isActiveSkill, isNews: false);

    /// The button lights up as well when its key is held.
    protected override void OnFrame()
    {
        // While the clock stands still, a key on a disabled button sends nothing.
        if (!_isEnabled && Clock.Delta > 0)
            PressKeyWhenDisabled();
        if (ArrowedBackground is null)
            return;
        // _isHeld covers pointers and touches. An enabled button's key does not go through Press
        // here, so it is read directly.
        var isHeld = _isHeld || _isEnabled && _action is { IsDown: true };
        if (ArrowedBackground.IsActive != isHeld)
            ArrowedBackground.IsActive = isHeld;
    }

    /// <summary>
    /// Otherwise the background would still be lit when the button is shown again.
    /// </summary>
    protected override void OnDisabled() => _isHeld = false;

    /// An enabled button is pressed by its key elsewhere. On a disabled button the key does the same as a touch.
    private void PressKeyWhenDisabled()
    {
        if (_action is { IsDown: true })
            Press();
        else if (_action is { IsReleased: true })
            Release();
    }

    private void SetFamily(string? family)
    {
        SkillFamily = family ?? "";
        TutorialTarget?.TutorialTargetObjectTag = SkillFamily;
        // A family without an action of the same name in the input map has no key; its prompt is
        // hidden and key checks are skipped.
        _action = Input.Map.Actions.ContainsKey(SkillFamily) ? Input.Action(SkillFamily) : null;
        if (Prompt is null)
            return;
        Prompt.SceneObject.IsActive = _action is not null;
        Prompt.Action = SkillFamily;
    }

    private void SetCooldownType(SkillCooldownType type)
    {
        // All panels are switched off first, so that exactly one is visible whatever was shown
        // before.
        foreach (var panel in _reloadTypes.Values)
            panel.SetWrapperActive(false);
        _reloadBase = _reloadTypes[type];
        _reloadBase.SetWrapperActive(true);
        // The new panel takes over the icon and the readiness.
        _reloadBase.SetSprite(ViewModel!.Icon.Value);
        SetIsActive(_isActiveSkill, isNews: false);
    }

    private void SetIsActive(bool isActive, bool isNews)
    {
        _isActiveSkill = isActive;
        // The skill looks ready only if it is both active and usable; without a view model it
        // counts as usable. If an active skill becomes unusable, the panel dims, and it lights up
        // again when IsUsable returns to true.
        isActive &= ViewModel?.IsUsable.Value != false;
        Prompt?.IsDim = !isActive;
        if (_reloadBase is null)
            return;
        _reloadBase.SetSpriteActive(isActive, isNews);
        // Of the panels, only UltimatePanel reacts to this.
        _reloadBase.SetAnimationActive(isActive);
    }

    private void BindImprovement(SkillImprovementViewModel? model)
    {
        // A null model leaves the badge as it is.
        if (model is null || ImprovementRoot is null)
            return;
        ImprovementRoot.Unbind();
        ImprovementRoot.Bind(model);
    }

    private void BindEnergy(EnergyViewModel? model)
    {
        if (model is null)
            return;
        EnergyRoot.Unbind();
        EnergyRoot.Bind(model);
    }

    private void SetEnergyActiveAndValue(bool isActive, float progress)
    {
        // Without energy the main part of the button fades to 0.2, while the ring turns to its
        // inactive colour and pulses.
        MainWrapperCanvasGroup.Alpha = isActive ? 1 : WithoutEnergyAlpha;
        EnergyRoot.SetActiveState(isActive);
        EnergyRoot.SetProgress(progress);
    }
}
