namespace Korrin.Units.CoreUnit.Skills;

public sealed class ShieldRainSkillModel : AbstractShieldSkillModel
{
    /// The share of the animation after which the next throw may come.
    public float SkillDurationScale { get; init; } = 0.8f;

    /// The share of the animation after which a press counts.
    public float AllowContinueAfter { get; init; }

    /// The greatest number of throws in one use. It has nothing to do with MaxCharges.
    public int ChargesCount { get; init; } = 3;

    /// Metres ahead and to the side that the shield's path curves for targets at the side.
    public Vector2 CurvePathMultipliers { get; init; }

    /// The last blow, once all shields are back: it hits everybody within LastRadius metres and whoever a shield has hit. LastDamage is what
    /// the whole skill does to its target, so the damage of the shields' hits is subtracted from it.
    public AnimatorTriggerInfo? LastAnimation { get; init; }
    public DamageObject LastDamage { get; init; } = new();

    /// The share of LastDamage that all other units get.
    public float OthersShare { get; init; } = 1;
    public float LastRadius { get; init; }

    public ShieldRainSkillModel() => LongAttackCheckTime = 0.2f;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ShieldRainSkill>(unit, this);
}

/// Throws shields at the targets in turn, the player one for each press, everybody else all of them. Each shield hits all units in its way.
public sealed class ShieldRainSkill(IUnit unit, ShieldRainSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<ShieldRainSkillModel>(unit, model, configs)
{
    /// Metres ahead when there is no target.
    private const float DistanceWithoutTarget = 10;

    private readonly List<ShieldFlight> _flights = [];
    private List<IUnit> _hits = [];
    private IUnit? _firstTarget;
    private IUnit? _selectedTarget;
    private int _throws;
    private bool _allowContinue;
    private double _allowedContinueTime;

    public override bool TryContinue(ButtonState btnState) =>
        CanTriggerUse(btnState) && Clock.Now >= _allowedContinueTime && (_allowContinue = true);

    protected override void OnUse(ButtonState buttonState)
    {
        _selectedTarget = _firstTarget = FirstTarget;
        _hits = [];
        _throws = 0;
        _allowContinue = true;
        TryInitTarget(_selectedTarget);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        while (_allowContinue && _throws < Data.ChargesCount)
        {
            if (Unit.State.IsOnGround && MathF.Abs(GetAngleTo(_selectedTarget)) < Data.LookAtAngle)
                TurnTo(_selectedTarget);
            _allowContinue = !Unit.IsPlayer();
            yield return Wait.Frame;
            var duration = Unit.Animator.SetTrigger(Data.AnimatorTriggerInfo);
            _allowedContinueTime = Clock.Now + duration * Data.AllowContinueAfter;
            yield return Wait.Seconds(duration * Data.SkillDurationScale);
            _throws++;
            SelectNextTarget();
        }
        while (_flights.Exists(flight => flight.IsFlying))
            yield return Wait.Frame;
        if (Data.LastAnimation is { } last)
            yield return Wait.For(StartTrigger(last));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            foreach (var struck in UnitSearcher.GetTargetsInRadius(UnitBody.Position, Data.LastRadius).Union(_hits).ToArray())
                if (struck is { IsExist: true, State.IsDead: false }) // a shield may have beaten them
                    StrikeLast(struck);
        if (eventName != Data.ShieldMoveAnimationEvent)
            return;
        var flight = _flights.Find(flight => !flight.IsFlying);
        if (flight is null)
        {
            _flights.Add(flight = new(Unit, Data));
            flight.OnHit += _hits.AddRange;
        }
        flight.Start(Fly);
    }

    protected override void FinalizeSkill()
    {
        foreach (var flight in _flights)
            flight.EndSoon();
        _flights.Clear();
        _selectedTarget = _firstTarget = null;
        base.FinalizeSkill();
    }

    private void StrikeLast(IUnit unit)
    {
        var damage = ConstructShare(Data.LastDamage, unit == _firstTarget ? 1 : Data.OthersShare);
        damage.Data.Damage = MathF.Max(1, damage.Data.Damage - _hits.Count(unit.Equals) * Data.Damage.Data.Damage);
        Hit(unit, damage);
    }

    private Routine Fly(ShieldFlight flight)
    {
        flight.Edge?.StartCheckHit(ConstructDamage(Data.Damage), Unit.GetTargetTeams(InteractionMode.Opposite), Data.LongAttackCheckTime);
        var chest = _selectedTarget is { IsExist: true } target ? target.Animator.Bones.GetBone(HumanBone.Chest) : null;
        var ahead = UnitBody.ColliderCenter + UnitBody.Forward * DistanceWithoutTarget;
        Func<Vector3> goal = () => chest.IsAlive ? chest.Position : ahead;
        var angle = GetAngleTo(_selectedTarget);
        return MathF.Abs(angle) < Data.LookAtAngle
            ? flight.FlyTo(goal)
            : flight.FlyRound(
                UnitBody.Forward * Data.CurvePathMultipliers.X,
                UnitBody.Transform.Right * (angle >= 0 ? 1 : -1) * Data.CurvePathMultipliers.Y,
                goal
            );
    }

    private void SelectNextTarget()
    {
        var alive = FoundTargets.Where(target => target.IsExist && !target.HasAnyAttribute(UnitAttributesUtility.DeadAttributes)).ToList();
        _selectedTarget = alive.Count == 0 ? null : alive[_throws % alive.Count];
        if (_selectedTarget is not null)
            TryInitTarget(_selectedTarget);
    }

    /// Degrees to the target; positive to the right.
    private float GetAngleTo(IUnit? target) =>
        target is not { IsExist: true }
            ? 0
            : Vector3.Angle(UnitBody.Forward.Flat, (target.Body.Position - UnitBody.Position).Flat, Vector3.Up);
}
