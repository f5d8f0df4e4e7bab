/*
 * Holds what the drone and its states pass to each other, with the base class through which the
 * states reach it; the target changes only through Aim, which keeps it in step with its mark.
 */
namespace Korrin.Units;

/// The data that all states of a drone share.
public sealed class FireflyDroneState(FireflyDrone drone, IUnit owner, FireflyDroneModel model)
{
    public FireflyDrone Drone => drone;
    public IUnit Owner => owner;
    public FireflyDroneModel Model => model;
    public IUnit? Target { get; private set; }
    /// <summary>
    /// Starts at the creation time, so the first plain shot waits for ReloadTime, while the first
    /// rocket need not wait.
    /// </summary>
    public double LastShotTime { get; set; } = Clock.Now;
    public double LastRocketShotTime { get; set; } = double.NegativeInfinity;
    public bool NeedToShootRocket { get; set; }

    /// Sets the target. Other drones then prefer other enemies.
    public void Aim(IUnit? target)
    {
        // Removal comes first, so aiming at the same enemy again leaves it marked.
        if (Target is { IsExist: true } old)
            old.State.Attributes.TryRemove(UnitAttributesUtility.TargetedByFireflyDrone);
        Target = target;
        target?.State.Attributes.TryApply(UnitAttributesUtility.TargetedByFireflyDrone);
    }
}

public abstract class FireflyDroneAbstractState(FireflyDroneState state) : IBaseState
{
    protected FireflyDroneState State => state;
    protected FireflyDroneModel Model => state.Model;

    public abstract void Enter();

    public virtual void Exit() { }

    public virtual void OnUpdate() { }

    public virtual void OnLightUpdate() { }

    public virtual void OnFixedUpdate() { }
}
