namespace Korrin.Units.CoreUnit.Combat;

/// Lets a shot burst near its target instead of on it. Put on the shot when it is fired; gone when it is over.
public sealed class ExplodeNearTargetComponent : SceneComponent
{
    private float _lastDistance = float.MaxValue;
    private double _enableTime;

    public float DistanceToExplode { get; set; }
    public float SplashRadiusExplode { get; set; }
    public IProjectileTarget? Target { get; set; }
    public Projectile? Projectile { get; set; }
    public SoundKey? ExplodeSound { get; set; }

    /// Seconds until it may burst.
    public float ActivateDelay { get; set; }

    /// Whether it bursts only near the target; else also as soon as it flies away from it.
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
        // The shot is set upright on the ground first, since what burns there stands on it.
        Projectile.Transform.Place = new(Ground.Below(Transform.Position), Quaternion.Identity);
        GlobalAudioPlayer.PlaySFX(ExplodeSound);
        Projectile.Explode(SplashRadiusExplode);
    }
}
