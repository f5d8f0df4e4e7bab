namespace Korrin.UI;

public sealed class HintsPopupView : PopupViewBase<HintsPopupViewModel>
{
    private readonly Stack<LocalHintView> _hints = [];

    public required Transform GlobalHintsParent { get; init; }
    public required Transform BubblesParent { get; init; }
    public required Transform HintParent { get; init; }
    /// Sleeps; copies of it rise.
    public required LocalHintView HintTemplate { get; init; }

    protected override void OnBind(HintsPopupViewModel model)
    {
        ShowEach(model.GlobalHints, GlobalHintsParent);
        ShowEach(model.Badges, BubblesParent);
        ShowEach(model.Bubbles, BubblesParent);
        Obey(model.ShowHint, ShowHint);
    }

    /// What is said in the world waits unseen while that stands still behind a window.
    protected override void OnFrame()
    {
        var alpha = Clock.Scale > 0 ? 1 : 0;
        (GlobalHintsParent.Get<UiGroup>().Alpha, BubblesParent.Get<UiGroup>().Alpha) = (alpha, alpha);
    }

    private void ShowHint(Vector3 position, string text)
    {
        var view = _hints.TryPop(out var free) ? free : HintTemplate.SceneObject.Copy(HintParent).Get<LocalHintView>();
        view.ShowHint(position, text, _hints.Push);
    }
}
