namespace Korrin.UI;

public enum FillImageType
{
    FillAmount,
    RectSize,
}

/// A bar that is never quite empty.
public sealed class FillImageComponent : SceneComponent
{
    /// The filled share of the bar at progress 0.
    public float BaseMinimalProgress { get; init; }

    /// Whether the picture is cut or its box becomes narrower.
    public FillImageType FillStyle { get; init; }
    public required UiBox ProgressBg { get; init; }
    public required Picture ProgressImage { get; init; }

    public float Progress { get; private set; }

    public float CalculateProgress(float progressValue) => BaseMinimalProgress + (1 - BaseMinimalProgress) * progressValue;

    public void SetProgress(float progressValue)
    {
        Progress = progressValue;
        var shown = CalculateProgress(progressValue);
        if (FillStyle == FillImageType.FillAmount)
            ProgressImage.Fill = shown;
        else
            ProgressImage.Box.Size = ProgressImage.Box.Size with { X = ProgressBg.Size.X * shown };
    }

    public void SetBarGradient(Color color1, Color color2) =>
        ProgressImage.Gradient = new(new GradientKey(0, color2), new GradientKey(1, color1));
}
