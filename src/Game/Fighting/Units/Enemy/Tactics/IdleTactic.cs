namespace Korrin.Units;

/// Stands and faces the target.
public sealed class IdleTactic(IAIController controller, IdleTacticConfig config) : AbstractBaseTactic<IdleTacticConfig>(controller, config)
{
    /// Whether the tactic has ended. A turn is always finished first.
    public override bool IsComplete => base.IsComplete && !RotateToTargetRoutine.IsPlaying;

    public override void OnUpdate()
    {
        if (HasTarget)
            StopAndLookAt(Target!);
    }

    protected override void OnEnter() => TargetPoint = Position;
}
