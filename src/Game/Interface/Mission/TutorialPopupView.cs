using R3;

namespace Korrin.UI;

/// On which side of its target the arrow stands.
public enum TutorialArrowPosition
{
    Top,
    Bottom,
    Left,
    Right,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
}

/// Shows the player what to touch.
public sealed class TutorialPopupViewModel : PopupViewModelBase
{
    public TutorialArrowViewModel Arrow { get; } = new();
    public TutorialPointViewModel Point { get; } = new();

    /// The keys that the player shall try out.
    public ReactiveProperty<IReadOnlyList<KeyHint>> Lesson { get; } = new([]);
}

public sealed class TutorialArrowViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsVisible { get; } = new();

    /// What the button is good for; none: the arrow says it all.
    public ReactiveProperty<LocalizationId?> Hint { get; } = new();
    public INotifyCommand<SceneObject, TutorialArrowPosition> SnapToObject { get; } =
        new NotifyCommand<SceneObject, TutorialArrowPosition>();

    /// Tells where the target is now, until the arrow gets another: a skill's button changes its place with the hero.
    public INotifyCommand<Func<SceneObject?>> KeepTo { get; } = new NotifyCommand<Func<SceneObject?>>();
}

public sealed class TutorialPointViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsVisible { get; } = new();

    /// Moves the arrow to a thing, and does the action first.
    public INotifyCommand<SceneObject, Action?> SnapToObject { get; } = new NotifyCommand<SceneObject, Action?>();
}

public sealed class TutorialPopupView : PopupViewBase<TutorialPopupViewModel>
{
    public required TutorialArrowView ArrowView { get; init; }
    public required TutorialPointView PointView { get; init; }
    public required HintRow Lesson { get; init; }

    protected override void OnBind(TutorialPopupViewModel model)
    {
        Show(ArrowView, model.Arrow);
        Show(PointView, model.Point);
        Follow(model.Lesson, hints => Lesson.Hints = hints);
    }

    /// The lesson is hidden while a window or something in the hero's hands holds the player: nobody could try out its keys.
    protected override void OnLateFrame() =>
        Lesson.SceneObject.IsActive = Lesson.Hints.Count > 0 && Clock.Scale > 0 && Receding.Pace != HeroPace.Bound;
}

/// Stays beside its target, wherever that goes.
public sealed class TutorialArrowView : ComponentViewBase<TutorialArrowViewModel>
{
    /// Where the words of a hint are, from the middle of its target's upper edge: beside the arrow, and below the buttons of things in
    /// the world.
    private static readonly Vector2 HintPlace = new(224, 64);

    /// The share of the screen from which on the words stand to the left of the arrow. Before it they would lie across the hero there.
    private const float Middle = 0.66f;

    private UiBox? _target;
    private Func<SceneObject?>? _findTarget;
    private TutorialArrowPosition _side;

    /// The arrow; it points to the right when it is not turned.
    public required SceneObject Arrow { get; init; }
    public required ClipPlayer Animation { get; init; }

    /// The plate with the words beside it.
    public required SceneObject Hint { get; init; }
    public required LocalizedLabel Words { get; init; }

    /// The thing that the arrow points at, or did last.
    public SceneObject? Target => _target?.SceneObject;

    /// Where the arrow stands, in shares of the target's half size from its middle, and how far it is turned.
    public static (Vector2 Place, float Angle) Stand(TutorialArrowPosition side) =>
        side switch
        {
            TutorialArrowPosition.Top => (new(0, 1), -90),
            TutorialArrowPosition.Bottom => (new(0, -1), 90),
            TutorialArrowPosition.Left => (new(-1, 0), 0),
            TutorialArrowPosition.Right => (new(1, 0), 180),
            TutorialArrowPosition.TopLeft => (new(0, 1), -45),
            TutorialArrowPosition.TopRight => (new(0, 1), -135),
            TutorialArrowPosition.BottomLeft => (new(0, -1), 45),
            _ => (new(0, -1), 135),
        };

    protected override void OnBind(TutorialArrowViewModel model)
    {
        Follow(
            model.IsVisible,
            isVisible =>
            {
                Arrow.IsActive = isVisible;
                Hint.IsActive = isVisible && Words.Term.Length > 0;
                if (isVisible)
                    Animation.Play();
                else
                    Animation.Stop();
            }
        );
        Follow(
            model.Hint,
            hint =>
            {
                Words.Term = hint?.ToString() ?? "";
                Hint.IsActive = Arrow.IsActive && Words.Term.Length > 0;
            }
        );
        Obey(
            model.SnapToObject,
            (target, side) =>
            {
                _target = target.Get<UiBox>();
                _findTarget = null;
                _side = side;
                Snap();
            }
        );
        Obey(model.KeepTo, findTarget => _findTarget = findTarget);
    }

    protected override void OnLateFrame() => Snap();

    private void Snap()
    {
        if (!Arrow.IsActive)
            return;
        var found = _findTarget is null ? _target : _findTarget()?.Get<UiBox>();
        _target = found ?? _target;
        if (!_target.IsAlive)
            return;
        var (place, angle) = Stand(_side);
        place.X += FindShown(_target.ScreenArea);
        Arrow.Transform.Position = _target.Transform.ToWorld(new(_target.Area.Center + place * _target.Size / 2, 0));
        Arrow.Transform.LocalAngles = new(0, 0, angle);
        var side = _target.ScreenArea.Center.X < Middle * Screen.Size.X ? 1 : -1;
        Hint.Transform.Position = _target.Transform.ToWorld(
            new(_target.Area.Center + Vector2.UnitY * _target.Size.Y / 2 + HintPlace * new Vector2(side, 1), 0)
        );
        // It may be gone for a while, or another window may lie over it.
        Arrow.Get<UiGroup>().Alpha = Hint.Get<UiGroup>().Alpha = found is { SceneObject.IsActiveInScene: true, IsInFront: true }
            ? found.Find<Receding>(In.Parents)?.Get<UiGroup>().Alpha ?? 1
            : 0;
    }

    /// Where the middle is of what is seen of a button that reaches out of the picture, in shares of its half width.
    private static float FindShown(Rect area) =>
        area.Size.X > 0 ? (MathF.Max(area.Min.X, 0) + MathF.Min(area.Max.X, Screen.Size.X) - area.Min.X - area.Max.X) / area.Size.X : 0;
}

/// A ring over its target, and a shade over all else, as long as the target is there.
public sealed class TutorialPointView : ComponentViewBase<TutorialPointViewModel>
{
    private const float Margin = 60;

    private UiBox? _target;

    public required SceneObject Point { get; init; }
    public required SceneObject Background { get; init; }

    protected override void OnBind(TutorialPointViewModel model)
    {
        Follow(model.IsVisible, _ => Snap());
        Obey(
            model.SnapToObject,
            (target, show) =>
            {
                show?.Invoke();
                _target = target.Get<UiBox>();
                Snap();
            }
        );
    }

    protected override void OnLateFrame() => Snap();

    private void Snap()
    {
        var target = _target is { IsAlive: true, SceneObject.IsActiveInScene: true } ? _target : null;
        Point.IsActive = Background.IsActive = target is not null && ViewModel is { IsVisible.Value: true };
        if (target is null)
            return;
        Point.Transform.Position = target.Transform.ToWorld(new(target.Area.Center, 0));
        Point.Get<UiBox>().Size = new(MathF.Max(target.Size.X, target.Size.Y) + Margin);
    }
}
