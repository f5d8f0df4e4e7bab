/*
 * Builds the states that a skill steps through, picked by the name of the requested type. The
 * abstract factory holds the unit and passes it, or its animator, to the constructors that need
 * it; the sealed one adds nothing and is what SkillStateMachine uses when it is given just a unit.
 */
namespace Korrin.Units.CoreUnit.Skills;

public interface ISkillStatesFactory
{
    /// Makes a new step each time.
    TState GetState<TState>()
        where TState : IExitableState;
}

public abstract class AbstractSkillStatesFactory(IUnit unit) : ISkillStatesFactory
{
    public virtual TState GetState<TState>()
        where TState : IExitableState => (TState)Make(typeof(TState).Name);

    /// <summary>
    /// The match is on the bare type name, without the namespace, and GetState casts the result
    /// back. A new state type needs its own line here, otherwise asking for it throws.
    /// </summary>
    private IExitableState Make(string name) =>
        name switch
        {
            nameof(PlayAnimation) => new PlayAnimation(unit.Animator),
            nameof(DamageAnimation) => new DamageAnimation(unit),
            nameof(JumpAnimation) => new JumpAnimation(unit),
            nameof(ReactionState) => new ReactionState(),
            nameof(CurveJumpState) => new CurveJumpState(unit),
            nameof(DashToTransformState) => new DashToTransformState(unit),
            nameof(DashToUnitWithDamageState) => new DashToUnitWithDamageState(unit),
            nameof(JumpToTargetState) => new JumpToTargetState(unit),
            nameof(SlideToPositionState) => new SlideToPositionState(unit),
            nameof(RotateUnitState) => new RotateUnitState(unit),
            nameof(TurnToJoystickDirectionState) => new TurnToJoystickDirectionState(unit),
            nameof(TurnToPositionState) => new TurnToPositionState(unit),
            nameof(TurnToTarget) => new TurnToTarget(unit),
            _ => throw new NotImplementedException($"The state type {name} is not supported yet."),
        };
}

public sealed class BaseSkillStatesFactory(IUnit unit) : AbstractSkillStatesFactory(unit);
