namespace DefaultUtils;

/// How pressed buttons swell, everywhere.
public sealed class UiSettings : Singletone<UiSettings>
{
    public Curve TouchImageLerp { get; set; } = Curve.Line(0, 0, 1, 1);
    public Curve TouchUpImageLerp { get; set; } = Curve.Line(0, 0, 1, 1);

    /// What is added to the scale of a pressed button.
    public Vector3 ScaleDlt { get; set; } = new(0.08f);

    /// Seconds that swelling takes.
    public float TouchAnimationDuration { get; set; } = 0.08f;
    public float TouchUpAnimationDuration { get; set; } = 0.12f;

    public void AddScaleEffectOnButtons() => AddScaleComponent(Transform);

    /// Adds the effect to every button on and below the object that lacks it.
    public static void AddScaleComponent(Transform target)
    {
        if (target.Find<Button>() is not null && target.Find<AnimatedImage>() is null)
            target.Add(new AnimatedImage());
        foreach (var child in target.Children)
            AddScaleComponent(child);
    }
}
