/// Throws every unit that enters in its direction for a while, like a gust of wind.
public class ForceJumpAreaTrigger : SceneComponent
{
    /// Seconds before a thrown unit can be thrown again, so that it can step off. This is not used for the player.
    private const float StepsOff = 8;

    private readonly List<IUnit> _thrown = [];

    public required Transform ForceDirection { get; init; }

    /// Metres a second.
    public float ForceStrength { get; init; } = 10;

    /// Seconds.
    public float ForceDuration { get; init; } = 1;

    /// The greatest radius of a unit in metres. Wider units are not thrown.
    public float Widest { get; init; } = 0.6f;

    /// The player can land on the area and stand there. He is thrown again only after he has stepped off.
    public bool ThrowsOnce { get; init; }

    /// The pose of units that are thrown. Units without this animation keep their own.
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

    /// True if the body is beside the area, at any height.
    private bool IsBeside(IUnitBody body) =>
        Vector3.Distance(Get<Collider>().ClosestPoint(body.Position).Flat, body.Position.Flat) > body.Radius;

    /// Moves a unit, whose own control is blocked meanwhile.
    private async Task MoveTask(IUnit unit, float duration, CancellationToken cancellationToken)
    {
        unit.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        var weighsNothing = !unit.IsPlayer(); // heroes fly in their own way
        if (weighsNothing)
            unit.Body.Gravity = false;
        try
        {
            var velocity = ForceDirection.Forward * ForceStrength;
            // The body moves by both as well, so that slow motion doesn't shorten its way.
            for (var elapsed = 0f; elapsed <= duration; elapsed += Clock.Delta * Clock.Scale)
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
