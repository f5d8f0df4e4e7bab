/// Flings whoever comes in along its way for a while, as a gust does.
public class ForceJumpAreaTrigger : SceneComponent
{
    /// Seconds in which whoever was thrown may step off. The player needs none.
    private const float StepsOff = 8;

    private readonly List<IUnit> _thrown = [];

    public required Transform ForceDirection { get; init; }

    /// Metres a second.
    public float ForceStrength { get; init; } = 10;

    /// Seconds.
    public float ForceDuration { get; init; } = 1;

    /// Metres from their middle: it only puffs at those who are wider.
    public float Widest { get; init; } = 0.6f;

    /// Whether the player may come down on it and stand there: it throws him again when he has stepped off meanwhile.
    public bool ThrowsOnce { get; init; }

    /// The pose of those who are thrown; units that don't know it keep their own.
    public AnimatorTriggerInfo? FlyAnimation { get; init; }

    protected virtual void OnAreaEntered() { }

    protected override void OnCreated() => Get<Collider>().Entered += Fling;

    private void Fling(Collider other)
    {
        if (other.Find<IUnit>() is not { IsExist: true } unit || unit.Stats.Preset.BaseCollider?.Radius > Widest)
            return;
        if (_thrown.Contains(unit))
            return;
        if (!unit.IsPlayer() || ThrowsOnce)
            StartRoutine(Rest(unit));
        OnAreaEntered();
        if (FlyAnimation is not null && unit.IsPlayer())
            unit.Animator.SetTrigger(FlyAnimation);
        MoveTask(unit, ForceDuration, Gone).Forget();
    }

    private Routine Rest(IUnit unit)
    {
        _thrown.Add(unit);
        yield return unit.IsPlayer() ? Wait.Until(() => !unit.IsExist || IsBeside(unit.Body)) : Wait.Seconds(StepsOff);
        _thrown.Remove(unit);
    }

    /// Whether a body is off the area, however high.
    private bool IsBeside(IUnitBody body) =>
        Vector3.Distance(Get<Collider>().ClosestPoint(body.Position).Flat, body.Position.Flat) > body.Radius;

    /// Moves a unit whom nobody steers meanwhile.
    private async Task MoveTask(IUnit unit, float duration, CancellationToken cancellationToken)
    {
        unit.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        var weighsNothing = !unit.IsPlayer(); // heroes have their own way of flying
        if (weighsNothing)
            unit.Body.Gravity = false;
        try
        {
            var velocity = ForceDirection.Forward * ForceStrength;
            for (var elapsed = 0f; elapsed <= duration; elapsed += Clock.Delta)
            {
                if (!await Wait.Frame.Unless(cancellationToken) || !unit.IsExist)
                    return;
                unit.Body.Velocity = velocity;
                unit.Body.ApplyVelocity(Clock.Delta);
            }
        }
        finally
        {
            if (weighsNothing)
                unit.Body.Gravity = true;
            unit.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);
        }
    }
}
