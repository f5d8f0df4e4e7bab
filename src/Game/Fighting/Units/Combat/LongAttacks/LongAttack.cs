/*
 * Deals repeated damage by touch through a trigger box. StartCheckHit stores the damage and the
 * teams and fits the box to the damage's collider data. When a collider enters, the box looks up
 * its unit, filters by team and calls Attack, which checks floor and time and sends the damage
 * through the attacker's combat manager. StopCheckHit, also called on disabling, ends this by
 * dropping the damage.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// A box that hits units that it touches while the attack is active.
public abstract class LongAttack : SceneComponent, ILongAttack
{
    /// <summary>
    /// The time of the last hit on each unit, emptied at each start so that a new attack can hit at
    /// once.
    /// </summary>
    private readonly Dictionary<IUnit, double> _struck = [];
    private Collider? _box;
    private DamageObject? _damage;
    private List<UnitTeam>? _teams;

    public event Action<List<IUnit>>? DamageSending;

    public abstract IUnit? Unit { get; }
    protected float MaxTimeSinceLastHit { get; set; } = 1.2f;

    /// The direction in which the box extends, in its object's local space.
    protected virtual Vector3 Ahead => Vector3.Forward;
    protected virtual float Scale => 1;

    public void SetColliderBoxEnabled(bool isEnabled) => Box().IsOn = isEnabled;

    public virtual void StartCheckHit(DamageObject? damage, List<UnitTeam>? unitTypes, float maxTimeSinceLastHit)
    {
        // Null damage changes nothing: an attack that is already running goes on.
        if (damage is null)
            return;
        _damage = damage;
        _teams = unitTypes;
        _struck.Clear();
        var box = Box();
        // The box stays off while shape and centre change, so it is never on with only one of them
        // updated.
        box.IsOn = false;
        // Dividing by Scale cancels the object's own scale: a size of 2 at scale 0.5 becomes 4
        // locally, which is 2 again in the world.
        box.Shape = Shape.Box(damage.Collider.GetSize(1) / Scale);
        box.Center = damage.Collider.GetPosition(Vector3.Zero, 1, Ahead) / Scale;
        box.IsOn = true;
    }

    public void StopCheckHit()
    {
        _box?.IsOn = false;
        _damage = null;
    }

    public void Attack(IUnit unit)
    {
        if (_damage is null || Unit is not { IsExist: true } attacker || !unit.IsExist)
            return;
        if (_damage.HasAttribute(DamageAttributesUtility.OneFloor) && !Ground.IsReached(attacker.Body.Position, unit.Body.Position))
            return;
        // With a limit of 1.2, a unit hit at second 10 is refused at 11 and hit again at 11.5.
        if (_struck.TryGetValue(unit, out var last) && Clock.Now - last <= MaxTimeSinceLastHit)
            return;
        _struck[unit] = Clock.Now;
        List<IUnit> targets = [unit];
        attacker.CombatManager.SendDamage(_damage, targets);
        DamageSending?.Invoke(targets);
    }

    protected override void OnDisabled() => StopCheckHit();

    /// The box gets an object of its own, so that the unit's other colliders are not affected.
    private Collider Box()
    {
        if (_box is not null)
            return _box;
        var holder = new SceneObject("Blow", Transform) { Layer = UnitUtils.ProjectileLayer };
        holder.Add(new RigidBody { IsKinematic = true, HasGravity = false });
        _box = holder.Add(new Collider { IsTrigger = true, IsOn = false });
        _box.Entered += other =>
        {
            // Null teams let every unit pass, since null is not equal to false.
            if (other.Find<IUnit>() is { } unit && unit != Unit && _teams?.Contains(unit.Team) != false)
                Attack(unit);
        };
        return _box;
    }
}
