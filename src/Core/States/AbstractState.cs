namespace DefaultUtils;

/// A state without behaviour, to be overridden where needed.
public abstract class AbstractState : IBaseState
{
    public virtual void Enter() { }

    public virtual void Exit() { }

    public virtual void OnUpdate() { }

    public virtual void OnLightUpdate() { }

    public virtual void OnFixedUpdate() { }
}
