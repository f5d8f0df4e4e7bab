/*
 * Lifts the nearest enemy that can be lifted and throws it at the nearest of the others. OnUse
 * chooses both and stuns the first before the base skill goes on; PickUp then makes it a held
 * ragdoll, and Land releases and hurts it. They share _thrown, which FinalizeSkill clears after
 * letting go of an enemy still held.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class VeziThrowEnemySkillModel : VeziThrowSkillModel
{
    /// The condition for units that can be lifted.
    public required IUnitCondition LiftCondition { get; init; }

    /// The least and greatest distance in metres of an enemy that he lifts without a dash.
    public Vector2 EnemyMinMaxDistance { get; init; }
    public override Vector2 Reach => EnemyMinMaxDistance;

    /// The animation of the enemy while it is picked up. Afterwards it is a ragdoll.
    public AnimatorTriggerInfo EnemyPickUpAnimation { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VeziThrowEnemySkill>(unit, this);
}

/// Throws the nearest enemy at the next one.
public sealed class VeziThrowEnemySkill(IUnit unit, VeziThrowEnemySkillModel model, IConfigProviderService configs)
    : VeziThrowSkill<VeziThrowEnemySkillModel>(unit, model, configs)
{
    /// <summary>
    /// Counted from OnUse, not from the pick-up, and not cut short by HeldUnit, which ends only the
    /// stun of its own Daze.
    /// </summary>
    private const float HeldSeconds = 4;
    private static readonly AnimatorTriggerInfo Dazed = new("Stun");

    private readonly HeldUnit _held = new();
    private IUnit? _thrown;

    protected override Transform? Thing => _thrown is { IsExist: true } ? _thrown.Body.Transform : null;
    protected override Transform? ThingToFetch => Thing;
    protected override float GripHeight => HeldUnit.GripHeight;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState) && FoundTargets.Count > 1 && FindNearest() is not null;

    protected override void OnUse(ButtonState buttonState)
    {
        _thrown = FindNearest();
        // The lift condition does not count here: with enemies at 2, 3 and 5 metres, of which the
        // first cannot be lifted, the second is thrown at the first.
        Target = FoundTargets
            .Where(enemy => enemy != _thrown)
            .MinBy(enemy => Vector3.DistanceSquared(enemy.Body.Position, UnitBody.Position));
        if (_thrown is null || Target is null)
        {
            Interrupt();
            return;
        }
        TryInitTarget(_thrown);
        Stun(Dazed);
        base.OnUse(buttonState);
    }

    protected override void PickUp()
    {
        if (_thrown is not { IsExist: true })
            return;
        _thrown.Animator.SetTrigger(Data.EnemyPickUpAnimation);
        _held.Take(_thrown, isLimp: true);
    }

    protected override void Land()
    {
        // Released before the hit, so that its collider, gravity and layer are restored when the
        // damage arrives.
        _held.Drop();
        Hit(_thrown, Data.SplashDamage);
    }

    /// <summary>
    /// Land hits the thrown enemy itself, so the splash would hurt it twice.
    /// </summary>
    protected override bool IsSplashed(IUnit unit) => unit != _thrown;

    protected override void FinalizeSkill()
    {
        // Does nothing after a landing; if the skill ends earlier, the enemy would otherwise stay
        // without gravity and skills.
        _held.Drop();
        _thrown = null;
        base.FinalizeSkill();
    }

    private IUnit? FindNearest() =>
        FoundTargets
            .Where(enemy => Data.LiftCondition.IsPassed(enemy) && Data.GrabDistance.IsBetween(Unit.DistanceBetweenCenters(enemy)))
            .MinBy(enemy => Vector3.DistanceSquared(enemy.Body.Position, UnitBody.Position));

    private void Stun(AnimatorTriggerInfo animation)
    {
        _thrown!.Movement.StopMove();
        _thrown.CombatManager.ReactionManager?.TryStart([new StunnReactionData(HeldSeconds, animation, canNegateStunResistance: true)]);
    }
}
