namespace Korrin.World;

/// The present behaviour of a person in the street.
public abstract class CityCrowdUnitAbstractState(CityCrowdUnit person) : IBaseState
{
    protected CityCrowdUnit Person => person;
    protected CityCrowdConfiguration Configuration => person.Configuration;

    /// Seconds since the behaviour began.
    protected double Age => Clock.Now - Begun;

    private double Begun { get; set; }

    public void Enter()
    {
        Begun = Clock.Now;
        Begin();
    }

    public virtual void Exit() { }

    public virtual void OnUpdate() { }

    public virtual void OnLightUpdate() { }

    public void OnFixedUpdate() { }

    protected abstract void Begin();
}
