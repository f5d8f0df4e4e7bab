namespace DefaultUtils;

/// One state of a machine.
public interface IBaseState
{
    void Enter();
    void Exit();
    void OnUpdate();

    /// Runs instead of the full update, on frames when the owner saves work.
    void OnLightUpdate();
    void OnFixedUpdate();
}
