namespace Korrin.UI;

public sealed class GadgetSelectView : ComponentViewBase<GadgetSelectViewModel>
{
    public required Transform Families { get; init; }
    public required GadgetDetailsView GadgetDetailsView { get; init; }
    public required SkillTreeView GadgetSkillTreeView { get; init; }

    /// The text that says where gadgets come from, for players without any.
    public required SceneObject NoGadgets { get; init; }

    protected override void OnBind(GadgetSelectViewModel model)
    {
        ShowEach(model.GadgetFamilySelectViewModel, Families, useDi: true);
        Show(GadgetDetailsView, model.GadgetDetailsViewModel);
        Show(GadgetSkillTreeView, model.GadgetUpgradeViewModel.SkillTreeViewModel);
        Follow(
            model.HasGadgets,
            hasGadgets =>
            {
                NoGadgets.IsActive = !hasGadgets;
                GadgetSkillTreeView.SceneObject.IsActive = hasGadgets;
            }
        );
    }
}

public sealed class GadgetFamilySelectView : ComponentViewBase<GadgetFamilySelectViewModel>
{
    public required Transform Parent { get; init; }
    public required LocalizedLabel FamilyName { get; init; }

    protected override void OnBind(GadgetFamilySelectViewModel model)
    {
        FamilyName.SetTermOrRawText($"gadget_family/{model.GadgetFamilyId}");
        ShowEach(model.Gadgets, Parent, useDi: true);
    }
}

public sealed class GadgetSelectButtonView : ComponentViewBase<GadgetSelectButtonViewModel>
{
    public required Button SelectButton { get; init; }
    public required Picture Icon { get; init; }
    public required SceneObject SelectedImage { get; init; }
    public required SceneObject EquippedGadgetSlotBackgroundImage { get; init; }
    public required DotProgressView UpgradeProgress { get; init; }

    protected override void OnBind(GadgetSelectButtonViewModel model)
    {
        Show(UpgradeProgress, model.UpgradeProgress);
        Follow(model.Icon, icon => Icon.Icon = icon.Length > 0 ? icon : "plus");
        Follow(model.GadgetId, id => UpgradeProgress.SceneObject.IsActive = id.Length > 0);
        Follow(model.IsSelected, isSelected => SelectedImage.IsActive = isSelected);
        Follow(model.IsEquipped, isEquipped => EquippedGadgetSlotBackgroundImage.IsActive = isEquipped);
        OnClick(SelectButton, () => model.Select.Execute(model.GadgetId.Value));
    }
}

public sealed class GadgetDetailsView : ComponentViewBase<GadgetDetailsViewModel>
{
    /// Seconds after a gadget was equipped in which a second press does not take it off again.
    private const float SecondPressPauseSeconds = 0.8f;

    private double _taken;

    public required LocalizedLabel SkillName { get; init; }
    public required LocalizedLabel Description { get; init; }
    public required Button EquipButton { get; init; }
    public required Button UnequipButton { get; init; }
    public required Transform CombosParent { get; init; }

    protected override void OnBind(GadgetDetailsViewModel model)
    {
        Follow(model.SkillName, name => SkillName.SetTermOrRawText(name));
        Follow(model.SkillDescription, text => Description.SetTermOrRawText(text));
        Follow(
            model.IsGadgetEquip,
            isEquipped =>
            {
                EquipButton.SceneObject.IsActive = !isEquipped;
                UnequipButton.SceneObject.IsActive = isEquipped;
            }
        );
        ShowEach(model.ComboViewModels, CombosParent);
        OnClick(
            EquipButton,
            () =>
            {
                _taken = Clock.RealNow;
                model.Equip.Execute(model.GadgetId.Value);
            }
        );
        OnClick(
            UnequipButton,
            () =>
            {
                if (Clock.RealNow > _taken + SecondPressPauseSeconds)
                    model.Unequip.Execute(model.GadgetId.Value);
            }
        );
    }
}
