using R3;

namespace Korrin.UI.ViewMediators;

/// Shows the gadgets of the selected hero, and equips or unequips them.
public sealed class GadgetSelectViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewGadgetSelectionProvider gadgetSelection,
    IViewCharacterSelectionProvider characterSelection,
    IGadgetProvider gadgetProvider,
    ICharacterProvider characterProvider,
    IGadgetService gadgetService,
    IGadgetSkillConfiguration gadgetSkillConfiguration,
    IGadgetSkillService gadgetSkillService,
    ISkillProvider skillProvider,
    ISignalObservable signalObservable,
    ITutorialService tutorialService
) : IHeroesScreenPart, INeedInitialize
{
    private HeroesScreenViewModel _screen = null!;
    private IDisposable? _tabListener;
    private GadgetSelectViewModel _viewModel = null!;

    private GadgetDetailsViewModel Details => _viewModel.GadgetDetailsViewModel;
    private GadgetSet Gadgets => characterProvider.Get(characterSelection.SelectedCharacterId!).GadgetSet;

    public void Initialize()
    {
        _screen = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);
        _viewModel = _screen.GadgetSelectViewModel;
        Details.Equip.AddListener(id => Change(() => gadgetService.ForceEquipGadget(new(id))));
        Details.Unequip.AddListener(id => Change(() => gadgetService.UnequipGadget(new(id))));
    }

    public void Enable()
    {
        characterSelection.CharacterSelected += ShowHero;
        gadgetSelection.GadgetSelected += Open;
        signalObservable.Subscribe<GadgetSkillObtainedSignal>(Refresh);
        ShowHero(characterSelection.SelectedCharacterId!);
        _tabListener = _screen.CurrentTabType.Skip(1).Where(tab => tab == TabType.Gadgets).Subscribe(_ => ReportOpening());
    }

    public void Disable()
    {
        characterSelection.CharacterSelected -= ShowHero;
        gadgetSelection.GadgetSelected -= Open;
        signalObservable.Unsubscribe<GadgetSkillObtainedSignal>(Refresh);
        _tabListener?.Dispose();
    }

    private void ReportOpening()
    {
        Analytics.GadgetScreenOpened(characterSelection.SelectedCharacterId!.ToString()!);
        ReportUpgrades();
    }

    /// Reports that a gadget's upgrades are visible: they are shown only on this page.
    private void ReportUpgrades()
    {
        if (_screen.CurrentTabType.Value != TabType.Gadgets || gadgetSelection.SelectedGadgetId is not { } id)
            return;
        Analytics.GadgetUpgradeScreenOpened(characterSelection.SelectedCharacterId!.ToString()!, id.ToString()!);
        // A player who cannot pay for an upgrade yet still has that lesson ahead.
        if (gadgetSkillConfiguration.GetAllSkills(id).Any(skill => gadgetSkillService.CanObtain(skill, isForFree: false)))
            tutorialService.AddEvent(TutorialEventId.SeenGadgetUpgrades);
    }

    private void Open(GadgetId? id)
    {
        ShowDetails(id);
        ReportUpgrades();
    }

    private void ShowHero(CharacterId _)
    {
        Refresh();
        gadgetSelection.SelectGadget((Gadgets.EquippedGadgets.FirstOrDefault() ?? Gadgets.Gadgets.FirstOrDefault())?.Id);
    }

    private void Change(Action change)
    {
        var looked = gadgetSelection.SelectedGadgetId;
        change();
        Refresh();
        ShowDetails(looked);
    }

    private void Refresh()
    {
        var gadgets = Gadgets;
        _viewModel.HasGadgets.Value = gadgets.Gadgets.Count > 0;
        _viewModel.GadgetFamilySelectViewModel.Show(gadgets.GadgetFamilyIds.Select(family => Make(gadgets, family)));
        Mark(gadgetSelection.SelectedGadgetId);
    }

    private GadgetFamilySelectViewModel Make(GadgetSet gadgets, GadgetFamilyId family)
    {
        var row = new GadgetFamilySelectViewModel { GadgetFamilyId = family };
        var owned = gadgets.GetGadgetsByFamily(family);
        if (!owned.Any(gadget => gadgets.IsGadgetEquipped(gadget.Id)))
            row.Gadgets.Add(Make(null, isEquipped: true));
        foreach (var gadget in owned.OrderByDescending(gadget => gadgets.IsGadgetEquipped(gadget.Id)))
            row.Gadgets.Add(Make(gadget, gadgets.IsGadgetEquipped(gadget.Id)));
        return row;
    }

    private GadgetSelectButtonViewModel Make(Gadget? gadget, bool isEquipped)
    {
        var button = new GadgetSelectButtonViewModel { IsEquipped = { Value = isEquipped } };
        button.Select.AddListener(id => gadgetSelection.SelectGadget(new(id)));
        if (gadget is null)
            return button;
        button.GadgetId.Value = gadget.Id.ToString()!;
        button.Icon.Value = skillProvider.Get(gadget.FirstDefaultSkill).IconId.ToString()!;
        // Skills that come with a gadget do not count as progress.
        button.UpgradeProgress.MaxValue.Value = gadgetSkillConfiguration.GetAllSkills(gadget.Id).Count - gadget.DefaultSkills.Count;
        button.UpgradeProgress.CurrentValue.Value = skillProvider.GetAllObtainedSkills(gadget.Id).Count - gadget.DefaultSkills.Count;
        return button;
    }

    private void Mark(GadgetId? chosen)
    {
        foreach (var button in _viewModel.GadgetFamilySelectViewModel.SelectMany(family => family.Gadgets))
            button.IsSelected.Value = button.GadgetId.Value == (chosen?.ToString() ?? "");
    }

    private void ShowDetails(GadgetId? id)
    {
        Mark(id);
        if (id is null || gadgetProvider.Find(id) is not { } gadget)
        {
            Details.MakeInvisible.Execute();
            _viewModel.GadgetUpgradeViewModel.MakeInvisible.Execute();
            return;
        }
        var skill = skillProvider.Get(gadget.FirstDefaultSkill);
        Details.GadgetId.Value = id.ToString()!;
        Details.SkillName.Value = skill.LocalizedNameKey.ToString()!;
        Details.SkillDescription.Value = skill.LocalizedDescriptionKey.ToString()!;
        Details.ComboViewModels.Show(SkillComboViewModel.Of(skill.ComboSequence));
        Details.IsGadgetEquip.Value = Gadgets.IsGadgetEquipped(id);
        Details.MakeVisible.Execute();
        _viewModel.GadgetUpgradeViewModel.MakeVisible.Execute();
    }
}
