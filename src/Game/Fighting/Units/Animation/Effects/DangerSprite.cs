namespace Korrin.Units.Animation;

/// One danger marker.
public sealed record DangerSprite
{
    public Billboard? Sprite { get; init; }

    /// The colour of the marker over the threat.
    public Gradient Gradient { get; init; } = new(new GradientKey(0, Color.White));

    /// The size of the marker over the threat: 0 is the first scale, 1 the other.
    public Curve ScaleProgress { get; init; } = Curve.Line(0, 0, 1, 1);
    public Vector3 BaseScale { get; init; } = Vector3.One;
    public Vector3 TargetScale { get; init; } = Vector3.One;

    public void SetActive(bool state)
    {
        if (Sprite.IsAlive)
            Sprite.IsOn = state;
    }

    public void SetThreat(float threat)
    {
        if (!Sprite.IsAlive)
            return;
        Sprite.Color = Gradient.At(threat);
        Sprite.Transform.LocalScale = Vector3.Lerp(BaseScale, TargetScale, Math.Clamp(ScaleProgress.At(threat), 0, 1));
    }
}
