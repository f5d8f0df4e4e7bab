namespace DefaultUtils;

/// Wants a call every frame without being on a scene object.
public interface IUpdatable
{
    void OnUpdate(float deltaTime);
}
