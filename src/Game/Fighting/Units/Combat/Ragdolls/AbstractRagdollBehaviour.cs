namespace Korrin.Units.CoreUnit.Combat;

/// A behaviour of a hanging ragdoll while the ragdoll is moved.
public abstract class AbstractRagdollBehaviour(IRagdollProcessor ragdollProcessor)
{
    /// Goes on as long as the condition holds and the unit hangs there.
    public async Task ProcessRagdollBehaviour(IUnit target, Func<bool> condition)
    {
        if (target.RagdollController is not { } doll)
            return;
        ragdollProcessor.Initialize(doll);
        while (condition() && ragdollProcessor.CanProcessRagdoll())
        {
            OnValueChanged(target, ragdollProcessor.ProcessRagdoll(Clock.Delta));
            await Wait.Frame;
        }
    }

    protected abstract void OnValueChanged(IUnit unit, float value);
}

/// Damages the unit each time it has come down and starts to rise again.
public sealed class UnitHitGroundRagdollBehaviour(
    IRagdollProcessor ragdollProcessor,
    DamageObject groundHitDamage,
    EffectId groundHitEffectId,
    EffectsPoolsManger effectsPoolsManger
) : AbstractRagdollBehaviour(ragdollProcessor)
{
    private float _lastValue;
    private bool _isDamageSent;

    protected override void OnValueChanged(IUnit unit, float value)
    {
        if (value < _lastValue)
            _isDamageSent = false;
        else if (value > _lastValue && !_isDamageSent)
        {
            _isDamageSent = true;
            effectsPoolsManger.ShowAt(groundHitEffectId, unit.RagdollController!.HangJoint!.Transform.Position);
            unit.CombatManager.TakeHit(new(groundHitDamage));
        }
        _lastValue = value;
    }
}

/// Shows an effect when the ragdoll is shaken hard.
public sealed class PlayEffectOnShakeRagdollBehaviour(
    IRagdollProcessor ragdollProcessor,
    EffectsPoolsManger effectsPoolsManger,
    EffectId effectId,
    float triggerShakeMagnitude,
    HumanBone targetBone
) : AbstractRagdollBehaviour(ragdollProcessor)
{
    protected override void OnValueChanged(IUnit unit, float value)
    {
        if (value > triggerShakeMagnitude)
            effectsPoolsManger.ShowAt(effectId, unit.Animator.Bones.GetBone(targetBone).Position);
    }
}
