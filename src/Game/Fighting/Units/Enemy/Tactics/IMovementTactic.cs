/*
 * Lets a caller run any movement tactic from Enter through its updates to Exit.
 */
namespace Korrin.Units;

public interface IMovementTactic
{
    Vector3 TargetPoint { get; }
    bool IsComplete { get; }
    void Enter();
    void Exit();
    void OnUpdate();
    void OnLightUpdate();
}
