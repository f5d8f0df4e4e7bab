/*
 * Drives the flight of a shot, frame by frame. SetProjectile must come first, because the other
 * steps work on the projectile's transform. OnMoveStart and OnMoveStop switch the movement, and
 * Update calls the subclass's OnUpdate only while it is on and the projectile is alive. Subclasses
 * build their path from Step, TurnTo and TryHitOnWay.
 */
namespace Korrin.Units.CoreUnit.Combat;

public abstract class AbstractProjectileMovement(ProjectileMovementConfig config, IProjectileTarget? target) : IProjectileMovement
{
    private const int MostHits = 16;

    protected static readonly Layers CollisionLayerMask = Layers.Of(
        "Player",
        "Car",
        "Enemy",
        "Default",
        "TransparentUnit",
        "Environment",
        "EnvironmentDecor",
        "stage",
        "DestroyableObject"
    );

    /// <summary>
    /// One buffer for all shots; its contents hold only until the next cast.
    /// </summary>
    private static readonly Hit[] Hits = new Hit[MostHits];

    public IProjectileTarget? Target => target;
    public bool IsMoving { get; private set; }

    protected ProjectileMovementConfig Config => config;
    protected Projectile Projectile { get; private set; } = null!;
    protected Transform Body => Projectile.Transform;

    /// Metres in this frame.
    protected float Step => config.Speed * Clock.Delta;

    public void SetProjectile(Projectile projectile)
    {
        Projectile = projectile;
        projectile.UnitTarget = config.Target;
        projectile.TransformTarget = config.Transform;
    }

    public virtual void OnMoveStart() => IsMoving = true;

    public virtual void OnMoveStop() => IsMoving = false;

    public void Update()
    {
        if (IsMoving && Projectile.IsAlive)
            OnUpdate();
    }

    protected abstract void OnUpdate();

    protected void TurnTo(Vector3 position, float speed)
    {
        var way = position - Body.Position;
        // A way without length has no direction to look in. Otherwise speed 5 at a frame of 0.02
        // seconds turns by 0.1 of the remaining angle, and never by more than all of it.
        if (way.HasLength)
            Body.Rotation = Quaternion.Slerp(Body.Rotation, Quaternion.Look(way), (speed * Clock.Delta).Clamped01);
    }

    /// Hits everything on the way, the nearest first. Returns true if the flight ends there.
    protected bool TryHitOnWay(Vector3 to)
    {
        var from = Body.Position;
        var way = to - from;
        if (!way.HasLength)
            return false;
        // Only the part of the buffer that this cast filled is sorted and read.
        var found = Hits.AsSpan(0, Physics.Cast(new(from, way.Normalized), way.Length(), CollisionLayerMask, Hits));
        found.Sort(static (one, other) => one.Distance.CompareTo(other.Distance));
        foreach (var hit in found)
        {
            if (hit.Collider is not { } collider || Projectile.Ignores(collider))
                continue;
            // The shot is moved to the hit before the damage is sent, so that damage and effects
            // start there. At distance 0 it stays where it was.
            Body.Position = hit.Distance > 0 ? hit.Point : from;
            Projectile.TrySendDamage(collider, true);
            if (!Projectile.IsFlying)
                return true;
        }
        // The flight goes on, so the position is put back and the caller still has to make the
        // step itself.
        Body.Position = from;
        return false;
    }
}
