/*
 * Serves as the tactic for null settings, with an update that gives the unit no order to move.
 */
namespace Korrin.Units;

/// Does nothing and ends at once.
public sealed class EmptyMovementTactic(IAIController controller, EmptyMovementConfig config)
    : AbstractBaseTactic<EmptyMovementConfig>(controller, config)
{
    public override void OnUpdate() { }
}

public sealed class EmptyMovementConfig : IMovementTacticConfig
{
    public BotNearWallBehaviour WallBehaviour => BotNearWallBehaviour.Idle;
    public MoveSpeed MoveSpeed => MoveSpeed.Default;
    /// <summary>
    /// Zero puts the end time at the moment of Enter, so IsComplete is true from then on.
    /// </summary>
    public float RandomDuration => 0;
    public bool LookAtTarget => false;
    public float AngleToStartRotation => 0;
    public float AngleToStopRotation => 0;
    public float AngleOfRotateAnimation => 0;
    public float RotateSpeed => 0;
    public Vector2 DelayBeforeRotate => default;
}
