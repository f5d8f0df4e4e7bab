namespace Korrin.Units.CoreUnit.Combat;

/// Makes a shot explode near its target instead of on it. It is added when the shot is fired, and removed at the end.
public sealed class ExplodeNearTargetComponent : SceneComponent
{
    private float _lastDistance = float.MaxValue;
    private double _enableTime;

    public float DistanceToExplode { get; set; }
    public float SplashRadiusExplode { get; set; }
    public IProjectileTarget? Target { get; set; }
    public Projectile? Projectile { get; set; }
    public SoundKey? ExplodeSound { get; set; }

    /// Seconds until the shot may explode.
    public float ActivateDelay { get; set; }

    /// Whether the shot explodes only near the target. Otherwise it also explodes when it starts to move away from the target.
    public bool DisableDistanceControlledExplosion { get; set; }

    public bool IsActive => Clock.Now - _enableTime >= ActivateDelay;
    public bool IsReachedTarget =>
        Target is { HasTarget: true, Position: var goal } && Vector3.Distance(Transform.Position, goal) <= DistanceToExplode;

    protected override void OnEnabled() => _enableTime = Clock.Now;

    protected override void OnDisabled() => Detach();

    protected override void OnFrame()
    {
        if (Projectile is null || Target is not { HasTarget: true, Position: var goal } || !IsActive)
            return;
        var distance = Vector3.Distance(Transform.Position, goal);
        var isLeaving = !DisableDistanceControlledExplosion && distance >= _lastDistance;
        _lastDistance = distance;
        if (!isLeaving && !IsReachedTarget)
            return;
        // The shot is first placed upright on the ground, because its effect stands on the ground.
        Projectile.Transform.Place = new(Ground.Below(Transform.Position), Quaternion.Identity);
        GlobalAudioPlayer.PlaySFX(ExplodeSound);
        Projectile.Explode(SplashRadiusExplode);
    }
}
