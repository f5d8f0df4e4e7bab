using R3;

namespace Korrin.UI;

public enum SkillUpgradeState
{
    Locked,
    CanUpgrade,
    MaxLevel,
}

/// What a hero or a gadget can learn, tier by tier.
public sealed class SkillTreeViewModel : ComponentViewModelBase
{
    public IReadOnlyList<IReadOnlyList<SkillViewModel>> Skills { get; set; } = [];

    /// The tiers have changed; told with the owner's id.
    public INotifyCommand<string> UpdateSkillTree { get; } = new NotifyCommand<string>();
    public SkillDetailsViewModel SkillDetailsViewModel { get; } = new();

    /// A skill has just been learnt; told with its id.
    public INotifyCommand<string> PlayObtainAnimation { get; } = new NotifyCommand<string>();

    /// The focus is on a skill, or on none of them any longer.
    public INotifyCommand<SkillViewModel?> Read { get; } = new NotifyCommand<SkillViewModel?>();

    /// The player looks at a skill; told with its id.
    public INotifyCommand<string> SelectSkillSlot { get; } = new NotifyCommand<string>();
}

public sealed class SkillViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> SkillId { get; } = new("");
    public ReactiveProperty<int> Level { get; } = new();
    public ReactiveProperty<bool> IsSelected { get; } = new();
    public ReactiveProperty<bool> IsObtained { get; } = new();

    /// True when the skill can be had for its price, now.
    public ReactiveProperty<bool> CanUpgradeSkill { get; } = new();
    public ReactiveProperty<SkillUpgradeState> SkillState { get; } = new();

    /// From 0 to 1, while it is being learnt.
    public ReactiveProperty<float> Learning { get; } = new();

    /// The name of an icon.
    public ReactiveProperty<string> Icon { get; } = new("");
    public IReadOnlyList<string> ChildrenSkills { get; set; } = [];
    public INotifyCommand<SkillViewModel> Select { get; } = new NotifyCommand<SkillViewModel>();
}

public sealed class SkillDetailsViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> SkillId { get; } = new("");
    public ReactiveProperty<string> SkillName { get; } = new("");
    public ReactiveProperty<string> SkillDescription { get; } = new("");
    public ReactiveProperty<SkillUpgradeState> SkillState { get; } = new();

    /// Why it cannot be learnt yet; a term.
    public ReactiveProperty<string> LockedReason { get; } = new("heroes_screen/Locked");
    public ReactiveList<SkillComboViewModel> ComboViewModels { get; } = new();

    /// 0 is free.
    public ReactiveProperty<int> Price { get; } = new();
    public ReactiveProperty<Sprite?> PriceIcon { get; } = new();
    public ReactiveProperty<bool> CanPay { get; } = new();
    public ReactiveProperty<bool> ObtainForPriceEnabled { get; } = new(true);
    public ReactiveProperty<bool> ObtainForAdEnabled { get; } = new(true);

    /// The time until a skill is free again; empty when one is.
    public ReactiveProperty<string> AdTimer { get; } = new("");
    public ProcessingButtonViewModel AdsButton { get; } = new();
    public IActionCommand AdsClick { get; } = new ActionCommand();
    public INotifyCommand<string> TryObtainForPrice { get; } = new NotifyCommand<string>();
}
