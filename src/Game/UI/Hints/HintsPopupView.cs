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
        ShowEach(model.Bubbles, BubblesParent);
        Obey(model.ShowHint, ShowHint);
    }

    /// News and remarks wait with the world: other windows have the floor.
    protected override void OnFrame()
    {
        var isPlaying = Clock.Scale > 0;
        if (GlobalHintsParent.SceneObject.IsActive == isPlaying) return;
        GlobalHintsParent.SceneObject.IsActive = BubblesParent.SceneObject.IsActive = isPlaying;
    }

    private void ShowHint(Vector3 position, string text)
    {
        var view = _hints.TryPop(out var free) ? free : HintTemplate.SceneObject.Copy(HintParent).Get<LocalHintView>();
        view.ShowHint(position, text, _hints.Push);
    }
}
