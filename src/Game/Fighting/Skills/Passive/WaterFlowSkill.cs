using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// The water jet from a broken hydrant.
public sealed class WaterFlowSkillModel : PassiveSkillModel
{
    /// The damage to enemies of sand and salt, who are weak against water.
    public required DamageObject DamageToSandEnemy { get; init; }
    public required DamageObject DamageToNormalEnemy { get; init; }

    /// Seconds.
    public float FlowTime { get; init; } = 6;
    public float DamageDelay { get; init; } = 0.4f;

    /// Metres.
    public float Reach { get; init; } = 12;

    /// Degrees a second.
    public float FlowRotateSpeed { get; init; } = 240;

    /// How fast the length of the jet follows the target, in metres a second for each metre of difference.
    public float FlowDistanceSpeed { get; init; } = 5;
    public float MinAngleForDamage { get; init; } = 12;
    public required EffectId FlowEffectId { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WaterFlowSkill>(this, unit);
}

/// After the hydrant breaks, the water shoots up and then at the nearest enemy, as long as that one lives. If no enemy was near, it washes
/// units that carry loot. The water is turned off before a cutscene or a conversation, which it would hide.
public sealed class WaterFlowSkill(
    WaterFlowSkillModel model,
    IUnit unit,
    EffectsPoolsManger effects,
    IActiveEnemyProvider enemies,
    ISignalObservable signals,
    IWatchedScenes watched
) : AbstractPassiveSkill<WaterFlowSkillModel>(model, unit)
{
    /// Metres.
    private const float LengthAtStart = 15;
    private static readonly Vector3 Nozzle = Vector3.Up * 0.6f;

    private readonly CoroutineContainer _flow = new();
    private bool _isRunning;

    protected override void EnableOnUnit() => Unit.State.Attributes.OnAttributesChanged += Burst;

    protected override void DisableOnUnit() => Unit.State.Attributes.OnAttributesChanged -= Burst;

    private void Burst()
    {
        if (_isRunning || !Unit.HasAttribute(StartDying))
            return;
        _isRunning = true;
        signals.Subscribe<LeaveSceneSignal>(Stop);
        _flow.Start(Flow(Unit.Body.Position + Nozzle));
    }

    private Routine Flow(Vector3 from)
    {
        var jet = effects.RetrieveElement<EffectPoolableElement>(Model.FlowEffectId, element => element.Lifetime = Model.FlowTime);
        var line = jet.IsAlive ? jet.Find<WaterFlowRenderer>() : null;
        line?.PrepareEffect(Model.FlowTime);
        var target = Find(from, isLoot: false);
        var washesLoot = target is null;
        var goal = from + Vector3.Up * LengthAtStart;
        var way = Vector3.Up;
        var length = LengthAtStart;
        var nextHit = Model.DamageDelay;
        for (var time = 0f; time < Model.FlowTime; time += Clock.Delta)
        {
            if (watched.IsWatching)
            {
                if (jet.IsAlive)
                    jet.ReturnElement();
                break;
            }
            if (target is not { IsExist: true, IsActive: true, State.IsDead: false })
                target = Find(from, washesLoot);
            if (target is not null)
                goal = target.Body.ColliderCenter;
            var wanted = (goal - from).Normalized;
            var distance = Vector3.Distance(goal, from) - (washesLoot ? 0 : target?.Body.Radius ?? 0);
            if (washesLoot && target is not null)
            {
                (way, length) = (wanted, distance);
                target.State.Attributes.TryApply(Watered);
            }
            way = Vector3.TurnTowards(way, wanted, Model.FlowRotateSpeed * Clock.Delta);
            length += (distance - length) * (Model.FlowDistanceSpeed * Clock.Delta).Clamped01;
            if (jet.IsAlive)
                jet.Transform.Place = new(from, Quaternion.Look(way + Vector3.Up));
            line?.SetTargetPosition(from + way * length);
            if (!washesLoot && target is not null && time >= nextHit && Vector3.Angle(way, wanted) <= Model.MinAngleForDamage)
            {
                nextHit = time + Model.DamageDelay;
                Wet(target);
            }
            yield return Wait.Frame;
        }
        Stop();
    }

    private void Stop()
    {
        signals.Unsubscribe<LeaveSceneSignal>(Stop);
        _flow.Stop();
    }

    private IUnit? Find(Vector3 from, bool isLoot)
    {
        IUnit? nearest = null;
        var best = Model.Reach;
        foreach (var unit in enemies.AliveEnemies)
        {
            if (
                unit is not { IsExist: true, IsActive: true, State.IsDead: false }
                || unit == Unit
                || unit.HasAttribute(Lootbox) != isLoot
                || unit.HasAttribute(Hydrant)
            )
                continue;
            var distance = Vector3.Distance(unit.Body.Position, from);
            if (distance < best)
            {
                nearest = unit;
                best = distance;
            }
        }
        return nearest;
    }

    private void Wet(IUnit target)
    {
        var damage = new DamageObject(target.HasAttribute(SandType) ? Model.DamageToSandEnemy : Model.DamageToNormalEnemy);
        damage.TemporaryData.Inflictor = Unit;
        Unit.CombatManager.SendDamage(damage, [target]);
    }
}
