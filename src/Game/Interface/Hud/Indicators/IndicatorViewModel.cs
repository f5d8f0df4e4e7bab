using R3;

namespace Korrin.UI;

/// Marks one thing in the world: above it while it is visible, else at the edge of the screen.
public sealed class IndicatorViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> Id { get; } = new("");
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<Sprite?> HighlightIcon { get; } = new();
    public ReactiveProperty<bool> IsHidden { get; } = new();
    public ReactiveProperty<bool> ShowArrow { get; } = new();
    public ReactiveProperty<Transform?> PlayerTransform { get; } = new();
    public ReactiveProperty<Transform?> Target { get; } = new();

    /// Metres to the right and up in the world.
    public ReactiveProperty<Vector2> Offset { get; } = new();
    public ReactiveProperty<bool> ShowDistance { get; } = new();
    public ReactiveProperty<bool> ShowTimer { get; } = new();
    public ReactiveProperty<AnimationClip?> HighlightAnimation { get; } = new();
    public ReactiveProperty<AnimationClip?> IconAnimation { get; } = new();
    public ReactiveProperty<Color> HighlightColor { get; } = new(Color.White);
    public ReactiveProperty<Color> ArrowColor { get; } = new(Color.White);
    public ReactiveProperty<Color> IconColor { get; } = new(Color.White);
    public ReactiveProperty<Vector2> DistancePosition { get; } = new();
    public ReactiveProperty<bool> PlayAppearAnimation { get; } = new();
    public ReactiveProperty<bool> PlayIconAnimation { get; } = new();
    public ReactiveProperty<bool> PlayHighlightAnimation { get; } = new();
    public ReactiveProperty<Vector2> RootOffset { get; } = new();
    public ReactiveProperty<float> ScaleMultiplier { get; } = new(1);
    public INotifyCommand<bool> TryChangeVisibility { get; } = new NotifyCommand<bool>();

    /// Seconds left; the view counts down while it shows them.
    public float Timer { get; set; }

    /// Metres to the player below which the mark is hidden.
    public float MinIndicatorShowDistance { get; set; }
    public bool OnlyOffScreen { get; set; }

    /// Other marks move out of its way, and it is drawn above them.
    public bool Leads { get; set; }

    /// Metres from which on the distance is shown.
    public float MinDistanceShowDistance { get; set; }
    public bool ShowIconOffscreen { get; set; }
    public bool ShowDistanceOffScreen { get; set; }
}

public sealed class IndicatorsPopupViewModel : PopupViewModelBase
{
    public ReactiveList<IndicatorViewModel> Indicators { get; } = new();
}

public sealed class IndicatorsPopupView : PopupViewBase<IndicatorsPopupViewModel>
{
    public required Transform IndicatorsParent { get; init; }

    /// The areas that marks must not cover.
    public FreeRoom Room => field ??= new(IndicatorsParent.Get<UiBox>());

    protected override void OnBind(IndicatorsPopupViewModel model) => ShowEach(model.Indicators, IndicatorsParent);
}
