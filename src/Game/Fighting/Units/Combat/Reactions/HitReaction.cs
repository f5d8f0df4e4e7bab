namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitReactionData : UnitReactionData
{
    public HitReactionData() { }

    public HitReactionData(DamageObject damage)
    {
        HitIndex = damage.Effects.HitAnimationIndex;
        DisableControlDistance = !damage.HasAttribute(DamageAttributesUtility.PullToSource);
    }

    /// The hit animation. Below 0 the hit defines it, or else one of the unit's default ones is used.
    public int HitIndex { get; init; }

    /// Whether the unit stays where it is. Otherwise it is pulled to the attacker.
    public bool DisableControlDistance { get; init; } = true;

    /// Whether the unit cannot die before the reaction has ended.
    public bool BlockDeath { get; init; }
}

/// Plays a hit animation.
public sealed class HitReaction(IUnit unit) : UnitReaction<HitReactionData>(unit)
{
    /// Metres between the two bodies after the pull.
    private const float DistanceToInflicter = 0.5f;
    private const float ShareOfPullToSettle = 0.35f;

    private readonly CoroutineContainer _pull = new();

    public override bool HasDeathValidator => HasData && Data.BlockDeath;

    protected override void Start()
    {
        Attributes.TryApply(UnitAttributesUtility.TakingDamage);
        Unit.Movement.StopMove();
        var duration = Unit.Animator.TakeHit(
            Data.HitIndex < 0 ? LastHit.Damage?.Effects.HitAnimationIndex ?? Data.HitIndex : Data.HitIndex
        );
        if (Data.BlockDeath)
            Unit.DeathHandler.StopDeathRequest();
        if (!Data.DisableControlDistance && !Unit.IsStatic && Unit.Team != UnitTeam.Player && LastHit.Inflictor is { } attacker)
            _pull.Start(PullTo(attacker, duration));
        CompleteAfter(duration);
    }

    protected override void OnComplete()
    {
        Unit.Body.MoveBodyToAnimator();
        if (Attributes.Has(UnitAttributesUtility.Dying))
            Unit.DeathHandler.RequestDeath(Data.BlockDeath);
    }

    protected override void OnEnd() => Attributes.TryRemove(UnitAttributesUtility.TakingDamage);

    protected override void StopRoutine()
    {
        base.StopRoutine();
        _pull.Stop();
    }

    private Routine PullTo(IUnit attacker, float duration)
    {
        var speed = Vector3.Zero;
        for (var elapsed = 0f; elapsed <= duration && Unit.IsExist && attacker.IsExist; elapsed += Clock.Delta)
        {
            var between = Unit.Body.Position - attacker.Body.Position;
            if (!between.HasLength)
                yield break;
            var target = attacker.Body.Position + between.Normalized * (Unit.Body.Radius + attacker.Body.Radius + DistanceToInflicter);
            Unit.Body.ForceMoveTo(Vector3.Smooth(Unit.Body.Position, target, ref speed, duration * ShareOfPullToSettle, Clock.Delta));
            yield return Wait.Frame;
        }
        if (Unit.IsExist)
            Unit.Movement.StopMove();
    }
}
