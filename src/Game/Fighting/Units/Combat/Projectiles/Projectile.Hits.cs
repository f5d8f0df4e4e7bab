/*
 * Decides what a flying shot may hit and what follows from it. TrySendDamage takes a collider and
 * tries it as a unit, then as a breakable or triggerable object, and last as a wall;
 * TrySendTargetDamage feeds it the colliders around the shot's position. Explode instead damages
 * the units in a radius directly. Damage to units goes through SendDamage to the attacker's combat
 * manager, and the set of struck units and objects prevents repeated direct hits.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// The units and objects that a shot hits, and the damage to them.
public sealed partial class Projectile
{
    private const float WorldSearchRadius = 0.75f;
    private const float SmallestReach = 0.05f;
    private const int MostFound = 16;
    private const int MostInExplosion = 256;

    /// <summary>
    /// Shared by all shots, so Overlap hands out copies of it.
    /// </summary>
    private static readonly Collider[] Found = new Collider[MostFound];

    /// Units and objects that were already hit. A shot hits each of them only once.
    private readonly HashSet<object> _struck = [];
    private bool _doesDamage = true;
    private bool _damagesEnemies = true;
    private DamageObject? _splash;
    /// <summary>
    /// Used when the shot meets a wall, while the plain splash belongs to a hit on the shot's unit
    /// target.
    /// </summary>
    private DamageObject? _wallSplash;
    private float _splashRadius;
    private float _wallSplashRadius;
    private EffectId? _wallEffect;
    private SoundKey? _wallSound;
    private IReadOnlyList<UnitAttribute> _excludeAttributes = [];

    internal bool IsFlying => _isFlying;

    /// Whether the shot flies on after each hit.
    public bool HasPiercingDamage => Damage?.HasAttribute(DamageAttributesUtility.Piercing) == true;
    public bool HasAutoExplodeComponent => Find<ExplodeNearTargetComponent>() is not null;

    /// Hits the collider that the shot has met. Returns true if the collider was damaged, broken or stops the shot.
    public bool TrySendDamage(Collider collider, bool handleEnvironment)
    {
        // A shot with the explode component does no damage by contact; its damage comes from
        // Explode.
        if (!_isFlying || Damage is null || HasAutoExplodeComponent || Ignores(collider))
            return false;
        var unit = UnitOf(collider);
        if (unit is { Team: UnitTeam.Enemy } && !_damagesEnemies)
            return false;

        if (TryHitUnit(unit))
        {
            if (HasPiercingDamage)
                return true;
            if (unit == UnitTarget)
                ForceStopMovement();
            else
                TryStopMovement();
            return true;
        }
        if (TryHitWorld(collider))
        {
            if (!HasPiercingDamage)
                TryStopMovement();
            return true;
        }
        // A unit that was not hit, for example because it was struck before, does not count as a
        // wall: the shot passes it.
        if (!handleEnvironment || !_stopOnHit || unit is not null)
            return false;
        HitWall(collider);
        return true;
    }

    /// Hits the first valid collider at the shot's position, where the target was expected.
    public void TrySendTargetDamage()
    {
        var bounds = Collider.Bounds;
        // Widens a thin collider to at least 0.1 on each axis, so that the search box is never
        // flat.
        var size = Vector3.Max(bounds.Size, new(SmallestReach * 2));
        foreach (var collider in Overlap(Shape.Box(size), new(bounds.Center, Collider.Transform.Rotation), Layers.All))
            if (TrySendDamage(collider, true))
            {
                ForceStopMovement();
                return;
            }
        // If no collider was accepted, breakable and triggerable objects nearby are tried. Without
        // one of these the shot is not stopped here.
        if (!TryHitWorldAround(bounds.Center))
            return;
        PlayEffect(HitEffectId, Transform.Position);
        ForceStopMovement();
    }

    /// Damages all units around.
    public void Explode(float splashRadius)
    {
        if (!_isFlying)
            return;
        // A blast gets its own, larger buffer, as it can meet far more colliders than the 16 of
        // the shared one.
        foreach (
            var collider in Overlap(Shape.Sphere(splashRadius), new(Transform.Position, default), Layers.All, new Collider[MostInExplosion])
        )
            if (collider.Find<IUnit>() is { } unit && IsHittableUnit(unit))
                SendDamage(Damage, unit);
        PlayEffect(HitEffectId, Transform.Position);
        ForceStopMovement();
    }

    /// <summary>
    /// Leaves out triggers, weapons, the shot itself and its attacker. UnitOf turns a mount into
    /// its rider, so the attacker's mount is left out too.
    /// </summary>
    internal bool Ignores(Collider collider) =>
        collider.IsTrigger
        || collider.Find<WeaponController>() is not null
        || collider.Find<Projectile>(In.Parents) == this
        || Attacker is { } attacker && UnitOf(collider) == attacker;

    /// The unit that a collider belongs to. For a mount this is its rider.
    private static IUnit? UnitOf(Collider collider) => collider.Find<IUnit>(In.Parents) ?? collider.Find<IMount>(In.Parents)?.Rider;

    private static Collider[] Overlap(Shape shape, Place place, Layers layers, Collider[]? found = null)
    {
        found ??= Found;
        // The copy is needed because callers hit things while they loop over the result, and such
        // a hit can search again and overwrite the shared buffer.
        return found.AsSpan(0, Physics.Overlap(shape, place, layers, found)).ToArray();
    }

    private bool TryHitUnit(IUnit? unit)
    {
        // The unit is recorded last, so one that fails an earlier test is not marked and can still
        // be hit later.
        if (unit is not { IsExist: true } || !IsHittableUnit(unit) || unit.HasAnyAttribute(_excludeAttributes) || !_struck.Add(unit))
            return false;
        // Read before the damage is sent, so that the splash keeps these values even if the hit
        // changes the fields.
        var splash = _splash;
        var radius = _splashRadius;
        SendDamage(Damage, unit);
        // The target is excluded from its own splash, as it has just taken the direct hit.
        if (unit == UnitTarget)
            SendSplash(splash, radius, Transform.Position, unit);
        return true;
    }

    private bool IsHittableUnit(IUnit unit)
    {
        // A shot that stops at its unit target hits nobody else, and the team rules below do not
        // apply to it. With the explode component they do apply, so a blast can reach others.
        if (UnitTarget is not null && _stopOnHit && !HasAutoExplodeComponent)
            return unit == UnitTarget;
        if (!_doesDamage || unit == Attacker || unit.Team == UnitTeam.Enemy && !_damagesEnemies)
            return false;
        // Blocks hits by the player's side on neutrals, by enemies on enemies and by neutrals on
        // the player's side. Neutrals can hit enemies, and without an attacker no pair matches.
        return (Attacker?.Team, unit.Team)
            is not ((UnitTeam.Player, UnitTeam.Neutral) or (UnitTeam.Enemy, UnitTeam.Enemy) or (UnitTeam.Neutral, UnitTeam.Player));
    }

    /// A shot of a hero who has left play meanwhile counts as one of the next hero.
    private void SendDamage(DamageObject? damage, IUnit unit)
    {
        if (damage?.TemporaryData.Inflictor is { IsExist: false, Team: UnitTeam.Player })
            damage.TemporaryData.Inflictor = _playerProvider?.Unit;
        // Damage without an existing inflictor is dropped, and an inflictor never hurts itself.
        if (damage?.TemporaryData.Inflictor is { IsExist: true } attacker && attacker != unit)
            attacker.CombatManager.SendDamage(damage, [unit]);
    }

    /// <summary>
    /// Hits units around a point, unless the radius is 0 or less. Units are not recorded as struck
    /// here, so the shot can still hit them directly.
    /// </summary>
    private void SendSplash(DamageObject? splash, float radius, Vector3 center, IUnit? excluded)
    {
        if (radius <= 0 || !_doesDamage || splash?.TemporaryData.Inflictor is not { } attacker)
            return;
        // Attackers of any team but Enemy search the enemy layer.
        var layer = attacker.Team == UnitTeam.Enemy ? UnitUtils.PlayerLayer : UnitUtils.EnemyLayer;
        foreach (var collider in Overlap(Shape.Sphere(radius), new(center, default), layer))
        {
            if (collider.Find<IUnit>() is { } unit && unit != excluded && !IsSpared(unit))
                SendDamage(splash, unit);
        }
    }

    private bool IsSpared(IUnit unit) => unit.Team == UnitTeam.Enemy && !_damagesEnemies || unit.HasAnyAttribute(_excludeAttributes);

    /// A thing that was hit before does not stop a piercing shot either.
    private bool TryHitWorld(Collider collider) =>
        TryHitThing(collider) | TryHitWorldAround(PointOn(collider)) || ThingOf(collider) is not null;

    /// The point where a collider was hit. The ground is a mesh without a closest point, so the position of the shot is used there.
    private Vector3 PointOn(Collider collider) =>
        collider.Shape.Kind == ShapeKind.Mesh ? Transform.Position : collider.ClosestPoint(Transform.Position);

    private bool TryHitWorldAround(Vector3 point)
    {
        var isHit = false;
        foreach (var collider in Overlap(Shape.Sphere(WorldSearchRadius), new(point, default), Layers.All))
        {
            // The loop goes on after a success, so one hit can break or trigger several objects.
            if (!Ignores(collider))
                isHit |= TryHitThing(collider);
        }
        return isHit;
    }

    /// <summary>
    /// An object that is both breakable and triggerable counts as breakable.
    /// </summary>
    private static object? ThingOf(Collider collider) =>
        collider.Find<DestroyableObject>(In.Parents) ?? collider.Find<ITriggerableWorldObject>(In.Parents) as object;

    private bool TryHitThing(Collider collider)
    {
        // False for an object that was struck before, so it is not broken or triggered twice.
        if (ThingOf(collider) is not { } thing || !_struck.Add(thing))
            return false;
        if (thing is DestroyableObject breakable)
            breakable.Destroy(Damage!);
        else
            ((ITriggerableWorldObject)thing).Trigger(this);
        return true;
    }

    private void HitWall(Collider wall)
    {
        var point = PointOn(wall);
        // No unit is excluded, because a wall hit has no direct victim.
        SendSplash(_wallSplash, _wallSplashRadius, point, null);
        PlayEffect(_wallEffect ?? HitEffectId, point);
        GlobalAudioPlayer.PlaySFXAtPosition(_wallSound, point);
        // Stopping comes last, as the splash and the effect still read the shot's fields and
        // rotation.
        TryStopMovement();
    }

    /// <summary>
    /// The callback is static, so place and tint are passed in as its argument.
    /// </summary>
    private void PlayEffect(EffectId effect, Vector3 position) =>
        _effectsPoolsManger?.RetrieveElement<EffectPoolableElement, (Place Place, Color? Tint)>(
            effect,
            (new(position, Transform.Rotation), _tint),
            static (element, with) =>
            {
                // Detached before it is placed, so that it does not move along with a parent.
                element.Transform.AttachTo(null);
                element.Transform.Place = with.Place;
                if (with.Tint is { } tint)
                    element.SetColor(tint);
            }
        );
}
