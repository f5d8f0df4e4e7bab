using Art.City;

namespace Korrin.World;

/// A moving vehicle, which has a collider while it is near the camera.
public class Vehicle(Thing thing, Vector3 tint, float size = 1)
{
    public Thing Kind => thing;
    public float Size => size;

    /// Width, height and length in metres.
    public Vector3 Extent { get; } = thing.Body!.Size with { Y = TopOf(thing) - thing.Body.Foot.Y } * size;

    /// Metres from the vehicle's place to the top of its roof.
    public float Roof { get; } = TopOf(thing) * size;
    public SceneryMover Picture { get; } =
        new()
        {
            Thing = thing.Name,
            Tint = tint,
            Size = size,
        };

    /// The vehicle's collider; null while it is far away.
    public VehicleBody? Solid { get; set; }

    /// Metres to the next person in front of the vehicle.
    public float Free { get; set; } = float.MaxValue;

    public float Half => Extent.Z / 2;

    private static float TopOf(Thing thing) => thing.Bodies.Max(body => body.Foot.Y + body.Size.Y);
}
