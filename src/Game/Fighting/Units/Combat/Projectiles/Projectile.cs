/*
 * Carries one pooled shot through its life. The Set methods fill it and return the same object for
 * chaining; StartMovement then places it and turns its colliders on. While it flies, OnFrame
 * drives the movement object, and the collider events subscribed in OnCreated pass contacts to
 * TrySendDamage. ForceStopMovement ends the flight and gives the object back, and Reset clears
 * what belonged to the shot. Call SetDamage before SetHitConditions, because it sets the same two
 * flags to true.
 */
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// A shot that carries a hit from the shooter to its victim. After taking it from the pool, set it up and then start it.
public sealed partial class Projectile : ProgressivePoolObject
{
    private EffectsPoolsManger? _effectsPoolsManger;
    private IPlayerProvider? _playerProvider;
    private IProjectileMovement? _projectileMovement;
    private Color? _tint;
    private bool _stopOnHit;
    /// <summary>
    /// True from StartMovement until ForceStopMovement or Reset.
    /// </summary>
    private bool _isFlying;

    /// <summary>
    /// Raised by ForceStopMovement before any cleanup, so handlers can still read Damage and the
    /// targets. Reset does not raise it.
    /// </summary>
    public event Action<Projectile>? OnStopMovement;

    [JsonIgnore]
    public Collider Collider => field ??= Get<Collider>();

    /// A larger collider for hits on units only.
    public Collider? UnitHitZoneCollider { get; init; }

    /// The effect when the shot hits.
    public EffectId HitEffectId { get; set; } = new("hitEffect");

    [JsonIgnore]
    public DamageObject? Damage { get; private set; }

    [JsonIgnore]
    public IUnit? UnitTarget { get; set; }

    [JsonIgnore]
    public Transform? TransformTarget { get; set; }

    /// <summary>
    /// A failed search is not remembered, so a projectile without a binder searches its children
    /// again at each use.
    /// </summary>
    private EffectColorBinder? ColorBinder => field ??= Find<EffectColorBinder>(In.AllChildren);
    private IUnit? Attacker => Damage?.TemporaryData.Inflictor;

    public void Construct(EffectsPoolsManger effectsPoolsManger, IPlayerProvider? playerProvider = null) =>
        (_effectsPoolsManger, _playerProvider) = (effectsPoolsManger, playerProvider);

    public Projectile SetDamage(DamageObject damage)
    {
        Damage = new(damage);
        SetExplosionEffect(damage.GetHitEffect());
        _doesDamage = true;
        _damagesEnemies = true;
        // Needs Damage to be set already, because the shooter is found through it.
        LetMeetAttacker(false);
        return this;
    }

    public Projectile SetMovement(IProjectileMovement movement)
    {
        _projectileMovement = movement;
        movement.SetProjectile(this);
        return this;
    }

    /// Sets whether the shot does damage at all, and whether it damages enemies.
    public Projectile SetHitConditions(bool mustHit, bool hitEnemy)
    {
        _doesDamage = mustHit;
        _damagesEnemies = hitEnemy;
        return this;
    }

    /// Sets the damage to units around the target.
    public Projectile SetSplash(DamageObject? splash, float splashRadius)
    {
        // A null splash leaves both values as they are, whereas SetEnvironmentHitBehavior stores a
        // null damage and skips only an empty effect.
        if (splash is not null)
        {
            _splash = splash;
            _splashRadius = splashRadius;
        }
        return this;
    }

    /// Sets the damage and the effect for a hit on a wall.
    public Projectile SetEnvironmentHitBehavior(DamageObject? splashDamage, float splashRadius, EffectId? effect, SoundKey? sound)
    {
        _wallSplash = splashDamage;
        _wallSplashRadius = splashRadius;
        _wallSound = sound;
        if (!string.IsNullOrEmpty(effect))
            _wallEffect = effect;
        return this;
    }

    public Projectile SetExplosionEffect(EffectId? effect)
    {
        if (!string.IsNullOrEmpty(effect))
            HitEffectId = effect;
        return this;
    }

    /// Sets the attributes of units that the shot ignores.
    public Projectile SetExcludeAttributes(IReadOnlyList<UnitAttribute>? attributes)
    {
        // StopMovement empties this list, so it has to be set again for each flight.
        _excludeAttributes = attributes ?? [];
        return this;
    }

    public Projectile SetColor(Color color)
    {
        // Tells Reset that the colour was changed and must be put back.
        _tint = color;
        ColorBinder?.ApplyColor(color);
        return this;
    }

    public void StartMovement(Vector3 position, Vector3 direction, bool stopOnHit) =>
        StartMovement(position, Quaternion.Look(direction), stopOnHit);

    public void StartMovement(Vector3 position, Quaternion rotation, bool stopOnHit)
    {
        _stopOnHit = stopOnHit;
        _isFlying = true;
        // The shot is placed while its colliders are still off, so they touch nothing at the old
        // place. The movement starts last and finds the shot at its starting point.
        Transform.Place = new(position, rotation);
        LetTouch(true);
        _projectileMovement?.OnMoveStart();
    }

    /// Ends the flight. Later calls do nothing.
    public void ForceStopMovement()
    {
        if (!_isFlying)
            return;
        // Cleared before the event, so a handler that calls this method again does not return the
        // object twice.
        _isFlying = false;
        OnStopMovement?.Invoke(this);
        StopMovement();
        ReturnElement();
    }

    /// <summary>
    /// Does not end the flight by itself: the flying flag and the colliders stay as they are. Reset
    /// calls it too, so OnMoveStop can also run when no flight is under way.
    /// </summary>
    public void StopMovement()
    {
        _excludeAttributes = [];
        _projectileMovement?.OnMoveStop();
    }

    public void TryStopMovement()
    {
        if (_stopOnHit)
            ForceStopMovement();
    }

    protected override void OnCreated()
    {
        LetTouch(false);
        // Subscribed once per object, not per shot, so reuse does not double the hits. The flag
        // tells the two colliders apart: true for the shot's own, false for the larger zone.
        Collider.Entered += other => TrySendDamage(other, true);
        UnitHitZoneCollider?.Entered += other => TrySendDamage(other, false);
    }

    protected override void OnFrame()
    {
        _projectileMovement?.Update();
        base.OnFrame();
    }

    protected override void Reset()
    {
        // Must run before Damage is cleared, or the shooter could no longer be found and contact
        // with it would stay switched off for the next shot.
        LetMeetAttacker(true);
        LetTouch(false);
        _isFlying = false;
        _struck.Clear();
        StopMovement();
        Damage = null;
        _splash = null;
        _wallSplash = null;
        _wallEffect = null;
        _wallSound = null;
        UnitTarget = null;
        TransformTarget = null;
        _projectileMovement = null;
        if (_tint is not null)
            ColorBinder?.ResetColor();
        _tint = null;
        base.Reset();
    }

    private void LetTouch(bool canTouch)
    {
        foreach (var collider in (ReadOnlySpan<Collider?>)[Collider, UnitHitZoneCollider])
        {
            if (collider is null)
                continue;
            collider.IsTrigger = canTouch;
            collider.IsOn = canTouch;
        }
    }

    /// <summary>
    /// Switches contact between the shooter's character controller and the shot's colliders. Does
    /// nothing without damage, or when the shooter no longer exists or has no character controller.
    /// </summary>
    private void LetMeetAttacker(bool meet)
    {
        if (Attacker is not { IsExist: true, Body.CharacterController: { } body })
            return;
        Physics.LetMeet(body, Collider, meet);
        if (UnitHitZoneCollider is not null)
            Physics.LetMeet(body, UnitHitZoneCollider, meet);
    }
}
