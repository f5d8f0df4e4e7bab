using System.Globalization;
using R3;

namespace Korrin.UI;

public sealed class SliderViewModel : ComponentViewModelBase
{
    public ReactiveProperty<float> Value { get; } = new();

    /// The least and the greatest value.
    public ReactiveProperty<Vector2> Range { get; } = new();
}

/// A slider that writes the player's changes into the model and shows the model's changes.
public sealed class SliderView : ComponentViewBase<SliderViewModel>
{
    public required Slider Slider { get; init; }
    public required Label ValueLabel { get; init; }

    protected override void OnBind(SliderViewModel model)
    {
        // An empty range keeps the range of the template.
        Follow(
            model.Range,
            range =>
            {
                if (range.X < range.Y)
                    Slider.Range = new(range.X, range.Y);
            }
        );
        Follow(
            model.Value,
            value =>
            {
                Write();
                Slider.Value = value;
            }
        );
        Slider.Changed += Tell;
        Texts.LanguageChanged += Write;
        OnUnbinding(() =>
        {
            Slider.Changed -= Tell;
            Texts.LanguageChanged -= Write;
        });

        void Tell(float value) => model.Value.Value = value;
        void Write() => ValueLabel.Text = Texts.Number(model.Value.Value, 2);
    }
}
