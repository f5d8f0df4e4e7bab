namespace Art.City;

/// What the builders of one place put into the city.
public sealed class Site(Luck luck)
{
    public Luck Luck = luck;
    public readonly MeshBuilder Mesh = new();
    public readonly MeshBuilder Detail = new(); // what nobody sees from afar: rails, brackets, letters
    public readonly List<(Thing Thing, SceneryCopy Copy)> Copies = [];
    public readonly List<LampField.Lamp> Lamps = [];
    public readonly List<(Vector2[] Corners, float Height)> Footprints = [];
    public readonly List<Vector2[]> Shores = [];

    public void Place(Thing thing, Vector3 at, float yaw = 0, float size = 1, Vector3? tint = null) => Copies.Add((thing, new SceneryCopy(at, yaw, size, tint)));

    /// In the current frame of the mesh.
    public void Place(Thing thing, float x, float y, float z, float yaw = 0, float size = 1, Vector3? tint = null)
    {
        var forward = Mesh.At.Z;
        Place(thing, Mesh.At.Point(x, y, z), MathF.Atan2(forward.X, forward.Z) + yaw, size, tint);
    }

    /// Convex ground above the water: the sea gets shallow and white around it.
    public void Land(Vector2[] corners) => Shores.Add(corners);

    public void Lamp(Vector3 at, Vector3 color, float reach) => Lamps.Add(new LampField.Lamp(at, color, reach));
    public void Lamp(float x, float y, float z, Vector3 color, float reach) => Lamp(Mesh.At.Point(x, y, z), color, reach);
}
