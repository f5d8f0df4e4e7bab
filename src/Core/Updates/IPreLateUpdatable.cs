namespace DefaultUtils;

/// Wants a call before the others' late update.
public interface IPreLateUpdatable
{
    void OnPreLateUpdate(float deltaTime);
}
