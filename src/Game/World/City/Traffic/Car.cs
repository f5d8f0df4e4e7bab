using Art.City;

namespace Korrin.World;

public sealed class Car(Thing thing, Vector3 tint) : Vehicle(thing, tint)
{
    public required Lane Lane { get; set; }

    /// The car's next way over a crossing.
    public required Lane Turn { get; set; }

    /// Metres from the start of its lane.
    public float At { get; set; }

    /// True when the car is about to cross, or on the crossing.
    public bool IsCrossing { get; set; }
    public float Speed { get; set; }

    /// Whether nobody is at the wheel: it heeds neither lights nor people.
    public bool IsRunaway { get; set; }

    /// Whether somebody has stopped it.
    public bool IsHeld { get; set; }

    /// The car that entered the lane before this one.
    public Car? Leader { get; set; }
}
