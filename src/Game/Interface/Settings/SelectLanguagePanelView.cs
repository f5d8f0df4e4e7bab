namespace Korrin.UI;

public sealed class SelectLanguagePanelViewModel : ComponentViewModelBase
{
    public ReactiveList<SetLanguageButtonViewModel> LanguageButtons { get; } = new();
}

public sealed class SelectLanguagePanelView : ComponentViewBase<SelectLanguagePanelViewModel>
{
    public required Transform ListParent { get; init; }

    protected override void OnBind(SelectLanguagePanelViewModel model) => ShowEach(model.LanguageButtons, ListParent, useDi: true);
}
