using Art.City;

namespace Korrin.World;

/// Something that goes about and is solid while anybody is near.
public class Vehicle(Thing thing, Vector3 tint, float size = 1)
{
    public Body Body { get; } = thing.Body!;
    public float Size => size;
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

    public float Half => Body.Size.Z * size / 2;
}
