/*
 * Lights two indicators one after the other, again and again, while the popup is shown. Show
 * starts the animation and Hide stops it, each before handing over to the base class.
 */
namespace Korrin.UI;

/// Shown until the connection is back.
public sealed class OnInternetConnectionPopupViewModel : PopupViewModelBase;

public sealed class NoInternetConnectionPopupView : PopupViewBase<OnInternetConnectionPopupViewModel>
{
    private const float FadeSeconds = 0.3f;
    private const float HoldSeconds = 0.6f;

    /// <summary>
    /// Kept so that a repeated Show does not leave two animations running on the same indicators.
    /// </summary>
    private Tween _sequence;

    public required Picture Indicator1 { get; init; }
    public required Picture Indicator2 { get; init; }

    public override void Show(Action? completeAction)
    {
        _sequence.Stop();
        Dim();
        // One round takes 0.6 + 0.3 + 0.6 + 0.3 + 0.6 = 2.4 seconds. Dim opens each round, since
        // the fades only ever raise the opacity.
        _sequence = Tween
            .InTurn(
                Tween.Call(Dim),
                Tween.Pause(HoldSeconds),
                Tween.Fade(Indicator1, 1, FadeSeconds),
                Tween.Pause(HoldSeconds),
                Tween.Fade(Indicator2, 1, FadeSeconds),
                Tween.Pause(HoldSeconds)
            )
            .Repeat()
            .InRealTime();
        base.Show(completeAction);
    }

    public override void Hide(Action? completeAction)
    {
        _sequence.Stop();
        base.Hide(completeAction);
    }

    private void Dim()
    {
        Indicator1.Color = Indicator1.Color with { A = 0 };
        Indicator2.Color = Indicator2.Color with { A = 0 };
    }
}
