using Newtonsoft.Json;

namespace Korrin.Units.Animation;

/// Wings that spread when climbing and fold when diving, with trails at their tips.
public sealed class WingsSuit : SceneComponent, IWingsSuit
{
    private float _emission;

    /// Degrees from horizontal flight at which the wings are fully up or down.
    public float AttackAngle { get; init; } = 45;
    public WingsPose? GlidingPose { get; init; }
    public WingsPose? AttackUpPose { get; init; }
    public WingsPose? AttackDownPose { get; init; }

    /// The present pose. Its entries are the real bones.
    public WingsPose? CurrentPose { get; init; }

    /// The visibility of the trails over the power of a wing.
    public Curve CurveAlphaProgress { get; init; } = Curve.Line(0, 0, 1, 1);
    public IReadOnlyList<Trail> LeftWingTrails { get; init; } = [];
    public IReadOnlyList<Trail> RightWingTrails { get; init; } = [];
    public IReadOnlyList<ParticleEffect> LeftWingParticles { get; init; } = [];
    public IReadOnlyList<ParticleEffect> RightWingParticles { get; init; } = [];

    [JsonIgnore]
    public float LeftTrailPower
    {
        get;
        set => Apply(field = value, LeftWingTrails, LeftWingParticles);
    }

    [JsonIgnore]
    public float RightTrailPower
    {
        get;
        set => Apply(field = value, RightWingTrails, RightWingParticles);
    }

    public void SetTilt(Vector3 direction)
    {
        if (CurrentPose is null || GlidingPose is null)
            return;
        var rise = AttackAngle == 0 ? 0 : Math.Clamp((90 - Vector3.Angle(direction, Vector3.Up)) / AttackAngle, -1, 1);
        if ((rise > 0 ? AttackUpPose : AttackDownPose) is { } attack)
            CurrentPose.Lerp(GlidingPose, attack, Math.Abs(rise));
    }

    protected override void OnCreated()
    {
        _emission = LeftWingParticles.FirstOrDefault()?.Settings.Rate ?? 0;
        RightTrailPower = 0;
        LeftTrailPower = 0;
    }

    private void Apply(float power, IReadOnlyList<Trail> trails, IReadOnlyList<ParticleEffect> particles)
    {
        var strength = CurveAlphaProgress.At(power);
        foreach (var trail in trails)
            trail.Strength = strength;
        foreach (var effect in particles)
            effect.Settings.Rate = _emission * strength;
    }
}
