/*
 * Drives a flying helper that fights for its owner. Each Tick keeps the present target while it
 * can fight, or else looks for another, and then does one thing: fires a requested rocket, shoots,
 * or follows. The laser is redrawn after that. Rockets are requested by the owner's skill signals
 * through _needsRocket, which the next Tick with a target uses up. Every change of target goes
 * through Aim, which keeps the mark on the enemy, the laser and _targetTime in step.
 */
namespace Korrin.Units;

/// Metres, seconds and degrees.
public sealed record FireflyDroneModel : SummonModel
{
    /// Of each shot, above its own.
    public float ExtraDamage { get; init; }
    public bool IsRocketShotAvailable { get; init; }

    public float MoveSpeed { get; init; } = 9;
    public float AngularSpeed { get; init; } = 360;
    public float StoppingDistance { get; init; } = 0.5f;
    /// From its target; it looks for another side of it now and then.
    public float DesiredDistance { get; init; } = 4;
    public float ChangeDestinationOffsetPeriod { get; init; } = 2;
    /// So far it hops where no way leads.
    public float TeleportDistance { get; init; } = 4;
    public float MaxRotationSpeed { get; init; } = 360;
    public float AttackRange { get; init; } = 8;
    public float ReloadTime { get; init; } = 1;

    /// In a fight until it comes, and out of it until it goes.
    public float SpawnDelay { get; init; } = 1;
    public float DespawnDelay { get; init; } = 4;
    public EffectId? SpawnEffectId { get; init; }

    /// What the light ends at that shows whom it means.
    public Layers LaserLayerMask { get; init; } = Layers.Of("Enemy", "stage", "Environment");
    public float ReachTargetLaserDuration { get; init; } = 0.4f;

    public StunTurretShotData ShotData { get; init; } = new();
    /// A skill of that kind calls for a rocket.
    public string LaunchRocketSkillFamily { get; init; } = "";
    public StunTurretShotData RocketData { get; init; } = new();
    public EffectId? RocketExplosionEffectId { get; init; }
    public float RocketReloadTime { get; init; } = 6;
}

/// Flies beside the hero in a fight: picks an enemy, points at it and shoots. Stays until it is sent away.
public sealed class FireflyDrone : Summon<FireflyDroneModel>
{
    private const float MaxRayDistance = 100, IntoTarget = 0.5f;
    private static readonly BotGroupId[] Preferred = [BotGroupId.Range, BotGroupId.Melee, BotGroupId.Boss];

    private IUnit? _target;
    private Vector3 _offset;
    /// <summary>
    /// Negative infinity lets the first rocket go without a wait.
    /// </summary>
    private double _lastShotTime, _lastRocketTime = double.NegativeInfinity, _offsetTime, _targetTime;
    private bool _needsRocket;

    public required Walker Walker { get; init; }
    /// What is seen of it, above its walker.
    public required Transform Head { get; init; }
    public required Transform Gun { get; init; }
    public required Ribbon Laser { get; init; }

    public override bool IsNeedDestroy => false;

    private bool IsReloaded => Clock.Now > _lastShotTime + Model.ReloadTime;
    private bool IsInRange(IUnit target) => DistanceSquared(target) < Model.AttackRange * Model.AttackRange;

    public override void Tick(float deltaTime)
    {
        if (!IsFighting(_target)) Aim(FindTarget());
        if (_target is not { } target) return;
        // A rocket waits for neither the gun's reload nor the range.
        if (_needsRocket) ShootRocket(target);
        else if (IsReloaded && IsInRange(target)) Shoot(target);
        else Follow(target, deltaTime);
        ShowLaser(target);
    }

    protected override void OnSummoned()
    {
        // Counts as a shot, so the first real one comes only after ReloadTime.
        _lastShotTime = Clock.Now;
        (Walker.Speed, Walker.TurnSpeed, Walker.StoppingDistance, Walker.TurnsObject) = (Model.MoveSpeed, Model.AngularSpeed, Model.StoppingDistance, false);
        Walker.Warp(Transform.Position);
        (Laser.Count, Laser.IsOn) = (2, false);
        ShowEffect(Model.SpawnEffectId, Head.Position);
        Owner.Events.Subscribe<ActiveSkillLaunchedSignal>(OnSkillLaunch);
    }

    protected override void OnEnding()
    {
        Owner.Events.Unsubscribe<ActiveSkillLaunchedSignal>(OnSkillLaunch);
        // Takes the mark off the enemy, so that other drones see it as free again.
        Aim(null);
        ShowEffect(Model.SpawnEffectId, Head.Position);
    }

    /// <summary>
    /// Null gives false, and health below 1 already counts as beaten.
    /// </summary>
    private static bool IsFighting(IUnit? unit) => unit is { IsExist: true, Health.CurrentHp: >= 1 };

    private void Aim(IUnit? target)
    {
        // The mark comes off the old target before the new one gets it; a unit that no longer
        // exists is left alone.
        if (_target is { IsExist: true } old) old.State.Attributes.TryRemove(UnitAttributesUtility.TargetedByFireflyDrone);
        (_target, _targetTime, Laser.IsOn) = (target, Clock.Now, target is not null);
        target?.State.Attributes.TryApply(UnitAttributesUtility.TargetedByFireflyDrone);
    }

    /// First those whom no other drone has chosen.
    private IUnit? FindTarget()
    {
        // Being free matters more than the group: an unmarked boss is taken before a marked ranged
        // enemy. Only when all candidates are marked does the second pass share one.
        foreach (var group in Preferred)
            if (FindFarthest(group, skipsChosen: true) is { } free) return free;
        foreach (var group in Preferred)
            if (FindFarthest(group, skipsChosen: false) is { } any) return any;
        return null;
    }

    private IUnit? FindFarthest(BotGroupId group, bool skipsChosen)
    {
        // Starting at -1 lets an enemy at distance 0 be chosen. The distance is taken from the
        // owner, not from the drone, and on a tie the first one found stays.
        var (farthest, most) = ((IUnit?)null, -1f);
        foreach (var enemy in Owner.CombatManager.EnemyProvider.ActiveEnemy)
        {
            var unit = enemy.Unit;
            if (!unit.State.HasAgro || !enemy.BotGroupId.Equals(group) || !IsFighting(unit)) continue;
            if (skipsChosen && unit.HasAttribute(UnitAttributesUtility.TargetedByFireflyDrone)) continue;
            var distance = Vector3.DistanceSquared(unit.Body.Position, Owner.Body.Position);
            if (distance > most) (farthest, most) = (unit, distance);
        }
        return farthest;
    }

    private void Follow(IUnit target, float deltaTime)
    {
        // While a route is being searched its status is not judged and no new destination is set.
        if (Walker.IsSearching) return;
        var place = target.Body.Position;
        // A destination whose route is not complete means that walking will not get there, so it
        // jumps instead. Before the first destination there is nothing to judge.
        if (Walker.Destination is not null && Walker.Status != RouteStatus.Complete) Hop(place);
        if (Clock.Now > _offsetTime)
        {
            // A random direction at DesiredDistance from the target. Between renewals the offset
            // stays, so the destination moves along with the target.
            _offset = Vector3.Forward.Turned(RandomServiceProvider.GetDefault().Range(0f, 360)) * Model.DesiredDistance;
            _offsetTime = Clock.Now + Model.ChangeDestinationOffsetPeriod;
        }
        Walker.Destination = place + _offset;
        var look = (place - Transform.Position).Flat;
        // The walker was told not to turn the object, so it is done here. At 360 degrees a second,
        // a frame of 0.02 s turns it by at most 7.2 degrees. A flat direction without length is
        // skipped, as it gives no heading.
        if (look.HasLength) Transform.Rotation = Quaternion.TurnTowards(Transform.Rotation, Quaternion.Look(look), Model.MaxRotationSpeed * deltaTime);
    }

    private void Hop(Vector3 towards)
    {
        // Shown twice, once at each end of the jump.
        ShowEffect(Model.SpawnEffectId, Head.Position);
        Walker.Warp(Transform.Position + (towards - Transform.Position).Normalized * Model.TeleportDistance);
        ShowEffect(Model.SpawnEffectId, Head.Position);
    }

    private void Shoot(IUnit target)
    {
        _lastShotTime = Clock.Now;
        var damage = DamageOf(Owner, Model.ShotData.Damage);
        // Raises only this shot's damage; rockets go without the extra.
        damage.Data.Damage += Model.ExtraDamage;
        Model.ShotData.Fire(Gun, target, damage);
    }

    private void ShootRocket(IUnit target)
    {
        _needsRocket = false;
        // Both timers restart, so an ordinary shot has to wait for ReloadTime after a rocket too.
        _lastShotTime = _lastRocketTime = Clock.Now;
        Model.RocketData.Fire(Gun, target, DamageOf(Owner, Model.RocketData.Damage)).SetExplosionEffect(Model.RocketExplosionEffectId);
    }

    private void OnSkillLaunch(ActiveSkillLaunchedSignal signal)
    {
        // Both launch statuses belong to one pattern, so the family and the reload time are
        // checked for either. With a reload of 6, a rocket fired at 10 s allows the next request
        // only after 16 s.
        if (Model.IsRocketShotAvailable)
            _needsRocket = signal.Skill.Family == Model.LaunchRocketSkillFamily && signal.LaunchStatus is SkillLaunchStatus.Success or SkillLaunchStatus.Update
                && Clock.Now > _lastRocketTime + Model.RocketReloadTime;
    }

    /// Grows out of the gun.
    private void ShowLaser(IUnit target)
    {
        var from = Gun.Position;
        var way = (target.Animator.Bones.GetBone(HumanBone.Chest).Position - from).Normalized;
        // The beam ends half a metre behind the surface it hits, so a hit at 7.5 gives 8. When
        // nothing is hit it is drawn at the full 100.
        var length = Physics.Cast(new(from, way), MaxRayDistance, Model.LaserLayerMask, out var hit) ? hit.Distance + IntoTarget : MaxRayDistance;
        // Goes from 0 to 1 after the target was chosen and is squared below, so the beam starts
        // slowly: after 0.2 s of 0.4 it has a quarter of its length.
        var share = ((float)(Clock.Now - _targetTime) / Model.ReachTargetLaserDuration).Clamped01;
        Laser.SetPoint(0, from);
        Laser.SetPoint(1, from + way * (length * share * share));
    }
}
