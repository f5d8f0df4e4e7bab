using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units;

/// Appears in the scene and walks to its first position.
public sealed class EnemyBehaviourSpawningState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    /// Seconds without moving at least Step metres, after which the enemy starts from where it is. From there no path leads to its first
    /// position.
    private const float StuckSeconds = 2;
    private const float Step = 0.1f;

    private double _spawnAnimationFinishTime;
    private Vector3 _place;
    private double _movedAt;

    public override void Enter()
    {
        State.IsInitialized = false;
        _movedAt = Clock.Now;
        EnableRenders();
        EnemyUnit.UseTransparentLayer();
        EnemyUnit.State.Attributes.TryApply(Spawning);
        if (Configuration is { HasSpawningAnimation: true, SpawningAnimation: { } animation })
        {
            EnemyUnit.Animator.Driver.ResetAllTriggers();
            EnemyUnit.State.Attributes.TryApply(HasCustomScenarioBehaviour);
            _spawnAnimationFinishTime = Clock.Now + EnemyUnit.Animator.SetTrigger(animation);
        }
        else if (!State.HasSpawningPoint)
            InitializationComplete();
    }

    public override void Exit()
    {
        State.IsInitialized = true;
        EnemyUnit.State.Attributes.TryRemove([Spawning, HasCustomScenarioBehaviour]);
        EnemyUnit.RestoreLayer();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_spawnAnimationFinishTime > Clock.Now)
            return;
        if (State.HasSpawningPoint && !IsStuck())
            MoveToPosition(State.InitialPosition, lookAtTarget: false);
        else
            InitializationComplete();
    }

    protected override void FinishMovement()
    {
        EnemyTransform.Rotation = State.InitialRotation;
        InitializationComplete();
    }

    private bool IsStuck()
    {
        if (Vector3.Distance(_place, EnemyTransform.Position) >= Step)
        {
            _place = EnemyTransform.Position;
            _movedAt = Clock.Now;
        }
        return Clock.Now - Math.Max(_movedAt, _spawnAnimationFinishTime) > StuckSeconds;
    }

    private void InitializationComplete()
    {
        EnemyController.AIMovement.StopMovement();
        State.IsInitialized = true;
    }

    /// Shows the unit. Units that were called to a fight are hidden until now.
    private void EnableRenders()
    {
        foreach (var renderer in EnemyUnit.Animator?.ActiveRenderers ?? [])
            renderer.IsOn = true;
    }
}
