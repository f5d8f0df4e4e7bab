using R3;

namespace Korrin.UI;

/// What a skill button shows around its icon.
public enum SkillCooldownType
{
    None,
    Cooldown,
    Charges,
    Ultimate,
    PassiveCooldown,
}

/// One skill button. Two models of one family are equal; a model without a family equals nothing, not even itself.
public sealed class SkillInputViewModel : ComponentViewModelBase, IEquatable<SkillInputViewModel>
{
    public ReactiveProperty<SkillImprovementViewModel?> ImprovementModel { get; } = new();
    public ReactiveProperty<SkillCooldownType> CooldownType { get; } = new();
    public ReactiveProperty<string?> SkillFamily { get; } = new();
    public ReactiveProperty<Sprite?> Icon { get; } = new();

    /// True when the skill is ready to use.
    public ReactiveProperty<bool> IsActive { get; } = new();

    /// True when a press would have an effect: the skill is learnt and has a target.
    public ReactiveProperty<bool> IsUsable { get; } = new(true);

    /// Whether progress is shown.
    public ReactiveProperty<bool> IsActiveCooldown { get; } = new();
    public ReactiveProperty<bool> IsVisible { get; } = new();
    public ReactiveProperty<bool> IsEnabled { get; } = new(true);

    /// Progress from 0 to 1, and the whole duration in seconds.
    public INotifyCommand<float, float> SetCooldown { get; } = new NotifyCommand<float, float>();

    /// Progress from 0 to 1, and the maximal number of charges.
    public INotifyCommand<float, float> SetCharges { get; } = new NotifyCommand<float, float>();
    public INotifyCommand<float> SetFillProgress { get; } = new NotifyCommand<float>();

    /// The present and the maximal number of charges.
    public INotifyCommand<float, float> SetStartData { get; } = new NotifyCommand<float, float>();
    public ReactiveProperty<EnergyViewModel?> EnergyModel { get; } = new();
    public INotifyCommand<bool> SetEnabled { get; } = new NotifyCommand<bool>();
    public INotifyCommand<bool, float> SetEnergyActiveAndValue { get; } = new NotifyCommand<bool, float>();
    public INotifyCommand<bool> SetActiveEnergyRestoreAdsButton { get; } = new NotifyCommand<bool>();

    /// Executed with the family in every frame while the button is held.
    public INotifyCommand<string> Press { get; } = new NotifyCommand<string>();
    public INotifyCommand<string> Release { get; } = new NotifyCommand<string>();
    public INotifyCommand<string> PressWhenDisabled { get; } = new NotifyCommand<string>();
    public INotifyCommand<string> ReleaseWhenDisabled { get; } = new NotifyCommand<string>();
    public string? SkillFamilyValue => SkillFamily.Value;

    public bool Equals(SkillInputViewModel? other) => SkillFamilyValue is { } family && family == other?.SkillFamilyValue;

    public override bool Equals(object? obj) => Equals(obj as SkillInputViewModel);

    public override int GetHashCode() => SkillFamilyValue?.GetHashCode() ?? 0;
}

/// The badge of a temporary improvement of a skill.
public sealed class SkillImprovementViewModel : ComponentViewModelBase, IEquatable<SkillImprovementViewModel>
{
    public ReactiveProperty<bool> IsActive { get; } = new();
    public string? SkillFamily { get; set; }
    public Sprite? Icon { get; set; }

    public bool Equals(SkillImprovementViewModel? other) => SkillFamily is { } family && family == other?.SkillFamily;

    public override bool Equals(object? obj) => Equals(obj as SkillImprovementViewModel);

    public override int GetHashCode() => SkillFamily?.GetHashCode() ?? 0;
}

/// The energy for flying, shown around the buttons that use it.
public sealed class EnergyViewModel : ComponentViewModelBase
{
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    public IActionCommand Press { get; } = new ActionCommand();
}
