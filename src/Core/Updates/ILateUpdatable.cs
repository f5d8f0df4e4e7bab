namespace DefaultUtils;

/// Wants a call after all updates of the frame.
public interface ILateUpdatable
{
    void OnLateUpdate(float deltaTime);
}
