using System.Globalization;
using R3;

namespace Korrin.UI;

/// How many of a mission's errands are done.
public sealed class DeliveryProgressViewModel : PopupViewModelBase
{
    public ReactiveProperty<int> MaxItemsCount { get; } = new();
    /// Those that are done.
    public ReactiveProperty<int> CurrentItemIndex { get; } = new();
    /// Until then the others are not heard.
    public ReactiveProperty<bool> CanShow { get; } = new();
    public IActionCommand Clear { get; } = new ActionCommand();
}

public sealed class DeliveryProgressView : PopupViewBase<DeliveryProgressViewModel>
{
    private bool _canShowView;

    public required PulsingLabel DeliveryProgressLabel { get; init; }
    public required UiGroup Group { get; init; }
    public required PipRow Items { get; init; }

    protected override void OnPrepared() => Clear();

    protected override void OnBind(DeliveryProgressViewModel model)
    {
        Follow(model.MaxItemsCount, count =>
        {
            if (!_canShowView) return;
            Items.HideAll();
            Items.Count = count;
        });
        Follow(model.CurrentItemIndex, done => ShowProgress(done, model.MaxItemsCount.Value));
        Follow(model.CanShow, canShow => _canShowView = canShow);
        Obey(model.Clear, Clear);
    }

    private void Clear()
    {
        Items.HideAll();
        Group.Alpha = 0;
    }

    private void ShowProgress(int done, int all)
    {
        if (!_canShowView) return;
        Group.Alpha = 1;
        if (done <= 0) return;
        for (var i = 0; i < done; i++) Items.Light(i, isOld: i < done - 1);
        DeliveryProgressLabel.ShowWithPulse(string.Create(CultureInfo.InvariantCulture, $"{done}/{all}"));
    }
}
