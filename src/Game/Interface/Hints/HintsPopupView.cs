namespace Korrin.UI;

public sealed class HintsPopupView : PopupViewBase<HintsPopupViewModel>
{
    /// How far cash floats aside, and how far from the purse it begins.
    private const float OffsetScale = 70;

    private readonly Stack<LocalHintView> _hints = [], _cash = [];

    public required Transform GlobalHintsParent { get; init; }
    public required Transform BubblesParent { get; init; }
    public required Transform HintParent { get; init; }
    /// Sleeps; copies of it rise.
    public required LocalHintView HintTemplate { get; init; }
    public required LocalHintView CashTemplate { get; init; }
    public required Transform CashPoint { get; init; }

    protected override void OnBind(HintsPopupViewModel model)
    {
        ShowEach(model.GlobalHints, GlobalHintsParent);
        ShowEach(model.Badges, BubblesParent);
        ShowEach(model.Bubbles, BubblesParent);
        Obey(model.ShowHint, ShowHint);
        Obey(model.ShowCash, ShowCash);
    }

    /// What is said in the world waits unseen while that stands still behind a window.
    protected override void OnFrame()
    {
        var alpha = Clock.Scale > 0 ? 1 : 0;
        (GlobalHintsParent.Get<UiGroup>().Alpha, BubblesParent.Get<UiGroup>().Alpha) = (alpha, alpha);
    }

    private void ShowHint(Vector3 position, string text) => Take(_hints, HintTemplate).ShowHint(position, text, _hints.Push);

    private void ShowCash(int amount)
    {
        var drift = new Vector2(Dice.NextSingle(), Dice.NextSingle()) * 2 - Vector2.One;
        Take(_cash, CashTemplate).ShowHint(CashPoint.Position + new Vector3(drift * OffsetScale, 0), $"+{amount}", _cash.Push, drift * OffsetScale);
    }

    private LocalHintView Take(Stack<LocalHintView> free, LocalHintView template) => free.TryPop(out var view) ? view : template.SceneObject.Copy(HintParent).Get<LocalHintView>();
}
