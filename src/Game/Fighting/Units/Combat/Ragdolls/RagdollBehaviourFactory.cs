/*
 * Builds ragdoll behaviours by pairing each with a processor that moves the hanging joint. The
 * type of the config decides which processor GetRagdollProcessor makes, and the services they
 * share come from the constructor. The caller then runs the result through
 * ProcessRagdollBehaviour.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Creates the behaviours that spells use on hanging units.
public interface IRagdollBehaviourFactory
{
    UnitHitGroundRagdollBehaviour GetUnitHitGroundRagdollBehaviour(
        AnimationCurveRagdollBehaviourConfig config,
        DamageObject groundHitDamageObject,
        EffectId groundHitEffectId
    );
    /// <summary>
    /// The trigger is compared with the strength of the shake before the sensitivity is applied.
    /// With a sensitivity of 5, a shake of 0.1 aims the joint 0.5 away but is still judged as 0.1.
    /// </summary>
    PlayEffectOnShakeRagdollBehaviour GetPlayEffectOnShakeRagdollBehaviour(
        AccelerometerShakeRagdollBehaviourConfig config,
        float triggerShakeMagnitude,
        EffectId shakeEffectId,
        HumanBone targetBone
    );
}

public sealed class RagdollBehaviourFactory(
    IAccelerometerService accelerometerService,
    ICameraManager cameraManager,
    EffectsPoolsManger effectsPoolsManger
) : IRagdollBehaviourFactory
{
    public UnitHitGroundRagdollBehaviour GetUnitHitGroundRagdollBehaviour(
        AnimationCurveRagdollBehaviourConfig config,
        DamageObject groundHitDamageObject,
        EffectId groundHitEffectId
    ) => new(GetRagdollProcessor(config), groundHitDamageObject, groundHitEffectId, effectsPoolsManger);

    public PlayEffectOnShakeRagdollBehaviour GetPlayEffectOnShakeRagdollBehaviour(
        AccelerometerShakeRagdollBehaviourConfig config,
        float triggerShakeMagnitude,
        EffectId shakeEffectId,
        HumanBone targetBone
    ) => new(GetRagdollProcessor(config), effectsPoolsManger, shakeEffectId, triggerShakeMagnitude, targetBone);

    /// <summary>
    /// Makes a new processor on every call, because a processor remembers the first position of its
    /// joint and, for a curve, the time elapsed. A null or unknown config throws.
    /// </summary>
    public IRagdollProcessor GetRagdollProcessor(IRagdollBehaviourConfig? config) =>
        config switch
        {
            AnimationCurveRagdollBehaviourConfig curve => new AnimationCurveRagdollProcessor(curve),
            AccelerometerShakeRagdollBehaviourConfig shake => new AccelerometerShakeRagdollProcessor(
                shake,
                accelerometerService,
                cameraManager
            ),
            _ => throw new ArgumentException($"Unsupported config type: {config?.GetType()}"),
        };
}
