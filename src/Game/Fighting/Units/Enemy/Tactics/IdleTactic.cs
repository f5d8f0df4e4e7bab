namespace Korrin.Units;

/// Stands and faces the target.
public sealed class IdleTactic(IAIController controller, IdleTacticConfig config) : AbstractBaseTactic<IdleTacticConfig>(controller, config)
{
    /// Whether it is over; a turn is made to its end.
    public override bool IsComplete => base.IsComplete && !RotateToTargetRoutine.IsPlaying;

    public override void OnUpdate()
    {
        if (HasTarget)
            StopAndLookAt(Target!);
    }

    protected override void OnEnter() => TargetPoint = Position;
}
