using R3;

namespace Korrin.UI;

/// The gadgets of one hero: which there are, which are carried, and how to upgrade them.
public sealed class GadgetSelectViewModel : ComponentViewModelBase
{
    /// The gadgets by family: of each family one can be carried.
    public ReactiveList<GadgetFamilySelectViewModel> GadgetFamilySelectViewModel { get; } = new();
    public GadgetDetailsViewModel GadgetDetailsViewModel { get; } = new();
    public GadgetUpgradeViewModel GadgetUpgradeViewModel { get; } = new();
    public ReactiveProperty<bool> HasGadgets { get; } = new();
}

public sealed class GadgetFamilySelectViewModel : ComponentViewModelBase
{
    public required GadgetFamilyId GadgetFamilyId { get; init; }

    /// The carried gadget comes first, or an empty place if none is carried.
    public ReactiveList<GadgetSelectButtonViewModel> Gadgets { get; } = new();
}

public sealed class GadgetSelectButtonViewModel : ComponentViewModelBase
{
    /// Empty for the empty place.
    public ReactiveProperty<string> GadgetId { get; } = new("");

    /// The name of an icon.
    public ReactiveProperty<string> Icon { get; } = new("");
    public ReactiveProperty<bool> IsSelected { get; } = new();
    public ReactiveProperty<bool> IsEquipped { get; } = new();
    public DotProgressViewModel UpgradeProgress { get; } = new();
    public INotifyCommand<string> Select { get; } = new NotifyCommand<string>();
}

public sealed class GadgetDetailsViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> GadgetId { get; } = new("");
    public ReactiveProperty<string> SkillName { get; } = new("");
    public ReactiveProperty<string> SkillDescription { get; } = new("");
    public ReactiveProperty<bool> IsGadgetEquip { get; } = new();
    public ReactiveList<SkillComboViewModel> ComboViewModels { get; } = new();
    public INotifyCommand<string> Equip { get; } = new NotifyCommand<string>();
    public INotifyCommand<string> Unequip { get; } = new NotifyCommand<string>();
}

public sealed class GadgetUpgradeViewModel : ComponentViewModelBase
{
    public SkillTreeViewModel SkillTreeViewModel { get; } = new();
}
