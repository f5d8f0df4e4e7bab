using R3;

namespace Korrin.UI;

/// Teaches the first swing: which button to hold, and at which point of the swing to release it.
public sealed class SwingLessonPopupViewModel : PopupViewModelBase
{
    /// The way from the highest point on one side to the highest on the other, from 0 to 1.
    public ReactiveProperty<float> Way { get; } = new();
    public ReactiveProperty<bool> IsLettingGo { get; } = new();
}

public sealed class SwingLessonPopupView : PopupViewBase<SwingLessonPopupViewModel>
{
    /// The part of the swing in which releasing the button gives a good jump.
    public const float GoodFrom = 0.78f;
    public const float GoodTo = 0.94f;
    private const int Points = 24;

    public required UiLine All { get; init; }
    public required UiLine Done { get; init; }
    public required UiLine Good { get; init; }
    public required UiBox Area { get; init; }
    public required UiBox Now { get; init; }
    public required Slab Dot { get; init; }
    public required Slab Glow { get; init; }
    public required UiRing Ring { get; init; }
    public required LocalizedLabel Word { get; init; }

    protected override void OnPrepared()
    {
        All.Points = Arc(0, 1);
        Good.Points = Arc(GoodFrom, GoodTo);
    }

    protected override void OnBind(SwingLessonPopupViewModel model)
    {
        Follow(
            model.Way,
            way =>
            {
                Done.Points = Arc(0, way);
                Now.Offset = (At(way) - new Vector2(0.5f)) * Area.Size;
            }
        );
        Follow(
            model.IsLettingGo,
            isLettingGo =>
            {
                Word.SetTermWithParams(isLettingGo ? "lesson/LetGo" : "lesson/Hold");
                var color = isLettingGo ? Theme.Good : Theme.Amber;
                Ring.Color = Dot.Color = color;
                Glow.Color = color with { A = 0.7f };
            }
        );
    }

    /// The hand's place on the arc of a pendulum, from left to right.
    private static Vector2 At(float share)
    {
        var aside = share * 2 - 1;
        return new(share, 0.95f * aside * aside);
    }

    private static IReadOnlyList<Vector2> Arc(float from, float to) =>
        [.. Enumerable.Range(0, Points + 1).Select(i => At(float.Lerp(from, to, i / (float)Points)))];
}
