using System.Globalization;
using R3;

namespace Korrin.UI;

public sealed class ProgressViewModel : ComponentViewModelBase
{
    public ReactiveProperty<int> CurrentValue { get; } = new();
    public ReactiveProperty<int> TargetValue { get; } = new();
}

/// A bar, with its numbers as text where there is room.
public sealed class ProgressView : ComponentViewBase<ProgressViewModel>
{
    public required Picture ProgressImage { get; init; }
    public Label? Label { get; init; }

    protected override void OnBind(ProgressViewModel model) =>
        Follow(model.CurrentValue.CombineLatest(model.TargetValue, (current, target) => (current, target)), Show);

    private void Show((int Current, int Target) progress)
    {
        Label?.Text = progress.Target > 0 ? string.Create(CultureInfo.InvariantCulture, $"{progress.Current} / {progress.Target}") : "";
        if (progress.Target > 0)
            ProgressImage.Fill = (float)progress.Current / progress.Target;
    }
}

public sealed class DotProgressViewModel : ComponentViewModelBase
{
    public ReactiveProperty<int> MaxValue { get; } = new();
    public ReactiveProperty<int> CurrentValue { get; } = new();
}

/// A dot for each step, filled when it is done.
public sealed class DotProgressView : ComponentViewBase<DotProgressViewModel>
{
    public required StepDots Dots { get; init; }

    protected override void OnBind(DotProgressViewModel model)
    {
        Follow(model.MaxValue, count => Dots.Count = count);
        Follow(model.CurrentValue, done => Dots.Done = done);
    }
}

/// Small slabs in a row.
public sealed class StepDots : DrawnWidget
{
    private const float Gap = 4;

    private int _count;
    private int _done;

    public int Count
    {
        get => _count;
        set => Change(ref _count, value);
    }
    public int Done
    {
        get => _done;
        set => Change(ref _done, value);
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        var height = Box.Area.Size.Y;
        var width = MathF.Min(height * 1.6f, (area.Size.X + Gap) / Math.Max(1, Count) - Gap);
        var left = area.Center.X - (Count * (width + Gap) - Gap) / 2;
        for (var i = 0; i < Count; i++)
        {
            var min = new Vector2(left + i * (width + Gap), area.Min.Y);
            pen.Shape(Edged(new(min, min + new Vector2(width, height)), i < Done ? AccentInk : Theme.Raised, outline: 2, radius: 3));
        }
    }
}
