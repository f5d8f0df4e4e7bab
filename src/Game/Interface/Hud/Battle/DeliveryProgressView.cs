/*
 * Shows a mission's errands as a row of signs with a count such as 2/5. Set CanShow first, then
 * MaxItemsCount, then CurrentItemIndex: values that arrive while showing is off are dropped, and
 * the count reads the maximum when the index changes. The index also makes the group visible;
 * Clear hides it again.
 */
using System.Globalization;
using R3;

namespace Korrin.UI;

/// How many of a mission's errands are done.
public sealed class DeliveryProgressViewModel : PopupViewModelBase
{
    public ReactiveProperty<int> MaxItemsCount { get; } = new();

    /// How many errands are done.
    public ReactiveProperty<int> CurrentItemIndex { get; } = new();

    /// While it is false, the view ignores the other values. Set it first.
    public ReactiveProperty<bool> CanShow { get; } = new();
    public IActionCommand Clear { get; } = new ActionCommand();
}

public sealed class DeliveryProgressView : PopupViewBase<DeliveryProgressViewModel>
{
    private bool _canShowView;

    public required PulsingLabel DeliveryProgressLabel { get; init; }
    public required UiGroup Group { get; init; }

    /// One view for each errand, as many as a mission can have.
    public required IReadOnlyList<ErrandView> Errands { get; init; }

    protected override void OnPrepared() => Clear();

    protected override void OnBind(DeliveryProgressViewModel model)
    {
        Follow(
            model.MaxItemsCount,
            count =>
            {
                if (!_canShowView)
                    return;
                // With a count of 3 and five views, views 0 to 2 are active and the other two
                // hidden.
                for (var i = 0; i < Errands.Count; i++)
                    Errands[i].SceneObject.IsActive = i < count;
            }
        );
        Follow(model.CurrentItemIndex, done => ShowProgress(done, model.MaxItemsCount.Value));
        // Followed last, so on the first binding the initial values above still find the flag
        // false and show nothing.
        Follow(model.CanShow, canShow => _canShowView = canShow);
        Obey(model.Clear, Clear);
    }

    /// <summary>
    /// Changes the alpha only: the signs, the text and _canShowView stay as they are.
    /// </summary>
    private void Clear()
    {
        Group.Alpha = 0;
    }

    private void ShowProgress(int done, int all)
    {
        if (!_canShowView)
            return;
        Group.Alpha = 1;
        // With 2 done, views 0 and 1 are done, view 2 is next, and later ones are still to do.
        for (var i = 0; i < Errands.Count; i++)
            Errands[i].Show(i < done, i == done);
        if (done > 0)
            DeliveryProgressLabel.ShowWithPulse(string.Create(CultureInfo.InvariantCulture, $"{done}/{all}"));
        else
            DeliveryProgressLabel.Label.Text = "";
    }
}

/// One errand: to do, next, or done.
public sealed class ErrandView : SceneComponent
{
    public required SceneObject Lit { get; init; }
    public required SceneObject Next { get; init; }
    public required Picture Sign { get; init; }

    public void Show(bool isDone, bool isNext)
    {
        Lit.IsActive = isDone;
        Next.IsActive = isNext;
        // The next errand keeps the pin but shares the darker colour of the done ones.
        Sign.Icon = isDone ? "check" : "pin";
        Sign.Color = isDone || isNext ? Color.Hex("#0C1029") : Color.Hex("#6C79BE");
    }
}
