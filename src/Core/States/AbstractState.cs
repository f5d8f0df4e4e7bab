namespace DefaultUtils;

/// A state that does nothing yet: override what it needs.
public abstract class AbstractState : IBaseState
{
    public virtual void Enter() { }

    public virtual void Exit() { }

    public virtual void OnUpdate() { }

    public virtual void OnLightUpdate() { }

    public virtual void OnFixedUpdate() { }
}
