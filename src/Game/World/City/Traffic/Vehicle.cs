using Art.City;

namespace Korrin.World;

/// Something that goes about and is solid while anybody is near.
public class Vehicle(Thing thing, Vector3 tint, float size = 1)
{
    public Thing Kind => thing;
    public float Size => size;

    /// Metres across, up and along.
    public Vector3 Extent { get; } = thing.Body!.Size with { Y = TopOf(thing) - thing.Body.Foot.Y } * size;

    /// Metres from its place up to its roof.
    public float Roof { get; } = TopOf(thing) * size;
    public SceneryMover Picture { get; } =
        new()
        {
            Thing = thing.Name,
            Tint = tint,
            Size = size,
        };

    /// The solid body that it has while somebody is near.
    public VehicleBody? Solid { get; set; }

    /// Metres to whoever stands before it.
    public float Free { get; set; } = float.MaxValue;

    public float Half => Extent.Z / 2;

    private static float TopOf(Thing thing) => thing.Bodies.Max(body => body.Foot.Y + body.Size.Y);
}
