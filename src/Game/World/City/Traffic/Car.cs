using Art.City;

namespace Korrin.World;

public sealed class Car(Thing thing, Vector3 tint) : Vehicle(thing, tint)
{
    public required Lane Lane { get; set; }

    /// The car's path over the next crossing.
    public required Lane Turn { get; set; }

    /// Metres from the start of its lane.
    public float At { get; set; }

    /// True when the car is about to cross, or on the crossing.
    public bool IsCrossing { get; set; }
    public float Speed { get; set; }

    /// True when the car has no driver: it ignores traffic lights and people.
    public bool IsRunaway { get; set; }

    /// Whether a car without a driver comes up behind this one: then this car may cross at once, too.
    public bool IsUrged { get; set; }

    /// The speed in metres a second that the hero on the roof wants; null for the car's own speed.
    public float? WantedSpeed { get; set; }

    /// The direction at the next crossing, from -1 for left to 1 for right. It counts only while a hero drives the car.
    public float Steering { get; set; }

    /// Whether the car is held at its place.
    public bool IsHeld { get; set; }

    /// The car that entered the lane before this one.
    public Car? Leader { get; set; }
}
