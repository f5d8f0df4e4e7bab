using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// A weapon in a hand or on the ground.
public abstract class WeaponController : SceneComponent
{
    private SceneCamera? _camera;

    /// Raised on every collision.
    public event Action<SceneObject>? CollisionInvoked;

    public WeaponPreset? Preset { get; set; }

    /// The physics components; null: those on the weapon's own object.
    public RigidBody? RigidBody { get; set; }
    public Collider? BodyCollider { get; set; }

    /// The trigger by which units find the weapon on the ground.
    public Collider? DetectTrigger { get; set; }

    /// The muzzle; null: the weapon's own position.
    public Transform? MuzzleFlashPosition { get; init; }

    /// The parent of effects that spells show.
    public Transform? EffectsParent { get; init; }

    public Transform MuzzleFlash => MuzzleFlashPosition ?? Transform;
    public bool IsExist => this.IsAlive;

    /// Whether the weapon is held and follows the hand. Otherwise it falls to the ground and stays there.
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

    /// Fires a shot; null for weapons without a projectile.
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

    /// Creates a shot that is ready to be started.
    public static Projectile? SpawnProjectile(PoolableElementId? keyId, DamageObject damage, IProjectileMovement projectileMovement) =>
        PoolsManager.Instance?.RetrieveElement<Projectile>(keyId)?.SetDamage(damage).SetMovement(projectileMovement);

    /// Shows the muzzle flash and plays the sound of the shot.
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
