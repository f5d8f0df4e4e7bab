using System.Globalization;
using R3;

namespace Korrin.UI;

/// The blows of a skill that strikes from enemy to enemy, and how much each increases the damage. Other blows are not shown.
public sealed class HitsDamageViewModel : ComponentViewModelBase
{
    public ReactiveProperty<float> DamageMultiplier { get; } = new();
    public ReactiveProperty<int> MaxItemsCount { get; } = new();

    /// Counts from 0.
    public ReactiveProperty<int> CurrentItemIndex { get; } = new();

    /// While it is false, the last hit is kept and shown later.
    public ReactiveProperty<bool> CanShow { get; } = new();
}

public sealed class HitsDamageView : ComponentViewBase<HitsDamageViewModel>
{
    /// The last hit, if it came while CanShow was false.
    private int? _waiting;
    private bool _isShown;
    private int _maxItemsCount;

    /// Seconds since the last hit.
    private float _rest;

    public required PulsingLabel DamageMultiplierLabel { get; init; }
    public required UiGroup Group { get; init; }

    /// Shown from the second hit of a series on.
    public required IReadOnlyList<SceneObject> Praise { get; init; }

    /// Seconds after the last hit until the series is hidden.
    public float AutoHideTime { get; init; } = 2.5f;
    public float HideAnimationDuration { get; init; } = 0.3f;
    public float ItemHideDelay { get; init; } = 0.1f;
    public required PipRow Items { get; init; }

    public static string Written(float multiplier) =>
        string.Create(CultureInfo.InvariantCulture, $"x{MathF.Floor(multiplier * 10 + 0.001f) / 10:0.0}");

    private bool CanShow => ViewModel is { CanShow.Value: true };

    protected override void OnPrepared() => HideAll();

    protected override void OnBind(HitsDamageViewModel model)
    {
        Follow(model.DamageMultiplier, ShowMultiplier);
        Follow(model.MaxItemsCount, SetCount);
        // The initial value of the property is no hit.
        Follow(model.CurrentItemIndex.Skip(1), ShowHit);
        Follow(model.CanShow, _ => ShowWaiting(model));
    }

    /// Some time after the last hit the marks are hidden one by one, the first hit first.
    protected override void OnFrame()
    {
        if (!_isShown)
            return;
        _rest += Clock.Delta;
        var over = _rest - AutoHideTime;
        if (over < 0)
            return;
        Group.Alpha = 1 - (over / HideAnimationDuration).Clamped01;
        var gone = (int)(over / ItemHideDelay);
        for (var i = 0; i < Math.Min(gone, _maxItemsCount); i++)
            Items.Darken(i);
        if (gone > _maxItemsCount)
            HideAll();
    }

    protected override void OnDisabled() => HideAll();

    private void HideAll()
    {
        Items.HideAll();
        Group.Alpha = 0;
        _isShown = false;
    }

    private void ShowWaiting(HitsDamageViewModel model)
    {
        if (!CanShow || _waiting is not { } hit)
            return;
        SetCount(model.MaxItemsCount.Value);
        ShowHit(hit);
        ShowMultiplier(model.DamageMultiplier.Value);
    }

    private void ShowMultiplier(float multiplier)
    {
        if (CanShow)
            DamageMultiplierLabel.ShowWithPulse(Written(multiplier));
    }

    private void SetCount(int count)
    {
        if (!CanShow)
            return;
        if (count != _maxItemsCount)
            Items.HideAll();
        Items.Count = _maxItemsCount = count;
    }

    private void ShowHit(int index)
    {
        _waiting = CanShow ? null : index;
        if (!CanShow)
            return;
        Items.Light(index);
        Praise.SetActive(index > 0);
        GlobalAudioPlayer.PlaySFX("ComboKick");
        Group.Alpha = 1;
        _isShown = true;
        _rest = 0;
        if (index == 0)
            DamageMultiplierLabel.Label.Text = Written(1);
    }
}
