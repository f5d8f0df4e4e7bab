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

/// After the hydrant breaks, the water shoots up and then at the nearest enemy; without a fight, at units that carry loot. The water is
/// turned off before a cutscene or a conversation, which it would hide.
public sealed class WaterFlowSkill(
    WaterFlowSkillModel model,
    IUnit unit,
    EffectsPoolsManger effects,
    IActiveEnemyProvider enemies,
    IPlayerProvider playerProvider,
    ISignalObservable signals,
    IWatchedScenes watched
) : AbstractPassiveSkill<WaterFlowSkillModel>(model, unit)
{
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
        var way = Vector3.Up;
        var length = 0f;
        var nextHit = 0f;
        for (var time = 0f; time < Model.FlowTime; time += Clock.Delta)
        {
            if (watched.IsWatching)
            {
                if (jet.IsAlive)
                    jet.ReturnElement();
                break;
            }
            var target = Find(from, isLoot: false) ?? Find(from, isLoot: true);
            var wanted = target is null ? Vector3.Up : (target.Body.ColliderCenter - from).Normalized;
            way = Vector3.TurnTowards(way, wanted, Model.FlowRotateSpeed * Clock.Delta);
            var distance = target is null ? Model.Reach / 2 : Vector3.Distance(target.Body.ColliderCenter, from) - target.Body.Radius;
            length += (distance - length) * (Model.FlowDistanceSpeed * Clock.Delta).Clamped01;
            if (jet.IsAlive)
                jet.Transform.Place = new(from, Quaternion.Look(way + Vector3.Up));
            line?.SetTargetPosition(from + way * length);
            if (target is not null && time >= nextHit && Vector3.Angle(way, wanted) <= Model.MinAngleForDamage)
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
        if (target.HasAttribute(Lootbox))
            target.State.Attributes.TryApply(Watered);
        else if (playerProvider.Unit is { IsExist: true } player)
            player.CombatManager.SendDamage(
                new(target.HasAttribute(SandType) ? Model.DamageToSandEnemy : Model.DamageToNormalEnemy),
                [target]
            );
    }
}
