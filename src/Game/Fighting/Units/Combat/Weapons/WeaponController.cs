using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// A weapon in a hand, or lying about.
public abstract class WeaponController : SceneComponent
{
    private SceneCamera? _camera;

    /// Every time it touches something.
    public event Action<SceneObject>? CollisionInvoked;

    public WeaponPreset? Preset { get; set; }

    /// The parts of the weapon; its own ones when left out.
    public RigidBody? RigidBody { get; set; }
    public Collider? BodyCollider { get; set; }

    /// Lets units notice it on the ground.
    public Collider? DetectTrigger { get; set; }

    /// Where shots leave it; its own place when left out.
    public Transform? MuzzleFlashPosition { get; init; }

    /// Where spells put their effects.
    public Transform? EffectsParent { get; init; }

    public Transform MuzzleFlash => MuzzleFlashPosition ?? Transform;
    public bool IsExist => this.IsAlive;

    /// Whether it is in a hand, which it follows then; else it falls and lies there.
    [JsonIgnore]
    public bool IsEquipped
    {
        get;
        set
        {
            if (!value)
                Transform.AttachTo(null);
            field = value;
            RigidBody?.IsKinematic = value;
            RigidBody?.HasGravity = !value;
            BodyCollider?.IsOn = !value;
            DetectTrigger?.IsOn = !value;
        }
    }

    public void SetPreset(WeaponPreset preset)
    {
        Preset = preset;
        Laser?.SetMaxDistance(preset.LaserMaxDistance);
    }

    public void SetCamera(SceneCamera? camera) => _camera = camera;

    public WeaponLaser? Laser { get; init; }

    [JsonIgnore]
    public bool EnableLaser
    {
        get => Laser is { IsEnabled: true };
        set => Laser?.IsEnabled = value;
    }

    public virtual void Aim(Func<Vector3> targetPosition) { }

    public virtual void StopAim() { }

    /// Fires a shot; none where nothing leaves the weapon.
    public virtual Projectile? Shoot(
        PoolableElementId? keyId,
        DamageObject damage,
        IProjectileMovement projectileMovement,
        float spreadRadius,
        float distance
    ) => null;

    public Projectile? Shoot(
        PoolableElementId? keyId,
        DamageObject damage,
        IProjectileMovement projectileMovement,
        Vector3 from,
        Quaternion rotation
    )
    {
        var projectile = SpawnProjectile(keyId, damage, projectileMovement);
        projectile?.StartMovement(from, rotation, stopOnHit: true);
        ShootEffects();
        return projectile;
    }

    /// Makes a shot that can be started.
    public static Projectile? SpawnProjectile(PoolableElementId? keyId, DamageObject damage, IProjectileMovement projectileMovement) =>
        PoolsManager.Instance?.RetrieveElement<Projectile>(keyId)?.SetDamage(damage).SetMovement(projectileMovement);

    /// Shows the flash, and plays the bang.
    public virtual void ShootEffects()
    {
        if (Preset is null || !IsExist)
            return;
        PoolsManager.Instance?.RetrieveElement<ProgressivePoolObject, Place>(
            Preset.MuzzleFlashId,
            MuzzleFlash.Place,
            static (flash, place) => flash.Transform.Place = place
        );
        GlobalAudioPlayer.PlaySFXAtPosition(
            IsFar(Preset.DistanceToCameraForShootSoundFar) ? Preset.ShootSoundFar : Preset.ShootSound,
            MuzzleFlash.Position
        );
    }

    protected override void OnCreated()
    {
        RigidBody ??= Find<RigidBody>();
        foreach (var collider in FindAll<Collider>())
            if (collider.IsTrigger)
                DetectTrigger ??= collider;
            else
                BodyCollider ??= collider;
        BodyCollider?.Touched += contact => CollisionInvoked?.Invoke(contact.Other.SceneObject);
    }

    private bool IsFar(float distance) =>
        distance > 0 && _camera.IsAlive && Vector3.DistanceSquared(MuzzleFlash.Position, _camera.Transform.Position) > distance * distance;
}
