namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitReactionData : UnitReactionData
{
    public HitReactionData() { }

    public HitReactionData(DamageObject damage) => HitIndex = damage.Effects.HitAnimationIndex;

    /// The flinch. Below 0: as the blow says, or any of the unit's own.
    public int HitIndex { get; init; }

    /// Whether it stays where it is; else the unit is drawn to who hit it, as it is when the blow says so.
    public bool DisableControlDistance { get; init; } = true;

    /// Whether nobody dies before it is over.
    public bool BlockDeath { get; init; }
}

/// Lets the unit flinch.
public sealed class HitReaction(IUnit unit) : UnitReaction<HitReactionData>(unit)
{
    /// Metres between the two when the pull is over.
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
        var isPulled = !Data.DisableControlDistance || LastHit.Damage?.HasAttribute(DamageAttributesUtility.PullToSource) == true;
        if (isPulled && !Unit.IsStatic && Unit.Team != UnitTeam.Player && LastHit.Inflictor is { } attacker)
            _pull.Start(PullTo(attacker, duration));
        CompleteAfter(duration);
    }

    protected override void OnComplete()
    {
        Unit.Body.MoveBodyToAnimator();
        Attributes.TryRemove(UnitAttributesUtility.TakingDamage);
        if (Attributes.Has(UnitAttributesUtility.Dying))
            Unit.DeathHandler.RequestDeath(Data.BlockDeath);
    }

    protected override void OnInterrupt() => Attributes.TryRemove(UnitAttributesUtility.TakingDamage);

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
