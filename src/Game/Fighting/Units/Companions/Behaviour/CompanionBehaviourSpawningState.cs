/*
 * Brings the companion into the scene: Enter shows it and starts the optional animation, OnUpdate
 * waits for its end and sets IsInitialized, and Exit takes back the attributes and the layer.
 * Until IsInitialized is set, DetectTarget adds no enemies.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units;

public sealed class CompanionBehaviourSpawningState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration
) : CompanionBehaviourAbstractState(controller, state, configuration)
{
    private double _spawnAnimationFinishTime;

    public override void Enter()
    {
        foreach (var renderer in CompanionUnit.Animator?.ActiveRenderers ?? [])
            renderer.IsOn = true;
        CompanionUnit.UseTransparentLayer();
        CompanionUnit.State.Attributes.TryApply(Spawning);
        // Without an animation the finish time stays 0, so the first update already completes the
        // spawning.
        if (Configuration is not { HasSpawningAnimation: true, SpawningAnimation: { } animation })
            return;
        CompanionUnit.State.Attributes.TryApply(HasCustomScenarioBehaviour);
        _spawnAnimationFinishTime = Clock.Now + CompanionUnit.Animator!.SetTrigger(animation);
    }

    public override void OnUpdate()
    {
        CompanionController.Dialogues?.TryPlayInitialDialogue();
        if (_spawnAnimationFinishTime > Clock.Now)
            return;
        CompanionController.AIMovement.StopMovement();
        State.IsInitialized = true;
    }

    public override void Exit()
    {
        // Covers both attributes, although the second is applied only with an animation.
        CompanionUnit.State.Attributes.TryRemove([Spawning, HasCustomScenarioBehaviour]);
        CompanionUnit.RestoreLayer();
    }
}
