using System.Globalization;

namespace Korrin.World;

public enum AreaInfoMode
{
    ProgressBar,
    SimpleCount,
    Text,
}

/// One kind of activity in a district.
public sealed record AreaInfoData
{
    public AreaInfoMode TargetMode { get; init; }
    public LocalizationId LocalizedString { get; init; } = new();
    public Sprite? IndicatorIcon { get; init; }
    public Color IndicatorColor { get; init; } = Color.White;
    public int RequiredCount { get; init; } = 3;
    public ProgressionCounterId? ProgressionCounterId { get; init; }
}

/// A line of a board.
public sealed class AreaInfoElement : SceneComponent
{
    private AreaInfoMode _mode;
    private int _max;

    public Color ReadyColor { get; init; } = Color.White;
    public Color CompletedColor { get; init; } = Color.Black;
    public required Picture IndicatorIcon { get; init; }
    public required Label Label { get; init; }
    public required LocalizedLabel LabelLocalize { get; init; }
    public required Picture ProgressBarFill { get; init; }
    public required Label Counter { get; init; }
    public required SceneObject ReadyRoot { get; init; }
    public required SceneObject CompletedRoot { get; init; }
    public required SceneObject SimpleCountRoot { get; init; }
    public required SceneObject TextRoot { get; init; }
    public required LocalizedLabel TextLocalize { get; init; }
    public required SceneObject Background { get; init; }
    public required Label SimpleCountLabel { get; init; }

    public bool IsCompleted { get; private set; }

    public void SetVisuals(AreaInfoData line, int current)
    {
        _mode = line.TargetMode;
        _max = line.RequiredCount;
        IndicatorIcon.Sprite = line.IndicatorIcon;
        IndicatorIcon.Color = line.IndicatorColor;
        LabelLocalize.Term = TextLocalize.Term = line.LocalizedString.ToString()!;
        UpdateCount(current);
    }

    public void UpdateCount(int current)
    {
        Counter.Text = string.Create(CultureInfo.InvariantCulture, $"{current}/{_max}");
        ProgressBarFill.Fill = (float)current / _max;
        SimpleCountLabel.Text = current.ToString(CultureInfo.InvariantCulture);
        IsCompleted = _mode == AreaInfoMode.Text || current >= _max;

        var hasBar = _mode == AreaInfoMode.ProgressBar;
        Background.IsActive = _mode != AreaInfoMode.Text;
        ReadyRoot.IsActive = hasBar && !IsCompleted;
        CompletedRoot.IsActive = hasBar && IsCompleted;
        SimpleCountRoot.IsActive = _mode == AreaInfoMode.SimpleCount;
        TextRoot.IsActive = _mode == AreaInfoMode.Text;
        if (!hasBar)
            return;
        Label.Color = IsCompleted ? CompletedColor : ReadyColor;
        if (IsCompleted)
            IndicatorIcon.Color = CompletedColor;
    }
}
