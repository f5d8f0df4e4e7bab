namespace Korrin.Units.CoreUnit.Combat;

/// The target of a shot.
public interface IProjectileTarget
{
    bool HasTarget { get; }

    /// The position of the target; without one, the last known position or the world's origin.
    Vector3 Position { get; }
}

public class PositionProjectileTarget(Vector3 position, bool isEnabled) : IProjectileTarget
{
    public virtual bool HasTarget => isEnabled;
    public Vector3 Position => position;
}

/// A place that counts as a target only from a moment of the game's time on.
public sealed class DelayedPositionProjectileTarget(Vector3 position, bool isEnabled, double enableTime)
    : PositionProjectileTarget(position, isEnabled)
{
    public override bool HasTarget => base.HasTarget && Clock.Now >= enableTime;
}

/// A thing or a unit; once it is gone, its last known position.
public sealed class TransformProjectileTarget(Transform? target = null, Vector3 offset = default) : IProjectileTarget
{
    private Vector3 _last = target.IsAlive ? target.Position + offset : Vector3.Zero;

    public bool HasTarget => target.IsAlive;
    public Vector3 Position => target.IsAlive ? _last = target.Position + offset : _last;
}

/// The first living unit of a list; without one, the last known position.
public sealed class UnitsListProjectileTarget(IReadOnlyList<IUnit> targets, HumanBone targetBone) : IProjectileTarget
{
    private Vector3 _last;

    public bool HasTarget => Current is not null;
    public Vector3 Position => Current is { } target ? _last = target.Animator.Bones.GetBone(targetBone).Position : _last;

    private IUnit? Current
    {
        get
        {
            for (var i = 0; i < targets.Count; i++)
                if (targets[i] is { IsExist: true, Health.CurrentHp: > 0 })
                    return targets[i];
            return null;
        }
    }
}
