/*
 * Throws a shield that leaps from enemy to enemy and then returns to the hand. The sequence plays
 * the throwing animation, whose event calls Strike, and that starts a ShieldFlight with FlyToAll
 * as its way out. FlyToAll flies one leg at a time, while GoesOn and FindNext decide whether and
 * where another follows. A button press reaches that decision through _allowContinue.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class ShieldBounceSkillModel : AbstractShieldSkillModel
{
    /// The least number of hits, as long as there are enemies.
    public int MinTargetsCount { get; init; } = 2;
    public int MaxTargetsCount { get; init; } = 6;

    /// Metres to the next enemy.
    public float ShieldBounceMaxDistance { get; init; } = 20;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ShieldBounceSkill>(unit, this);
}

/// Sends the shield from one enemy to the next and back. Another press brings it back earlier.
public sealed class ShieldBounceSkill(IUnit unit, ShieldBounceSkillModel model, IConfigProviderService configs)
    : StrikeSkill<ShieldBounceSkillModel>(unit, model, configs)
{
    /// Metres ahead when there is no target.
    private const float DistanceWithoutTarget = 15;

    private readonly List<IUnit> _hitTargets = [];
    private ShieldFlight? _flight;
    private bool _allowContinue;

    /// <summary>
    /// A press only clears the flag that GoesOn reads at the next arrival, so the leg in progress
    /// is still finished.
    /// </summary>
    public override bool TryContinue(ButtonState btnState)
    {
        if (btnState == ButtonState.Press)
            _allowContinue = false;
        return false;
    }

    protected override float WidestTurn => Data.LookAtAngle;

    protected override Routine SkillSequence()
    {
        _allowContinue = true;
        _hitTargets.Clear();
        yield return Wait.For(StartTrigger(Data.AnimatorTriggerInfo));
        // FinalizeSkill stops the flight, so the sequence has to outlast the animation until the
        // shield is back.
        while (_flight is { IsFlying: true })
            yield return Wait.Frame;
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == Data.ShieldMoveAnimationEvent)
            Strike();
    }

    protected override void Strike() => (_flight ??= new(Unit, Data)).Start(FlyToAll);

    protected override void FinalizeSkill()
    {
        _flight?.Stop();
        base.FinalizeSkill();
    }

    private Routine FlyToAll(ShieldFlight flight)
    {
        // The shield damages only its targets, and nobody on the way.
        flight.Edge!.StartCheckHit(ConstructDamage(Data.Damage), Unit.GetTargetTeams(InteractionMode.Opposite), Data.LongAttackCheckTime);
        flight.Edge.SetColliderBoxEnabled(false);
        var ahead = UnitBody.ColliderCenter + UnitBody.Forward * DistanceWithoutTarget;
        var next = Target;
        // Counts finished legs, not hits. The first leg is flown even without a target, and the
        // search then starts from where the shield is.
        for (var arrivals = 0; arrivals == 0 || next is not null; next = GoesOn(++arrivals) ? FindNext(flight.Position, next) : null)
        {
            // The goal follows the moving chest. If the chest disappears, the shield makes for the
            // place of the last hit, or the point ahead on the first leg.
            var chest = next is { IsExist: true } ? next.Animator.Bones.GetBone(HumanBone.Chest) : null;
            yield return Wait.For(flight.FlyTo(() => chest.IsAlive ? chest.Position : ahead));
            if (next is null)
                continue;
            _hitTargets.Add(next);
            flight.Edge.Attack(next);
            ahead = flight.Position;
        }
    }

    /// <summary>
    /// With 2 and 6, a press during the third leg ends the bouncing after 3 arrivals, while a press
    /// during the first still allows a second.
    /// </summary>
    private bool GoesOn(int arrivals) => arrivals < Data.MinTargetsCount || arrivals < Data.MaxTargetsCount && _allowContinue;

    /// The next target. Enemies that have not been hit yet come first.
    private IUnit? FindNext(Vector3 from, IUnit? last)
    {
        var others = Unit
            .CombatManager.EnemyAround.Where(enemy =>
                enemy != last
                && enemy.IsExist
                && !enemy.HasAnyAttribute(UnitAttributesUtility.DeadAttributes)
                && DistanceTo(enemy) < Data.ShieldBounceMaxDistance
            )
            .ToList();
        // With two enemies the shield alternates between them up to the maximum. With one, the
        // list is empty after its hit and the shield returns.
        return others.Where(enemy => !_hitTargets.Contains(enemy)).MinBy(DistanceTo) ?? others.MinBy(DistanceTo);

        float DistanceTo(IUnit enemy) => Vector3.Distance(from, enemy.Animator.Bones.GetBone(HumanBone.Chest).Position);
    }
}
