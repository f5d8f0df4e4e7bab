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

    /// Executed with the owner's id when the tiers have changed.
    public INotifyCommand<string> UpdateSkillTree { get; } = new NotifyCommand<string>();
    public SkillDetailsViewModel SkillDetailsViewModel { get; } = new();

    /// Executed with the skill's id when it was just learnt.
    public INotifyCommand<string> PlayObtainAnimation { get; } = new NotifyCommand<string>();

    /// Executed when the focus moves to a skill; null when it leaves them.
    public INotifyCommand<SkillViewModel?> Read { get; } = new NotifyCommand<SkillViewModel?>();

    /// Executed with the skill's id when the player selects it.
    public INotifyCommand<string> SelectSkillSlot { get; } = new NotifyCommand<string>();
}

public sealed class SkillViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> SkillId { get; } = new("");
    public ReactiveProperty<int> Level { get; } = new();
    public ReactiveProperty<bool> IsSelected { get; } = new();
    public ReactiveProperty<bool> IsObtained { get; } = new();

    /// True when the player can buy the skill now.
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
    public ReactiveList<SkillComboViewModel> ComboViewModels { get; } = new();

    /// 0 is free.
    public ReactiveProperty<int> Price { get; } = new();
    public ReactiveProperty<Sprite?> PriceIcon { get; } = new();
    public ReactiveProperty<bool> CanPay { get; } = new();
    public ReactiveProperty<bool> ObtainForPriceEnabled { get; } = new(true);
    public ReactiveProperty<bool> ObtainForAdEnabled { get; } = new(true);

    /// The time until a skill can be learnt for free again; empty when that is possible now.
    public ReactiveProperty<string> AdTimer { get; } = new("");
    public ProcessingButtonViewModel AdsButton { get; } = new();
    public IActionCommand AdsClick { get; } = new ActionCommand();
    public INotifyCommand<string> TryObtainForPrice { get; } = new NotifyCommand<string>();
}
