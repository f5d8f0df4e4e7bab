/*
 * Keeps a ground marker at the target of a shot and gives it back to its pool when the shot is
 * gone or inactive.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Shows on the ground where a shot will come down.
public sealed class LandingIndicator : ProgressivePoolObject
{
    private Projectile? _projectile;
    private IProjectileTarget? _projectileTarget;

    public MeshRenderer? Shadow { get; init; }

    public void Init(Projectile projectile, IProjectileTarget target)
    {
        _projectile = projectile;
        _projectileTarget = target;
        Transform.Position = target.Position;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Nothing is followed until Init has set both.
        if (_projectile is null || _projectileTarget is null)
            return;
        Shadow?.IsOn = _projectileTarget.HasTarget;
        // When the target is lost, the marker keeps its last place with its shadow off.
        if (_projectileTarget.HasTarget)
            Transform.Position = _projectileTarget.Position;
        if (!_projectile.IsAlive || !_projectile.SceneObject.IsActiveInScene)
            ReturnElement();
    }
}
