using R3;

namespace Korrin.UI;

public sealed class SetLanguageButtonViewModel : ComponentViewModelBase
{
    /// The language's name in the language itself.
    public ReactiveProperty<string> LanguageLabel { get; } = new("");
    public ReactiveProperty<string> Language { get; } = new("");
    public ReactiveProperty<bool> IsSelected { get; } = new();
    public INotifyCommand<string> Select { get; } = new NotifyCommand<string>();
}

public sealed class SetLanguageButtonView : ComponentViewBase<SetLanguageButtonViewModel>, IChoice
{
    public required Button SelectBtn { get; init; }
    public required TabFace Face { get; init; }
    public bool IsChosen => Face.IsOpen;

    protected override void OnBind(SetLanguageButtonViewModel model)
    {
        Follow(model.LanguageLabel, name => Face.Text = name);
        Follow(model.IsSelected, isSelected => Face.IsOpen = isSelected);
        OnClick(SelectBtn, () => model.Select.Execute(model.Language.Value));
    }
}
