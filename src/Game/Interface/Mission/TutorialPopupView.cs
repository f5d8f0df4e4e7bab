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

/// Shows the player which widgets to press.
public sealed class TutorialPopupViewModel : PopupViewModelBase
{
    public TutorialArrowViewModel Arrow { get; } = new();
    public TutorialPointViewModel Point { get; } = new();

    /// The keys that the player should try out.
    public ReactiveProperty<IReadOnlyList<KeyHint>> Lesson { get; } = new([]);
}

public sealed class TutorialArrowViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsVisible { get; } = new();

    /// A text that explains the button; null if the arrow is enough.
    public ReactiveProperty<LocalizationId?> Hint { get; } = new();
    public INotifyCommand<SceneObject, TutorialArrowPosition> SnapToObject { get; } =
        new NotifyCommand<SceneObject, TutorialArrowPosition>();

    /// Follows the target that the function returns, until the arrow gets another one: a skill's button changes its place with the hero.
    public INotifyCommand<Func<SceneObject?>> KeepTo { get; } = new NotifyCommand<Func<SceneObject?>>();
}

public sealed class TutorialPointViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsVisible { get; } = new();

    /// Moves the arrow to an object. The action is called first.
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

    /// The lesson is hidden while the game is paused, or while the hero's hands are bound: the player could not try out its keys.
    protected override void OnLateFrame() =>
        Lesson.SceneObject.IsActive = Lesson.Hints.Count > 0 && Clock.Scale > 0 && Receding.Pace != HeroPace.Bound;
}

/// Stays beside its target when that moves.
public sealed class TutorialArrowView : ComponentViewBase<TutorialArrowViewModel>
{
    /// The place of the hint's text, from the middle of the target's upper edge: beside the arrow, and below the buttons of things in the
    /// world.
    private static readonly Vector2 HintPlace = new(224, 64);

    /// How much farther away the text stands when the arrow comes from the left, where the text is.
    private const float PastArrow = 48;

    /// From this share of the screen's width on, the text stands to the left of the arrow. Farther left it would cover the hero there.
    private const float Middle = 0.66f;

    /// For targets between these shares of the screen's width, too, because farther right the text would cover the hero.
    private static readonly Interval BeforeHero = new(0.2f, 0.5f);

    private UiBox? _target;
    private Func<SceneObject?>? _findTarget;
    private TutorialArrowPosition _side;

    /// The arrow; without rotation it points to the right.
    public required SceneObject Arrow { get; init; }
    public required ClipPlayer Animation { get; init; }

    /// The panel with the text beside the arrow.
    public required SceneObject Hint { get; init; }
    public required LocalizedLabel Words { get; init; }

    /// The present target of the arrow, or its last one.
    public SceneObject? Target => _target?.SceneObject;

    /// The arrow's place, in shares of the target's half size from its middle, and its angle.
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
        var share = _target.ScreenArea.Center.X / Screen.Size.X;
        var side = share >= Middle || BeforeHero.Contains(share) ? -1 : 1;
        var away = _side == TutorialArrowPosition.TopLeft ? HintPlace.X + PastArrow : HintPlace.X;
        // Small cards don't bring the text nearer: it would stand behind the arrow.
        Hint.Transform.Position =
            _target.Transform.ToWorld(new(_target.Area.Center + Vector2.UnitY * _target.Size.Y / 2, 0))
            + Transform.ToWorld(new(away * side, HintPlace.Y, 0))
            - Transform.Position;
        // The arrow is hidden while the target is inactive or covered by another window.
        Arrow.Get<UiGroup>().Alpha = Hint.Get<UiGroup>().Alpha = found is { SceneObject.IsActiveInScene: true, IsInFront: true }
            ? found.Find<Receding>(In.Parents)?.Get<UiGroup>().Alpha ?? 1
            : 0;
        // What the arrow points at stays solid while an enemy is behind it.
        found?.Find<SeeThrough>(In.Parents)?.Get<UiGroup>().Alpha = 1;
    }

    /// The middle of the visible part of a button that reaches beyond the screen, in shares of the button's half width.
    private static float FindShown(Rect area) =>
        area.Size.X > 0 ? (MathF.Max(area.Min.X, 0) + MathF.Min(area.Max.X, Screen.Size.X) - area.Min.X - area.Max.X) / area.Size.X : 0;
}

/// A ring around its target, and a shade over everything else, as long as the target exists.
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
