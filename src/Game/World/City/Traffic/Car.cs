using Art.City;

namespace Korrin.World;

public sealed class Car(Thing thing, Vector3 tint) : Vehicle(thing, tint)
{
    public required Lane Lane { get; set; }

    /// The next way over a crossing.
    public required Lane Turn { get; set; }

    /// Metres from the start of its lane.
    public float At { get; set; }

    /// Whether it is about to cross, or on the crossing.
    public bool IsCrossing { get; set; }
    public float Speed { get; set; }

    /// Who entered the lane before.
    public Car? Leader { get; set; }
}
