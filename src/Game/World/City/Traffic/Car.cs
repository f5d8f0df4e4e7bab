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

    /// Whether a car without a driver comes up behind it: the crossing is cleared for both.
    public bool IsUrged { get; set; }

    /// Metres a second that whoever holds its reins wants; none: it rolls as it likes.
    public float? WantedSpeed { get; set; }

    /// Where it is to turn at the next crossing, from -1, left, to 1. It counts while somebody holds the reins.
    public float Steering { get; set; }

    /// Whether somebody has stopped it.
    public bool IsHeld { get; set; }

    /// The car that entered the lane before this one.
    public Car? Leader { get; set; }
}
