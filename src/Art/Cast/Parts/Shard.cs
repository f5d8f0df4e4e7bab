namespace Art.Cast;

/// A free-standing plate with a ridge, like a cut stone or a kite: flat faces, a thin edge.
public static class Shard
{
    /// The corners run around the plate, in either direction. The crown is the highest point, in front of their middle.
    public static Cage Cut(IReadOnlyList<Vector3> corners, Vector3 crown, float thickness, SkinWeights weights, float detail = 1)
    {
        var cage = new Cage();
        AddTo(cage, corners, crown, thickness, weights, detail);
        return cage;
    }

    public static void AddTo(
        Cage cage,
        IReadOnlyList<Vector3> corners,
        Vector3 crown,
        float thickness,
        SkinWeights weights,
        float detail = 1
    )
    {
        var middle = corners.Aggregate(Vector3.Zero, (sum, corner) => sum + corner) / corners.Count;
        var facing = Vector3.Zero;
        for (var i = 0; i < corners.Count; i++)
            facing += Vector3.Cross(corners[i] - middle, corners[(i + 1) % corners.Count] - middle);
        var order = Vector3.Dot(facing, crown - middle) < 0 ? corners.Reverse().ToArray() : corners.ToArray();
        var outwards = Vector3.Normalize(crown - middle);

        // The front has a narrow bevel, and then faces that rise to the crown. The back is flat.
        var edge = cage.AddRing(order, weights);
        var bevel = cage.AddRing(order.Select(corner => Vector3.Lerp(corner, middle, 0.06f) + outwards * thickness), weights);
        var back = cage.AddRing(order.Select(corner => Vector3.Lerp(corner, middle, 0.05f) - outwards * thickness * 0.4f), weights);
        cage.AddTube(BodyPart.Costume, [edge, bevel], detail: detail);
        cage.AddTube(BodyPart.Costume, [back, edge], detail: detail);
        cage.AddCap(BodyPart.Costume, bevel, crown, weights, detail: detail);
        cage.AddCap(BodyPart.Costume, [back[0], .. back[1..].Reverse()], middle - outwards * thickness * 0.4f, weights, detail: detail);
    }
}
