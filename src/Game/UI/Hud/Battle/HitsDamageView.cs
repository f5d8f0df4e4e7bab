using System.Globalization;
using R3;

namespace Korrin.UI;

/// The hits of a series, and how much harder each is.
public sealed class HitsDamageViewModel : ComponentViewModelBase
{
    public ReactiveProperty<float> DamageMultiplier { get; } = new();
    public ReactiveProperty<int> MaxItemsCount { get; } = new();
    /// From 0.
    public ReactiveProperty<int> CurrentItemIndex { get; } = new();
    /// Until then the others are not heard.
    public ReactiveProperty<bool> CanShow { get; } = new();
}

public sealed class HitsDamageView : ComponentViewBase<HitsDamageViewModel>
{
    private readonly CoroutineContainer _hideAnimation = new();
    private bool _canShowView;
    private int _maxItemsCount;

    public required PulsingLabel DamageMultiplierLabel { get; init; }
    public required UiGroup Group { get; init; }
    /// Seconds after the last hit.
    public float AutoHideTime { get; init; } = 2.5f;
    public float HideAnimationDuration { get; init; } = 0.3f;
    public float ItemHideDelay { get; init; } = 0.1f;
    public required PipRow Items { get; init; }

    public static string Written(float multiplier) => string.Create(CultureInfo.InvariantCulture, $"x{MathF.Floor(multiplier * 10 + 0.001f) / 10:0.0}");

    protected override void OnPrepared() => HideAll();

    protected override void OnBind(HitsDamageViewModel model)
    {
        Follow(model.DamageMultiplier, multiplier =>
        {
            if (_canShowView) DamageMultiplierLabel.ShowWithPulse(Written(multiplier));
        });
        Follow(model.MaxItemsCount, SetCount);
        Follow(model.CurrentItemIndex, ShowHit);
        Follow(model.CanShow, canShow => _canShowView = canShow);
    }

    protected override void OnDisabled() => HideAll();

    protected override void OnGone()
    {
        _hideAnimation.Stop();
        base.OnGone();
    }

    private void HideAll()
    {
        Items.HideAll();
        Group.Alpha = 0;
    }

    private void SetCount(int count)
    {
        if (!_canShowView) return;
        if (count != _maxItemsCount) Items.HideAll();
        Items.Count = _maxItemsCount = count;
    }

    private void ShowHit(int index)
    {
        if (!_canShowView) return;
        Items.Light(index);
        Group.Alpha = 1;
        _hideAnimation.Start(AutoHide());
        if (index == 0) DamageMultiplierLabel.Label.Text = Written(1);
    }

    private Routine AutoHide()
    {
        yield return Wait.Seconds(AutoHideTime);
        Tween.Fade(Group, 0, HideAnimationDuration);
        for (var i = 0; i < _maxItemsCount; i++)
        {
            yield return Wait.Seconds(ItemHideDelay);
            Items.Darken(i);
        }
        Items.HideAll();
    }
}
